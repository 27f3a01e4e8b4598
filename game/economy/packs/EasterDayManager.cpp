/*
 * Sells a basket between two times given in the table. CanBeHad gathers the conditions that the
 * popup and the button share, and sh_easter_pack divides the rest between them: while it is 0 the
 * popup may come, afterwards the button.
 */
#include "game/economy/packs/EasterDayManager.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/economy/packs/UIEasterDayOffer.h"
#include "game/player/GameUtils.h"

static const TableEasterDay& Table() { return *TableManager::Get().tableEasterDay; }
static DataCommon& Store() { return DataManager::Get().common; }

std::vector<Offer> EasterDayManager::GetOffers() {
	if (Table().reward.empty()) return {};
	return {{.productId = Table().product_id,
		.code = "EASTER_DAY",
		.name = "EASTER_DAY_" + Table().product_id,
		.price = Table().price,
		.sale = Table().sale,
		.rewards = Table().reward,
		.onBought = [] { Store().SetInt("b_easter_pack", 1); }}};
}

int EasterDayManager::GetTimeRemaining() {
	return DateTimeUtils::SecondsUntil(Table().time_end, TimeUtils::GetStableServerTime());
}
static bool CanBeHad() {
	DateTime start;
	// The order matters: the server's time must be there before anything is compared with it, and
	// `start` must be parsed before it is used. The start itself already counts; at the end, 1
	// second left is enough and 0 is not.
	return TimeUtils::HasServerTime() && Table().enable != 0 && !Table().reward.empty() &&
		GameUtils::IsFeatureUnlocked(Table().unlock) && Store().GetInt("b_easter_pack") != 1 &&
		DateTimeUtils::TryParseExact(Table().time_start, start) && start <= TimeUtils::GetStableServerTime() &&
		EasterDayManager::GetTimeRemaining() > 0;
}
bool EasterDayManager::CanShowButton() { return CanBeHad() && Store().GetInt("sh_easter_pack") != 0; }
bool EasterDayManager::ShowFirstTime() {
	if (!CanBeHad() || Store().GetInt("sh_easter_pack") != 0) return false;
	Store().SetInt("sh_easter_pack", 1);
	return UIEasterDayOffer::Open();
}
