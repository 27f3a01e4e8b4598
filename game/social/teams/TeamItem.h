#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Text.h"
#include "game/social/teams/TeamBadgeItem.h"

namespace Social {
// A team in a list. A tap leads to its page.
class TeamItem : public Component {
public:
	Ref<Button> btnJoin, btnInfo;
	Ref<Button> btnJoinDis; // on the player's own one
	Ref<Text> txtTeamName, txtTeamDesc, txtNumMember;
	Ref<TeamBadgeItem> teamBadgeItem;
	FIELDS_OF(Component, btnJoin, btnInfo, btnJoinDis, txtTeamName, txtTeamDesc, txtNumMember, teamBadgeItem)

	static void ShowList(ListView& list, const std::vector<TeamData>& teams);
	void Created() override;

private:
	void Init(const TeamData& data);
	int teamId = 0;
};
}
