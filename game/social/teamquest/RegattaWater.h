#pragma once
#include "engine/Tween.h"
#include "game/social/teamquest/TeamQuestRequests.h"
#include "game/social/teams/TeamBadgeItem.h"

namespace Social {
// A boat of a regatta, with its team's emblem on the flag.
class RaceBoat : public Component {
public:
	Ref<Image> imgHull;
	Ref<TeamBadgeItem> teamBadgeItem;
	std::vector<Ref<Object>> oars;
	FIELDS_OF(Component, imgHull, teamBadgeItem, oars)

	void Show(const TeamData& team, bool isMine);
	void GoTo(float x);               // at once
	void GlideTo(float x, bool rows); // or only drifts, as others have come farther

private:
	Tween gliding;
};

// The water of a league, and on it the boats of a group, each as far out as its metres. When they are home they lie at the jetty, the
// first one nearest to it. The player's own is coral, and comes last of the boats, in front.
class RegattaWater : public Component {
public:
	Ref<Image> imgScene;
	Ref<Object> jetty;
	std::vector<Ref<RaceBoat>> boats;
	FIELDS_OF(Component, imgScene, jetty, boats)

	void ShowLeague(int league);                                       // without boats
	void Show(const LeagueData& standing);                             // those that are there already row to their new places
	static TeamData ProfileOf(const TeamLeagueScore& row, int league); // as far as it is known

private:
	int league = -1;
	std::vector<int> shown;    // the teams in the boats
	std::map<int, int> metres; // that they have rowed
};
}
