/*
 * Keeps the piggy bank in the save: the gems in it, the end of its time, the pack in use and the
 * moment of the last purchase. AddAmount fills it and starts the time when it is full; OnBuy
 * empties it and moves on to the next pack. No timer empties a bank whose time is over: that
 * happens when CanShowPiggyBankButton is asked, which is why the methods for adding, buying and
 * showing call it first.
 */
#include "game/economy/piggy/PiggyBankManager.h"
#include "engine/Localisation.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"
#include "game/data/WaitClock.h"
#include "game/economy/PracticeShop.h"
#include "game/economy/piggy/UIPiggyBank.h"
#include "game/player/GameUtils.h"
#include "game/player/LocalNotificationManager.h"

// Not in the save: after a start it is 0 until a win adds something.
static int addedValue = 0;

static const std::vector<PiggyBankData>& Rows() { return TableManager::Get().tablePiggyBank->datas; }
static DataCommon& Store() { return DataManager::Get().common; }
static DateTime Now() { return TimeUtils::GetGameClockTime(); }

// An unlock_amount above max_amount could never be reached, and one of 0 would sell an empty bank.
static bool IsSound(const PiggyBankData& bank) {
	return bank.unlock_amount > 0 && bank.unlock_amount <= bank.max_amount && bank.count_down > 0;
}

// ---- buying

static void Empty() {
	Store().SetInt("pg_qty", 0);
	Store().SetInt("show_pg", 0);
	Store().SetString("pg_timer", "");
}
static void OnBuy(const PiggyBankData& bank) {
	Empty();
	// With -1 there is no next pack, and the present one stays in use.
	if (bank.next_pack_id != -1) Store().SetInt("pg_nextpack_id", bank.next_pack_id);
	Store().SetString("pg_time_check", DateTimeUtils::GetStringFormatExact(Now()));
}
static const std::string Held = "piggy_"; // and what was in it, stands with the payment
// The amount is fixed here, both as the reward and in the note: 40 gems give "piggy_40", which
// Noted reads back. Wins added later don't change the offer.
static Offer MakeOffer(const PiggyBankData& bank, int gems) {
	AnalyticsData report = GameAnalytics::PurchaseReport("BUY_PIGGY_BANK");
	report["detail"] = bank.product_id;
	return {.productId = bank.product_id,
		.code = "PIGGY_BANK",
		.name = "PIGGY_BANK",
		.price = bank.price,
		.sale = bank.sale,
		.rewards = {{.type = RewardType::Gem, .number = gems}},
		.report = report,
		.onBought = [bank] { OnBuy(bank); },
		.note = Held + std::to_string(gems)};
}
// Early games didn't note with the payment what was in it, but in the save. That may have been replaced since: nobody paid for less than
// unlock_amount.
std::vector<Offer> PiggyBankManager::GetOffers() {
	std::vector<Offer> offers;
	for (auto& bank : Rows())
		if (IsSound(bank)) offers.push_back(MakeOffer(bank, std::max(Store().GetInt("pg_paid"), bank.unlock_amount)));
	return offers;
}
// Restores the offer from the amount in the payment's note, whatever the bank holds now. There is
// none if the note is missing or the product isn't in the table.
std::optional<Offer> PiggyBankManager::Noted(const Payment& payment) {
	auto gems = payment.Noted(Held);
	auto* bank = FindRow(Rows(), [&](auto& row) { return row.product_id == payment.productId; });
	return gems && bank ? std::optional(MakeOffer(*bank, std::atoi(gems->c_str()))) : std::nullopt;
}
// Needs a current pack, which CanBuy makes sure of; GetCurrentPackData may be null otherwise.
Offer PiggyBankManager::OfferWhatIsIn() { return MakeOffer(*GetCurrentPackData(), GetCurrentAmount()); }

// ---- what is in it

