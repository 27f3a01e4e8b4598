/*
 * Fits the boat to its crew: up to four get the small hull, and the sail shows once there are more
 * members than benches.
 */
#include "game/social/teams/TeamBoat.h"
#include "engine/Painter.h"

void Social::TeamBoat::Show(const TeamInfoData& team) {
	size_t crew = team.member_info.size();
	imgHull->sprite = crew < 5 ? "boat-4" : "boat-8";
	craft->size.x = crew < 5 ? 622 : 1054;
	sail->SetActive(crew > benches.size());
	teamBadgeItem->SetTeamBadge(team.team_info);
	for (size_t i = 0; i < benches.size(); ++i) {
		benches[i]->object->SetActive(i < crew);
		// The check also keeps the index inside member_info.
		if (i < crew) benches[i]->Show(team.member_info[i].player_id);
	}
	gull->SetActive(crew == 1);
}
