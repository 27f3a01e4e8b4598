/*
 * Puts the team's badge, name and member count on the page each time it is enabled, and makes the
 * button lead from the boathouse to the quests.
 */
#include "game/social/teamquest/TeamQuestModule.h"
#include "game/social/teamquest/UITeamQuest.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/UISocial.h"
#include "game/ui/PopupManager.h"

namespace Social {

void TeamQuestModule::Created() {
	btnPlay->OnTap([] {
		if (auto* boathouse = PopupManager::Find<UISocial>()) boathouse->OnHideAnimation();
		// One that is already open is left as it is.
		if (!PopupManager::Find<UITeamQuest>()) UITeamQuest::Open();
	});
}
void TeamQuestModule::Enabled() {
	if (!SocialManager::IsJoinTeam()) return;
	const TeamData& team = APITeamManager::myTeamData->team_info;
	teamBadgeItem->SetTeamBadge(team);
	txtTeamName->text = team.name;
	txtMember->text = SocialManager::MembersOf(team);
}
}
