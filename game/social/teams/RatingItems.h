#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/players/Face.h"
#include "game/players/RankMark.h"
#include "game/social/teams/TeamBadgeItem.h"

namespace Social {
// A team in the ranking.
class TeamItemRating : public Component {
public:
	Ref<RankMark> rankMark;
	Ref<Object> imgBgMe; // it is the player's own
	Ref<TeamBadgeItem> teamBadgeItem;
	Ref<Text> txtTeamName, txtNumMember, txtScore;
	Ref<Button> btnInfo;
	FIELDS_OF(Component, rankMark, imgBgMe, teamBadgeItem, txtTeamName, txtNumMember, txtScore, btnInfo)

	void Init(const TeamData& data, int rank);
	void Created() override;

private:
	int teamId = 0;
};

// A player in the ranking, and the team that he is in.
class MemberItemRating : public Component {
public:
	Ref<RankMark> rankMark;
	Ref<Object> imgBgMe;
	Ref<Face> face;
	Ref<Object> teamInfo;
	Ref<TeamBadgeItem> teamBadgeItem;
	Ref<Text> txtTeamName, txtLevel;
	Ref<Icon> imgHearts; // how often he has helped there
	Ref<Text> txtHearts;
	Ref<Button> btnInfo; // shows the team
	FIELDS_OF(Component, rankMark, imgBgMe, face, teamInfo, teamBadgeItem, txtTeamName, txtLevel, imgHearts, txtHearts, btnInfo)

	void Init(const TopMemberData& data, int rank);
	void Created() override;

private:
	int teamId = 0;
};
}
