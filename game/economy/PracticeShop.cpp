#include "game/economy/PracticeShop.h"
#include "engine/Preferences.h"
#include "engine/Tween.h"
#include "game/data/TableReader.h"
#include "game/economy/PracticeSheet.h"
#include "game/ui/PopupManager.h"

namespace {
struct Assortment {
	std::map<std::string, double> dollars; // by product id
	FIELDS(dollars)
};
struct Book {
	int lastId = 0;
	std::vector<Payment> unfinished;
	FIELDS(lastId, unfinished)
};
}

static std::vector<IAPData> PricesOf(const std::vector<std::string>& productIds) {
	std::vector<IAPData> prices;
	if (PracticeShop::plan.offersNothing) return prices;
	std::shared_ptr<Assortment> sold;
	const TableReader read(TableReader::Source::BuiltIn);
	read(sold, "practice_shop", &Assortment::dollars);
	for (auto& id : productIds)
		if (auto found = sold->dollars.find(id); found != sold->dollars.end())
			prices.push_back({id, std::llround(found->second * 100), "USD"});
	return prices;
}

static Book ReadBook() {
	Book book;
	std::string text = Preferences::GetText(PracticeShop::Entry);
	if (!text.empty()) Guarded(nullptr, PracticeShop::Entry, [&] { FromJson(text, book, PracticeShop::Entry); });
	return book;
}
static void Save(const Book& book) { Preferences::SetText(PracticeShop::Entry, ToJson(book)); }

static Payment Pay(const std::string& productId) {
	Book book = ReadBook();
	book.unfinished.push_back({++book.lastId, productId});
	Save(book);
	return book.unfinished.back();
}
std::vector<Payment> PracticeShop::Unfinished() { return ReadBook().unfinished; }
bool PracticeShop::Finish(const Payment& payment) {
	Book book = ReadBook();
	bool found = std::erase_if(book.unfinished, [&](auto& other) { return other.id == payment.id; }) > 0;
	if (found) Save(book);
	return found;
}

void PracticeShop::Answer(std::function<void()> answer) { Later(this, plan.answerAfter, std::move(answer)).Real(); }

void PracticeShop::AskPrices(
	const std::vector<std::string>& productIds, std::function<void(const std::vector<IAPData>&)> answer) {
	Answer([productIds, answer = std::move(answer)] { answer(PricesOf(productIds)); });
}

void PracticeShop::Buy(
	const std::string& productId, std::function<void(const Payment&)> onPaid, std::function<void(PurchaseFailure)> onFailed) {
	auto fail = [this, onFailed](PurchaseFailure why) { Answer([onFailed, why] { onFailed(why); }); };
	if (waiting || PopupManager::Find<PracticeSheet>()) return fail(PurchaseFailure::ExistingPurchasePending);
	auto prices = PricesOf({productId});
	auto* sheet = prices.empty() ? nullptr : PracticeSheet::Open(prices[0].GetPrice());
	if (!sheet) return fail(PurchaseFailure::ProductUnavailable);
	sheet->onAnswer = [this, productId, onPaid, fail](bool pays) {
		if (!pays) return fail(PurchaseFailure::UserCancelled);
		if (plan.failure) return fail(*plan.failure);
		waiting = true;
		Answer([this, onPaid, payment = Pay(productId)] {
			waiting = false;
			onPaid(payment);
		});
	};
}