const PiggyBankData* PiggyBankManager::GetCurrentPackData() {
	// A negative id counts as 0, and an id without a row falls back to the first row. If the row
	// found isn't sound there is no bank at all; no other row is tried.
	int id = std::max(Store().GetInt("pg_nextpack_id"), 0);
	const PiggyBankData* bank = FindRow(Rows(), [id](auto& row) { return row.id == id; });
	if (!bank && !Rows().empty()) bank = &Rows()[0];
	return bank && IsSound(*bank) ? bank : nullptr;
}
int PiggyBankManager::GetCurrentAmount() { return Store().GetInt("pg_qty"); }
// The first check has to stay first: it empties a bank that is over before the amount is read, and
// it rules out a null pack.
bool PiggyBankManager::CanBuy() { return CanShowPiggyBankButton() && GetCurrentAmount() >= GetCurrentPackData()->unlock_amount; }
bool PiggyBankManager::IsUnLock() {
	auto* bank = GetCurrentPackData();
	return bank && GameUtils::IsFeatureUnlocked(bank->unlock_at);
}
bool PiggyBankManager::IsFull() {
	auto* bank = GetCurrentPackData();
	return bank && GetCurrentAmount() >= bank->max_amount;
}
int PiggyBankManager::GetTimeRemaining() { return WaitClock::SecondsUntil(Store().GetString("pg_timer")); }

bool PiggyBankManager::CanShowPiggyBankButton() {
	if (!IsUnLock()) return false;
	if (DateTimeUtils::SecondsLeftOfDay(Store().GetString("pg_time_check"))) return false; // bought today
	if (!Store().GetString("pg_timer").empty() && GetTimeRemaining() < 1) Empty();
	return true;
}

void PiggyBankManager::AddAmount(bool hardLevel) {
	if (!CanShowPiggyBankButton()) return;
	const PiggyBankData& bank = *GetCurrentPackData();
	if (!IsFull()) {
		addedValue = hardLevel ? bank.add_amount_hard_lvl : bank.add_amount;
		// Cut off at the maximum: 95 gems and 10 more in a bank for 100 make 100, though
		// addedValue stays 10.
		Store().SetInt("pg_qty", std::min(GetCurrentAmount() + addedValue, bank.max_amount));
	}
	// The time starts with the win that fills the bank. The test for an empty timer keeps later
	// wins from putting the end off.
	if (IsFull() && Store().GetString("pg_timer").empty()) Store().SetString("pg_timer", WaitClock::In(bank.count_down));
}
int PiggyBankManager::GetAddedValue() { return addedValue; }

// ---- telling the player

bool PiggyBankManager::ShowWhenFull() {
	// show_pg lets each full bank be announced once; Empty resets it.
	if (!CanShowPiggyBankButton() || !IsFull() || GetTimeRemaining() < 1 || Store().GetInt("show_pg") != 0) return false;
	Store().SetInt("show_pg", 1);
	return UIPiggyBank::Open();
}

void PiggyBankManager::CheckPushNotification() {
	if (!IsUnLock() || !IsFull()) return;
	const TableGlobal& table = *TableManager::Get().tableGlobal;
	DateTime end = Now() + GetTimeRemaining();
	int number = 0;
	// These values are added to the end, so one before it has to be negative: -7200 means two
	// hours earlier.
	for (int beforeEnd : {table.piggyBankPush1, table.piggyBankPush2, table.piggyBankPush3}) {
		// Counted up before any moment is skipped, so each text stays with its own table value.
		std::string term = "piggy_bank_notification" + std::to_string(++number);
		DateTime moment = end + beforeEnd;
		if (moment <= Now()) continue;
		moment = LocalNotificationManager::AtDaytime(moment, 9);
		// Checked after the move to daytime, which may have put the moment past the end, when the
		// gems would be gone.
		if (moment < end)
			LocalNotificationManager::SendNotification(
				moment - Now(), Localisation::Term(term + "_title"), Localisation::Term(term + "_content"));
	}
}
