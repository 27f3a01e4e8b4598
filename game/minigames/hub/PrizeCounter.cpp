/*
 * Works out what a prize costs in rubies and gems, and carries out the purchase. PriceOf builds on
 * MissingRubies, and Buy on PriceOf, so the price shown and the price paid follow the same rule.
 */
#include "game/minigames/hub/PrizeCounter.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/MiniGameTables.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/chapters/ChapterManager.h"

static DataMiniGame& Save() { return dataMiniGame; }

int PrizeCounter::MissingRubies(const ShopMiniGameModel& prize) {
	// A negative balance counts as 0, so no more than the full cost can be missing.
	return std::max(prize.cost - std::max<int>(Save().Ruby, 0), 0);
}
Price PrizeCounter::PriceOf(const ShopMiniGameModel& prize) {
	int missing = MissingRubies(prize), ratio = tableShopMiniGame->convert_ratio;
	// Rounds gems up: 25 missing rubies at a ratio of 10 give (25 + 9) / 10 = 3 gems, and none
	// missing gives 0.
	return {.gems = (missing + ratio - 1) / ratio, .rubies = prize.cost - missing};
}

// Helpers count as bought, although rubies are earned.
static void TellOfHelper(const ShopMiniGameModel& prize) {
	auto& kind = RewardKinds::Of(prize.type);
	if (kind.family == RewardFamily::Helper) CurrencyManager::BoosterBought(kind.booster, prize.number);
}
bool PrizeCounter::Buy(const ShopMiniGameModel& prize) {
	Price price = PriceOf(prize);
	// Must come before the first payment, so that a refusal changes nothing. Rubies need no check,
	// as the price never asks for more than there are.
	if (price.gems > CurrencyManager::GetGem()) return false;
	AnalyticsData report = GameAnalytics::PurchaseReport("BUY_MINIGAME_BOOST_SHOP");
	report["reward_type"] = ToName(prize.type);
	report["is_convert"] = "1";
	if (price.gems > 0) CurrencyManager::CostGem(price.gems, report);
	if (price.rubies > 0) Save().CostRuby(price.rubies, report);
	GameUtils::SaveGameRewardItem({.type = prize.type, .number = prize.number}, true, {{"change_type", "BUY_BOOST_MINI_SHOP"}});
	TellOfHelper(prize);
	ChapterManager::CountMinigameBuyItemShop(prize.number);
	AchievementManager::CountSpendRuby(prize.cost);
	return true;
}
