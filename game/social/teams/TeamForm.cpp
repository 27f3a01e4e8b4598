/*
 * Fills a form from a team and reads the leader's choices back from it. Show sets the controls,
 * and Wanted gathers what they hold at that moment. The emblem takes a detour: it goes to the
 * editor through the shared TeamAvatarManager::emblem and is copied back when the event arrives.
 */
#include "game/social/teams/TeamForm.h"
#include "game/eventbus/EventManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TableSocial.h"
#include "game/social/teams/TeamAvatarManager.h"
#include "game/social/teams/UITeamEmblem.h"
#include "game/ui/AudioManager.h"

namespace Social {

void TeamForm::Created() {
	EventManager::Subscribe<&TeamForm::OnTeamEmblemFilled>(this);
	inputTeamName->limit = SocialManager::TableConfigs().teamNameMaxLength;
	inputTeamDesc->limit = SocialManager::TableConfigs().teamDescMaxLength;
	inputTeamName->onChanged = [this] {
		// Tidying comes first, so that the name is judged as it will be sent.
		SocialManager::TidyInput(*inputTeamName);
		CheckName();
	};
	inputTeamDesc->onChanged = [this] { SocialManager::TidyInput(*inputTeamDesc); };
	btnDoneDis->OnTap([this] {
		SocialManager::ShowErrorNotice(
			inputTeamName->text.empty() ? "Social/create_team_no_input_team_name" : "Social/create_team_min_length_team_name");
	});
	btnChangeEmblem->OnTap([this] {
		AudioManager::PlayButtonAudio();
		TeamAvatarManager::emblem.frame = avatarData.frame;
		TeamAvatarManager::emblem.icon = avatarData.icon;
		UITeamEmblem::Open();
	});
}

void TeamForm::Show(const TeamData& team) {
	inputTeamName->text = team.name;
	inputTeamDesc->text = team.description;
	teamTypeSelection->Choose(static_cast<int>(team.type));
	requiredLevelSelection->Show(team.require_level);
	league = team.league;
	TeamAvatarManager::emblem = team.avatar;
	// Called by hand as if the editor had finished, to fill avatarData and draw the badge. The
	// league must be set before, since the badge shows it.
	OnTeamEmblemFilled({});
	CheckName();
}
void TeamForm::OnTeamEmblemFilled(OnTeamEmblemDataFilled) {
	avatarData = TeamAvatarManager::emblem;
	// Avatar and league are enough, as SetTeamBadge reads nothing else.
	teamBadgeItem->SetTeamBadge({.avatar = avatarData, .league = league});
}
void TeamForm::CheckName() {
	bool isGood = SocialManager::IsGoodTeamName(inputTeamName->text);
	btnDone->object->SetActive(isGood);
	btnDoneDis->object->SetActive(!isGood);
}

CreateTeamData TeamForm::Wanted() const {
	// The values go by position, so they must follow the order of the fields in CreateTeamData.
	// Name and description are both text, and swapping them would still compile.
	return {inputTeamName->text, avatarData, static_cast<TeamType>(teamTypeSelection->chosen), inputTeamDesc->text,
		requiredLevelSelection->levelRequired};
}

}
