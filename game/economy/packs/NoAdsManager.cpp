/*
 * Builds two offers and decides when players see them. CanShowButton is the condition for the map
 * button and the popup alike. The popup opens the first time it is met, and later after enough
 * wins. adfree_pop is stored, but countWin lives in memory, so wins are counted afresh in each run
 * of the game.
 */
#include "game/economy/packs/NoAdsManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/economy/packs/UINoAds.h"

static int countWin = 0; // since the offer opened by itself, or the game began

static const TableNoAds& Table() { return *TableManager::Get().tableNoAds; }
static DataCommon& Store() { return DataManager::Get().common; }

static Offer MakeOffer(const std::string& productId, float price, const std::vector<GameRewardItem>& rewards) {
	AnalyticsData report = GameAnalytics::PurchaseReport("NO_ADS_PACK");
	report["detail"] = productId;
	return {.productId = productId,
		.code = "NO_ADS_PACK",
		.name = "NO_ADS_PACK",
		.price = price,
		.sale = Table().sale,
		.rewards = rewards,
		.report = report,
		.onBought = [] { Store().SetInt("adfree_bought", 1); }};
}
std::vector<Offer> NoAdsManager::GetOffers() {
	// Both products or none: one missing id withdraws the pair, and with it the button.
	if (Table().product_id_pack1.empty() || Table().product_id_pack2.empty()) return {};
	return {MakeOffer(Table().product_id_pack1, Table().price_pack1, Table().reward_pack1),
		MakeOffer(Table().product_id_pack2, Table().price_pack2, Table().reward_pack2)};
}

bool NoAdsManager::CanShowButton() {
	return DataManager::Get().currency.TotalBuyIAP < 1 && Store().GetInt("sh_inter") != 0 && !GetOffers().empty();
}
void NoAdsManager::CountWinLevel() { ++countWin; }

bool NoAdsManager::ShowNowAndThen() {
	if (!CanShowButton()) return false;
	// The first showing needs no wins. After that, with auto_pop_count_reward at 5, 4 wins are too
	// few and the fifth lets it open.
	if (Store().GetInt("adfree_pop") != 0 && countWin < Table().auto_pop_count_reward) return false;
	Store().SetInt("adfree_pop", 1);
	countWin = 0;
	return UINoAds::Open();
}
