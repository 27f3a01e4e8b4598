/*
 * Photographs the popups that ask the player for something or thank for it. The rating and login
 * ones simply open, while the two about updates need the tables and the save changed first, as
 * they are only offered when one is due.
 */
#include "game/base/AppVersion.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/prompts/ReviewSheet.h"
#include "game/prompts/UIRate.h"
#include "game/prompts/UIRecommendLogin.h"
#include "game/prompts/UIRewardRate.h"
#include "game/prompts/UIRewardUpdate.h"
#include "game/prompts/UpdateVersionController.h"
#include "game/ui/PopupManager.h"
#include "tools/pictures/Photographer.h"

static const Pictures prompts("prompts", 1, 13, [](Photographer& player) {
	player.Show("invitation", UIRecommendLogin::Open);
	player.Show("thank-you", UIRewardRate::Open);
	player.Show("rating", UIRate::Open);
	player.Show("rating-sheet", [&] {
		ReviewSheet::Open();
		player.Wait(.6);
		// The fourth star, as they count from 0.
		PopupManager::Find<ReviewSheet>()->stars[3]->Get<Button>()->Tap();
	});
	TableManager::Get().tableGlobal->linkRateAndroid = "?";
	TableUpdateVersion& update = *TableManager::Get().tableUpdate;
	// Far above the running version, so that there is an update to offer.
	update.update_data.version = "99";
	player.Show("update", UpdateVersionController::Offer);
	update.reward_update = {AppVersion,
		{{.type = RewardType::Gem, .number = 30}, {.type = RewardType::Rocket, .number = 2},
			{.type = RewardType::InfiniteLives, .number = 3600}}};
	// The present is for the version now running, and the player was last seen with an older one.
	DataManager::Get().common.SetString("last_ver", "0.9");
	player.Show("update-present", UIRewardUpdate::Offer);
});
