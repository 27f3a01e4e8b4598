#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Localised.h"
#include "game/players/Face.h"
#include "game/players/RankMark.h"
#include "game/social/teams/TeamData.h"

namespace Social {
// A member in a team's list.
class MemberItem : public Component {
public:
	Ref<RankMark> rankMark;
	Ref<Face> face;
	Ref<Object> imgLeader, imgDeputy, imgNotiOnline, imgBgMe;
	Ref<Localised> txtLastSeen;
	Ref<Text> txtLevel;
	Ref<Icon> imgHearts; // how often he has helped
	Ref<Text> txtHearts;
	Ref<Text> txtUserId; // for testers
	Ref<Button> btnChangeRole;
	FIELDS_OF(Component, rankMark, face, imgLeader, imgDeputy, imgNotiOnline, imgBgMe, txtLastSeen, txtLevel, imgHearts,
		txtHearts, txtUserId, btnChangeRole)

	// All members of this team, which must stay where it is. With `canChange` the player may do something about some of them.
	static void ShowList(ListView& list, const TeamInfoData& team, bool canChange = false);
	void Created() override;

	TeamMemberData teamMemberData;

private:
	void Init(const TeamMemberData& data, int rank, bool canChange);
};
}
