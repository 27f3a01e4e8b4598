/*
 * Shows teams as rows of a list, each with either a join button or, on the player's own team, its
 * disabled twin.
 */
#include "game/social/teams/TeamItem.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/UITeamAbout.h"

namespace Social {

void TeamItem::ShowList(ListView& list, const std::vector<TeamData>& teams) {
	list.Show({.count = static_cast<int>(teams.size()),
		.made = [](int) { return "prefabs/ui/socialui/TeamItem"; },
		.fill = [teams](int i, Object& row) { row.Get<TeamItem>()->Init(teams[i]); }});
}

void TeamItem::Created() {
	// The number is read at the tap, so the page that opens is that of the team last given to
	// Init.
	for (auto& button : {btnInfo, btnJoin}) button->OnTap([this] { UITeamAbout::OpenFor(teamId, *this); });
	btnJoinDis->OnTap([] { SocialManager::ShowErrorNotice("Social/join_team_error_same_team"); });
}
void TeamItem::Init(const TeamData& data) {
	teamId = data.team_id;
	teamBadgeItem->SetTeamBadge(data);
	txtTeamName->text = data.name;
	txtTeamDesc->text = data.description;
	txtNumMember->text = SocialManager::MembersOf(data);
	bool isMine = SocialManager::IsMyTeam(teamId);
	btnJoin->object->SetActive(!isMine);
	btnJoinDis->object->SetActive(isMine);
}

}
