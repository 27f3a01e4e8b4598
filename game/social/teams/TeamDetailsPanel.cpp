/*
 * Copies one team's data into the labels and the badge of the panel. Nothing of it is kept, so
 * Init has to be called again when the team changes.
 */
#include "game/social/teams/TeamDetailsPanel.h"
#include "game/social/teams/SocialManager.h"

void Social::TeamDetailsPanel::Init(const TeamData& teamData) {
	teamBadgeItem->SetTeamBadge(teamData);
	txtTeamName->text = teamData.name;
	txtTeamDesc->text = teamData.description;
	txtTotalMember->text = SocialManager::MembersOf(teamData);
	bool isPrivate = teamData.type == TeamType::Private;
	teamType->Show(isPrivate ? "Social/create_team_tab_team_mode_close" : "Social/create_team_tab_team_mode_opened");
	teamScore->text = std::to_string(teamData.score);
	teamId->text = std::to_string(teamData.team_id);
	requiredLevel->text = std::to_string(teamData.require_level);
	// Both kinds of help count alike: 12 hearts and 3 boosts show as 15.
	weeklyHelps->text = std::to_string(teamData.help_heart + teamData.help_boost);
}
