/*
 * Sells one pack for a limited time. ShowFirstTime starts the clock by storing its end in
 * bp_timer; the map button then stays while that end lies ahead. A purchase sets bp_bought, which
 * makes CanBeHad false and so closes both the popup and the button.
 */
#include "game/economy/packs/BeginnerPackManager.h"
#include "game/base/CurrentHotel.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/economy/packs/UIBeginnerPack.h"

static const TableBeginnerPack& Table() { return *TableManager::Get().tableBeginnerPack; }
static DataCommon& Store() { return DataManager::Get().common; }

std::vector<Offer> BeginnerPackManager::GetOffers() {
	if (Table().reward.empty()) return {};
	return {{.productId = Table().product_id,
		.code = "BEGINNER_PACK",
		.name = "BEGINNER_PACK_" + std::to_string(HotelDataManager::currentHotel),
		.price = Table().price,
		.sale = Table().sale,
		.rewards = Table().reward,
		.report = GameAnalytics::PurchaseReport("BUY_BEGINNER_PACK"),
		.onBought = [] { Store().SetInt("bp_bought", 1); }}};
}

static bool CanBeHad() {
	return !Table().reward.empty() && GameUtils::IsFeatureUnlocked(Table().unlock_at) && Store().GetInt("bp_bought") != 1;
}
int BeginnerPackManager::GetTimeRemaining() { return WaitClock::SecondsUntil(Store().GetString("bp_timer")); }
bool BeginnerPackManager::CanShowButton() { return CanBeHad() && GetTimeRemaining() > 0; }

bool BeginnerPackManager::ShowFirstTime() {
	// A countdown below 1 leaves before bp_show is set, so the one automatic showing isn't used
	// up.
	if (!CanBeHad() || Table().count_down < 1 || Store().GetInt("bp_show") == 1) return false;
	// Stored before the popup opens: the offer runs, and doesn't open by itself again, even if
	// Open fails.
	Store().SetInt("bp_show", 1);
	Store().SetString("bp_timer", WaitClock::In(Table().count_down));
	return UIBeginnerPack::Open();
}
