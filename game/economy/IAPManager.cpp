/*
 * Brings together what features sell, what the shop asks for it and what the player gets.
 * BuyProduct starts a payment, and its answer leads to HandOut, which gives the rewards, reports
 * the purchase and tells the rest of the game. If the popup is gone or the goods can't arrive yet,
 * the payment stays unfinished, and ShowPaidGoods later finds its offer again by product id or
 * note. Both ways meet in HandOut, where PracticeShop::Finish decides whether the goods are still
 * due.
 */
#include "game/economy/IAPManager.h"
#include <iomanip>
#include <sstream>
#include "game/base/InternetManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/PlayerRequests.h"
#include "game/services/Attribution.h"
#include "game/services/CheatManager.h"
#include "game/services/UserSegmentManager.h"
#include "game/services/support/SupportPage.h"
#include "game/ui/UIUtils.h"

// ---- what is sold

static std::vector<std::vector<Offer> (*)()>& Lists() {
	// Made at the first call, so features can add their lists in any order and at any time.
	static std::vector<std::vector<Offer> (*)()> lists;
	return lists;
}
void IAPManager::AddOffers(std::vector<Offer> (*list)()) { Lists().push_back(list); }
// The lists are asked anew at each call, so the offers are as the features describe them now, not
// as they were at the start.
std::vector<Offer> IAPManager::GetOffers() {
	std::vector<Offer> all;
	for (auto list : Lists())
		for (auto& offer : list()) all.push_back(std::move(offer));
	return all;
}
static std::vector<std::optional<Offer> (*)(const Payment&)>& Readers() {
	static std::vector<std::optional<Offer> (*)(const Payment&)> readers;
	return readers;
}
void IAPManager::AddNotedOffers(std::optional<Offer> (*read)(const Payment&)) { Readers().push_back(read); }

// A payment with a note is left to the readers alone, and the first that knows it wins. Falling
// back on the product id could hand out the wrong goods, as the note is there because the id
// doesn't tell them.
static std::optional<Offer> WhatWasPaidFor(const Payment& payment) {
	if (!payment.note.empty()) {
		for (auto read : Readers())
			if (auto offer = read(payment)) return offer;
		return {};
	}
	auto offers = IAPManager::GetOffers();
	// Searches from the back, so that the offer added last wins among those with the same product.
	auto offer = std::ranges::find(offers.rbegin(), offers.rend(), payment.productId, &Offer::productId);
	return offer == offers.rend() ? std::nullopt : std::optional(*offer);
}

void IAPManager::InitProductPrice() {
	std::vector<std::string> ids;
	for (auto& product : TableManager::Get().tableIAP->configs) ids.push_back(product.id);
	AskPrices(ids);
}
// Until the answer has come, a second call asks again; that only writes the same entry twice.
void IAPManager::IntializeNewProduct(const std::string& productId) {
	if (!dictIAPDatas.contains(productId)) AskPrices({productId});
}
// The answer comes in a later frame. Products that the shop doesn't sell are missing from it and
// keep whatever entry they had, and the signal is sent even if no price came.
void IAPManager::AskPrices(const std::vector<std::string>& productIds) {
	PracticeShop::Instance()->AskPrices(productIds, [this](const std::vector<IAPData>& prices) {
		for (auto& data : prices) dictIAPDatas[data.productId] = data;
		onIAPEvent();
	});
}
IAPData IAPManager::GetIAPData(const std::string& productId) const {
	auto found = dictIAPDatas.find(productId);
	return found == dictIAPDatas.end() ? IAPData() : found->second;
}

// ---- reports

static AnalyticsData Describe(const Offer& offer) {
	return {{"product_id", offer.productId}, {"product_code", offer.code}, {"product_name", offer.name}};
}
static void ReportFailure(const Offer& offer, PurchaseFailure why) {
	AnalyticsData report = Describe(offer);
	report["price"] = offer.price;
	report["reason"] = ToName(why);
	GameAnalytics::TrackEvent("BUY_IAP_FAILED", report);
}

namespace {
struct PurchaseLog {
	std::string product_id, product_code;
	float product_price = 0;
	std::string transactionID, product_name;
	FIELDS(product_id, product_code, product_price, transactionID, product_name)
};
}

// The totals are those from before this purchase.
void IAPManager::Report(const Payment& payment, const Offer& offer) const {
	DataCurrency& player = DataManager::Get().currency;
	IAPData data = GetIAPData(offer.productId);
	// With a price of 199 and a fee of 0.3 the share is 0.7, and 1.393 is kept.
	float fee = TableManager::Get().tableStoreTaxes->GetTaxAndFee();
	double share = std::round((1 - fee) * 1e6) / 1e6; // without what only a float's last digits say
	double kept = static_cast<double>(data.localizedPrice) / 100 * share;
	std::string transaction = "practice-" + std::to_string(payment.id);
	Attribution::TrackBuyIAPEvent_AfterTax(kept, data.isoCurrencyCode, offer.productId, transaction);
	std::ostringstream keptText;
	// A stream writes only six digits by default, which would cut large amounts in currencies with
	// small units.
	keptText << std::setprecision(12) << kept;

	AnalyticsData totals = Describe(offer);
	totals["local_price"] = static_cast<int>(data.localizedPrice);
	totals["currency"] = data.isoCurrencyCode;
	totals["total_spent"] = player.TotalMoneySpent;
	totals["total_iap"] = player.TotalBuyIAP;
	// A copy, because the totals may be sent once more below, without the fields that are added
	// here.
	AnalyticsData report = totals;
	report["product_price"] = offer.price;
	report["tax"] = fee;
	report["IsCountryAPI"] = DataLoginUtils::IsGetCountry.Get();
	report["country"] = DataLoginUtils::PlayerCountryCode.Get();
	report["local_price_tracking"] = keptText.str();
	GameAnalytics::TrackEvent("BUY_IAP_SUCCESS", report);

	std::string code;
	// The event name has small letters and no spaces: "STARTER_PACK" is sent as
	// "purchase_starter_pack".
	for (char c : offer.code)
		if (c != ' ') code += static_cast<char>(tolower(static_cast<unsigned char>(c)));
	GameAnalytics::TrackEvent("purchase_" + code);
	if (player.TotalBuyIAP <= 4) {
		totals.erase("product_id");
		GameAnalytics::TrackEvent("TOTAL_IAP_" + std::to_string(player.TotalBuyIAP), totals);
	}

	APILog log;
	log.action = "iap";
	log.action_data = {ToJson(PurchaseLog{offer.productId, offer.code, offer.price, transaction, offer.name})};
	APIHandler::SendPost(log);
}

