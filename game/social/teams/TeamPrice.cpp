/*
 * Notes the price in the save before asking for a team, and settles it when an answer about the
 * player's team arrives. Being the leader there is the proof that the founding worked.
 */
#include "game/social/teams/TeamPrice.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/player/CurrencyManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TableSocial.h"

namespace Social {

static constexpr const char* Owed = "team_price";

void TeamPrice::FoundTeam(const CreateTeamData& wanted) {
	if (APITeamManager::isCreating) return;
	DataManager::Get().common.SetInt(Owed, SocialManager::TableConfigs().coinToCreateTeam);
	APITeamManager::CreateTeam(wanted, {}, [] { APITeamManager::GetMyTeam({}, {}, true); });
}

void TeamPrice::OnGetMyTeam(OnGetMyTeamEvent event) {
	int price = DataManager::Get().common.GetInt(Owed);
	if (!event.isSuccess || price <= 0) return;
	bool isFounded = SocialManager::MyRole() == TeamMemberRole::OWNER;
	if (!isFounded && APITeamManager::isCreating) return; // it may be on its way
	// Cleared before the gems are taken, so a further event finds 0 and doesn't charge again.
	DataManager::Get().common.SetInt(Owed, 0);
	if (!isFounded) return;
	// Takes no more than there is: a price of 100 with 60 gems left costs 60.
	CurrencyManager::CostGem(std::min(price, CurrencyManager::GetGem()),
		{{"change_type", "CREATE_TEAM"}, {"location", GameAnalytics::GetTrackingLocation()}, {"detail", "CREATE_TEAM_COST_GEM"}});
}

}
