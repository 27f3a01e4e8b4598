/*
 * Decides what a player sees before and after the first purchase. Until then Invite reminds him of
 * the bonus, with pauses between; when BuyFirstTime is 1, ShowPresent opens the same popup for him
 * to take it. A waiting present holds back the invitation.
 */
#include "game/economy/packs/FirstPurchaseManager.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/economy/packs/UIFirstPurchase.h"
#include "game/player/GameUtils.h"

constexpr const char* LastInvitation = "lts_first_pur";

static const TableFirstPurchase& Table() { return *TableManager::Get().tableFirstPurchase; }
static DataCommon& Store() { return DataManager::Get().common; }

bool FirstPurchaseManager::IsPromised() {
	return !Table().rewards.empty() && DataManager::Get().currency.TotalBuyIAP < 1 &&
		GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockFirstPurchase);
}
bool FirstPurchaseManager::IsWaiting() { return Store().BuyFirstTime == 1 && !Table().rewards.empty(); }

static bool IsInvitationDue() {
	DateTime last;
	std::string text = Store().GetString(LastInvitation);
	// No stored time means that he was never invited, so it is due at once. Text that can't be
	// parsed counts as not due.
	if (text.empty()) return true;
	return DateTimeUtils::TryParseExact(text, last) && WaitClock::Now() - last > Table().time_reshow;
}
bool FirstPurchaseManager::ShowPresent() { return IsWaiting() && UIFirstPurchase::Open(); }
bool FirstPurchaseManager::Invite() {
	if (IsWaiting() || !IsPromised() || !IsInvitationDue()) return false;
	// Stored before the popup opens, so the next pause is counted from this invitation.
	Store().SetString(LastInvitation, WaitClock::In(0));
	return UIFirstPurchase::Open();
}
