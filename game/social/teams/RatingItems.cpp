/*
 * Fills the rows of both rankings, for teams and for players. The lists call Init with the data
 * and a rank, and Init notes the team's id, which the tap handler reads later. A player's row
 * carries just the id of his team; name and badge come from TeamResourceManager and may arrive
 * afterwards.
 */
#include "game/social/teams/RatingItems.h"
#include "game/net/DataLoginUtils.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TeamResourceManager.h"
#include "game/social/teams/UITeamAbout.h"

namespace Social {

void TeamItemRating::Created() {
	btnInfo->OnTap([this] { UITeamAbout::OpenFor(teamId, *this); });
}
void TeamItemRating::Init(const TeamData& data, int rank) {
	teamId = data.team_id;
	rankMark->Show(rank);
	imgBgMe->SetActive(SocialManager::IsMyTeam(teamId));
	teamBadgeItem->SetTeamBadge(data);
	txtTeamName->text = data.name;
	txtNumMember->text = SocialManager::MembersOf(data);
	txtScore->text = std::to_string(data.score);
}

void MemberItemRating::Created() {
	// Captures the row rather than an id, so a tap opens the team of the latest Init.
	btnInfo->OnTap([this] { UITeamAbout::OpenFor(teamId, *this); });
}
void MemberItemRating::Init(const TopMemberData& data, int rank) {
	teamId = data.team_id;
	rankMark->Show(rank);
	imgBgMe->SetActive(data.user_id == DataLoginUtils::SyncUserId.Get());
	face->Show(data.user_id);
	txtLevel->text = std::to_string(data.level);
	auto& teams = TeamResourceManager::GetDictTeamData();
	auto team = teams.find(teamId);
	// Id 0 stands for no team. A team still missing here gets its chance when ScrollViewTopPlayer
	// refreshes the list after OnTeamDataLoadedEvent.
	bool isKnown = teamId && team != teams.end();
	teamInfo->SetActive(isKnown);
	btnInfo->object->SetActive(isKnown);
	// Below this, `team` is dereferenced, which find's end result wouldn't allow.
	if (!isKnown) return;
	teamBadgeItem->SetTeamBadge(team->second);
	txtTeamName->text = team->second.name;
	imgHearts->sprite = data.heart_point ? "heart" : "";
	txtHearts->text = data.heart_point ? std::to_string(data.heart_point) : "";
}

}
