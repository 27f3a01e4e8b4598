/*
 * Plays the part of a store, with prices from a built-in table and a sheet on which the player
 * agrees to pay. A payment is written to the device's preferences as soon as the player agrees,
 * before the buyer hears of it. Finish then leaves a mark in the save that gets the goods.
 * Comparing the book with the marks tells what is still due, so a payment whose mark is lost with
 * its save becomes due again.
 */
#include "game/economy/PracticeShop.h"
#include "engine/Preferences.h"
#include "engine/Tween.h"
#include "game/base/Dice.h"
#include "game/base/ReadOrNew.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableReader.h"
#include "game/economy/PracticeSheet.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SaveTurns.h"
#include "game/ui/PopupManager.h"

namespace {
struct Assortment {
	std::map<std::string, double> dollars; // by product id
	FIELDS(dollars)
};
struct Book {
	std::vector<Payment> unfinished; // and those whose goods a save has: older games knew only the others
	FIELDS(unfinished)
};
}

// With the kind "pack_", the note "pack_3" gives "3". A note equal to the kind gives an empty
// text, which isn't the same as no result.
std::optional<std::string> Payment::Noted(const std::string& kind) const {
	if (!note.starts_with(kind)) return {};
	return note.substr(kind.size());
}

// Unknown products are left out, so the result can be shorter than the question. Buy takes an
// empty one to mean that the product isn't sold.
static std::vector<IAPData> PricesOf(const std::vector<std::string>& productIds) {
	std::vector<IAPData> prices;
	if (PracticeShop::plan.offersNothing) return prices;
	std::shared_ptr<Assortment> sold;
	const TableReader read(TableReader::Source::BuiltIn);
	read(sold, "practice_shop", &Assortment::dollars);
	// The price is rounded and not cut off, because 19.99 * 100 is slightly less than 1999 as a
	// double.
	for (auto& id : productIds)
		if (auto found = sold->dollars.find(id); found != sold->dollars.end())
			prices.push_back({id, std::llround(found->second * 100), "USD"});
	return prices;
}

static Book ReadBook() { return ReadOrNew<Book>(Preferences::GetText(PracticeShop::Entry), PracticeShop::Entry); }
static void Save(const Book& book) { Preferences::SetText(PracticeShop::Entry, ToJson(book)); }

static std::string Account() { return DataLoginUtils::HasAccount() ? DataLoginUtils::AccountId.Get() : ""; }
// An account decides alone if there is one. A guest's payment belongs to the player whose save
// brought it to the server, and while that is 0, to anybody on this device.
static bool IsOthers(const Payment& payment) {
	if (!payment.account.empty()) return payment.account != Account();
	return payment.player && payment.player != DataLoginUtils::SyncUserId.Get();
}

static Payment Pay(const std::string& productId, const std::string& note) {
	Book book = ReadBook();
	book.unfinished.push_back({.id = Dice::Between(1, INT32_MAX), .productId = productId, .note = note, .account = Account()});
	Save(book);
	return book.unfinished.back();
}

// In the save that has the goods: how often SaveTurns had counted by then.
static std::string Mark(const Payment& payment) { return "paid_" + std::to_string(payment.id); }
static bool HasGoods(const Payment& payment) { return DataManager::Get().currency.GetIntValuesDict().contains(Mark(payment)); }

// Only this copy is filtered. The book keeps finished payments, as they are needed if the save is
// replaced.
std::vector<Payment> PracticeShop::Unfinished() {
	auto payments = ReadBook().unfinished;
	std::erase_if(payments, [](auto& payment) { return HasGoods(payment) || IsOthers(payment); });
	return payments;
}
bool PracticeShop::Finish(const Payment& payment) {
	Book book = ReadBook();
	auto found = std::ranges::find(book.unfinished, payment.id, &Payment::id);
	if (found == book.unfinished.end() || HasGoods(payment)) return false;
	found->hasArrived = true;
	Save(book);
	// The count is stored with the mark so that NoteUploaded can tell whether an upload already
	// had the goods.
	DataManager::Get().currency.SetInt(Mark(payment), SaveTurns::Counted());
	return true;
}
void PracticeShop::NoteUploaded() {
	Book book = ReadBook();
	bool isNew = false;
	for (auto& payment : book.unfinished) {
		// Goods marked at count 7 may have come after that count was taken, so an upload at 7
		// proves nothing. At 8 the save that was sent must have had them.
		bool isThere = HasGoods(payment) && DataManager::Get().currency.GetInt(Mark(payment)) < SaveTurns::Counted();
		// The first owner stays; later uploads don't change him.
		if (payment.player || !isThere) continue;
		payment.player = DataLoginUtils::SyncUserId.Get();
		isNew = true;
	}
	if (isNew) Save(book);
}

void PracticeShop::Answer(std::function<void()> answer) { Later(this, plan.answerAfter, std::move(answer)).Real(); }

void PracticeShop::AskPrices(
	const std::vector<std::string>& productIds, std::function<void(const std::vector<IAPData>&)> answer) {
	Answer([productIds, answer = std::move(answer)] { answer(PricesOf(productIds)); });
}

void PracticeShop::Buy(const std::string& productId, const std::string& note, std::function<void(const Payment&)> onPaid,
	std::function<void(PurchaseFailure)> onFailed) {
	// Failures also go through Answer, so onFailed never runs before Buy has returned.
	auto fail = [this, onFailed](PurchaseFailure why) { Answer([onFailed, why] { onFailed(why); }); };
	// The open sheet covers the time until the player decides, and waiting the time from then
	// until the answer.
	if (waiting || PopupManager::Find<PracticeSheet>()) return fail(PurchaseFailure::ExistingPurchasePending);
	auto prices = PricesOf({productId});
	auto* sheet = prices.empty() ? nullptr : PracticeSheet::Open(prices[0].GetPrice());
	if (!sheet) return fail(PurchaseFailure::ProductUnavailable);
	sheet->onAnswer = [=, this](bool pays) {
		if (!pays) return fail(PurchaseFailure::UserCancelled);
		if (plan.failure) return fail(*plan.failure);
		waiting = true;
		// Pay runs while this capture is made, not when the answer comes. If the game ends in
		// between, the payment is already in the book.
		Answer([this, onPaid, payment = Pay(productId, note)] {
			waiting = false;
			onPaid(payment);
		});
	};
}