// ---- buying

static void SayNothingWasBought() {
	UIUtils::ShowMsgBox({.title = "Shop/not_bought",
		.message = "Shop/not_bought_text",
		.yesText = "OK",
		.noText = "Setting/help",
		.chooseNo = [] { SupportPage::Instance()->Open(); }});
}

static bool CanArrive(const Offer& offer) { return !offer.canArrive || offer.canArrive(); }

// The click is reported even for an offer without a product id, which then goes no further. The
// loading indicator stays until one of the two callbacks hides it, so each of them must do that
// first.
void IAPManager::BuyProduct(const Offer& offer, UIPopup& popup, std::function<void()> atLast) {
	if (!InternetManager::HasInternet()) return UIUtils::NoInternetConnection();
	AnalyticsData click = Describe(offer);
	click["price"] = offer.price;
	GameAnalytics::TrackEvent("BUY_IAP_CLICK", click);
	if (offer.productId.empty()) return;
	UIUtils::ShowLoadIndicator();
	GameAnalytics::SetAllUserProperty("LAST_IAP_BUYING", offer.name);

	// Holds a plain reference to the popup, so it may only run while the popup exists; goOn below
	// checks that through its Ref.
	if (!atLast) atLast = [&popup] { popup.OnHideAnimation(); };
	// The offer is copied, since the answer comes after this call has returned and the caller's
	// offer may be gone.
	auto onPaid = [this, offer, popup = Ref(&popup), atLast](const Payment& payment) {
		UIUtils::HideLoadIndicator();
		auto goOn = [popup, atLast] {
			if (popup) atLast();
		};
		// Otherwise nothing is finished here: the payment stays in the shop's book, and the map is
		// asked to hand it out through ShowPaidGoods.
		if (popup && CanArrive(offer))
			HandOut(payment, offer, {.onClaim = goOn});
		else
			MapController::AskAgain(AutoPopup::PaidGoods);
	};
	auto onFailed = [offer](PurchaseFailure why) {
		UIUtils::HideLoadIndicator();
		// Each failure is reported, but only these two bring up a message.
		if (why == PurchaseFailure::UserCancelled || why == PurchaseFailure::ProductUnavailable) SayNothingWasBought();
		ReportFailure(offer, why);
	};
	PracticeShop::Instance()->Buy(offer.productId, offer.note, onPaid, onFailed);
}

// Finish comes first and marks the payment in the save; if it says no, the goods are there already
// and nothing may be given again. The rewards and onBought must follow in this same frame, or a
// save could hold the mark without the goods.
void IAPManager::HandOut(const Payment& payment, const Offer& offer, UIRewardBoxData present) {
	if (!PracticeShop::Finish(payment)) return;
	Deeds::Count();
	bool isShown = !offer.rewards.empty();
	// Kept aside, because present is moved into the reward popup below.
	auto goOn = present.onClaim;
	present.rewards = offer.rewards;
	if (!offer.topBar.empty()) present.customizeTopBar = {.items = offer.topBar};
	if (isShown) UIGameReward::Open(std::move(present), offer.report);
	if (offer.onBought) Guarded(object, "bought offer", offer.onBought);
	// Finish sets hasArrived in the book, not in this copy, so it is still false at the first
	// delivery. It is true when the goods are given again because another save took the place of
	// the one that had them.
	if (!CheatManager::IsEnableCheat() && !payment.hasArrived) // not those of testers, and each once
		Guarded(object, "purchase report", [&] { Report(payment, offer); });
	UserSegmentManager::CountIAPBuy(offer.price);
	Bought();
	MapButtons::RefreshAll();
	// With rewards, their popup carries onClaim. Without them no popup opens, so the next step has
	// to be called here.
	if (!isShown && goOn) goOn();
}

// Hands out at most one payment per call and says whether a present was opened for it.
bool IAPManager::ShowPaidGoods() {
	auto payments = PracticeShop::Unfinished();
	if (payments.empty()) return false;
	if (APIServerManager::IsUndecided()) return false; // they would go with the save that is replaced
	for (auto& payment : payments) {
		auto offer = WhatWasPaidFor(payment);
		if (!offer) { // another version of the game may know it
			Log::Error("Nobody knows what was paid for: " + payment.productId);
			continue;
		}
		// It stays unfinished and is tried again at a later call; the loop goes on, so that it
		// doesn't hold up the payments after it.
		if (!CanArrive(*offer)) continue;
		Instance()->HandOut(payment, *offer, {.headerText1 = "Shop/paid_goods"});
		MapController::AskAgain(AutoPopup::PaidGoods); // there may be more
		// Goods without rewards arrive through onBought alone, so no popup is in the way of the
		// next one.
		return !offer->rewards.empty();
	}
	return false;
}
