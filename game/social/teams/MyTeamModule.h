#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "game/eventbus/TeamEvents.h"
#include "game/social/teams/TeamBoat.h"

namespace Social {
// The player's own team.
class MyTeamModule : public Component {
public:
	Ref<TeamBoat> boat;
	Ref<Text> txtTeamName, txtMember;
	Ref<ListView> scrollView;
	Ref<Button> btnInfo;
	Ref<Button> btnEditTeam;      // for the leader
	Ref<Button> btnMemberRequest; // for who may let others in
	Ref<Object> notiMemberRequest;
	FIELDS_OF(Component, boat, txtTeamName, txtMember, scrollView, btnInfo, btnEditTeam, btnMemberRequest, notiMemberRequest)

	void Created() override;
	void Frame(float) override { CheckMemberRequestNoti(); }

private:
	void OnGetMyTeam(OnGetMyTeamEvent event);
	void OnMemberOnline(OnTeamMemberOnlineChangeEvent) { SetUI(); }
	void SetUI();
	void CheckMemberRequestNoti();
	TeamInfoData myTeamData; // as it is shown
};
}
