/*
 * Shows the form for a new team with its price, and hands what the player has filled in to
 * TeamPrice when he buys.
 */
#include "game/social/teams/CreateTeamModule.h"
#include "game/data/TableManager.h"
#include "game/net/APIServerManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TableSocial.h"
#include "game/social/teams/TeamAvatarManager.h"
#include "game/social/teams/TeamPrice.h"
#include "game/ui/UIUtils.h"

namespace Social {

void CreateTeamModule::Created() {
	// Goes first, because the form is given this emblem in the next step.
	TeamAvatarManager::ResetTeamEmblemData();
	form->Show({.avatar = TeamAvatarManager::emblem, .require_level = TableManager::Get().tableGlobal->minimumPlayedLevels});
	// Both buttons show the same price, but a purchase is handled for btnCreate alone.
	for (auto& button : {btnCreate, btnCreateDis}) button->SetPrice({.gems = SocialManager::TableConfigs().coinToCreateTeam});
	btnCreate->OnBuy([this] { OnClickBtnCreate(); });
}
void CreateTeamModule::OnClickBtnCreate() {
	// Leaves before the load indicator appears, so nothing is founded and nothing keeps spinning
	// while offline.
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	UIUtils::ShowLoadIndicator();
	TeamPrice::FoundTeam(form->Wanted());
}

}
