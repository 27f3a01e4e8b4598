/*
 * Turns what a poster offers into a purchase or a claimed present. For money, Sell makes an Offer,
 * and Noted makes it again from the note in a payment. For a present, Claim saves the deal and
 * Send asks the server; without an answer the deal stays saved, and ClaimAgain can send it once
 * more. Both ways end in EventPopupManager's Finish, which takes the poster down.
 */
#include "game/contests/posters/PosterDeal.h"
#include "engine/Log.h"
#include "game/base/ReadOrNew.h"
#include "game/contests/posters/EventPopupDataManager.h"
#include "game/contests/posters/EventPopupManager.h"
#include "game/data/DataManager.h"
#include "game/economy/PracticeShop.h"
#include "game/net/APIHandler.h"
#include "game/net/ServerClaim.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/ui/TipText.h"
#include "game/ui/UIUtils.h"

static const std::string Claims = "claims", Sold = "poster", Kind = APIEventPopupClaim::protocol;

static std::vector<PosterDeal> Claimed() {
	return ReadOrNew<std::vector<PosterDeal>>(DataManager::Get().evtPopup.GetString(Claims), "posters' deals");
}
static std::vector<PosterDeal> Others(const PosterDeal& deal) {
	// At most one deal is saved for each poster, because Claim replaces an older one with the same
	// id.
	auto deals = Claimed();
	std::erase_if(deals, [&](auto& other) { return other.id == deal.id; });
	return deals;
}
static void Save(const std::vector<PosterDeal>& deals) { DataManager::Get().evtPopup.SetString(Claims, ToJson(deals)); }
static void Forget(const PosterDeal& deal) { Save(Others(deal)); }

static AnalyticsData Report(const PosterDeal& deal, const char* changeType) {
	std::string id = std::to_string(deal.id);
	AnalyticsData report = GameAnalytics::PurchaseReport(changeType);
	report["des"] = id;
	report["item_id"] = "event_popup_" + id;
	if (!deal.product_id.empty()) report["detail"] = deal.product_id;
	return report;
}

// ---- for money

static void OnBought(const PosterDeal& deal) {
	if (deal.pack) EventPopupDataManager::SetKeyBuyPackItem(deal.id, deal.pack);
	auto isBought = [&](int pack) { return EventPopupDataManager::IsBuyPackItem(deal.id, pack); };
	// The pack just sold is marked above, so it counts here. With packs {1, 2} and 1 sold before,
	// selling 2 finishes the poster. An empty list finishes it with the first purchase.
	if (std::ranges::all_of(deal.packs, isBought)) EventPopupManager::Instance()->Finish(deal.id, deal.key);
	GameAnalytics::TrackEvent("EVENT_POPUP_BUY_IAP", {{"detail", deal.product_id}, {"des", std::to_string(deal.id)}});
}
Offer PosterDeal::Sell() const {
	// onBought and the note carry copies, so they don't depend on this deal still being there when
	// the payment comes through.
	return {.productId = product_id,
		.code = "EVENT_POPUP",
		.name = "EVENT_POPUP_" + std::to_string(id),
		.price = price,
		.rewards = rewards,
		.report = Report(*this, "EVENT_POPUP_IAP"),
		.onBought = [deal = *this] { OnBought(deal); },
		.note = Sold + ToJson(*this)};
}
std::optional<Offer> PosterDeal::Noted(const Payment& payment) {
	std::optional<Offer> offer;
	if (auto note = payment.Noted(Sold))
		Guarded(nullptr, "poster's deal", [&] {
			PosterDeal deal;
			FromJson(*note, deal, "poster's deal");
			offer = deal.Sell();
		});
	return offer;
}

// ---- as a present

// The answer comes first; it may be a problem. What the player gets follows, if there is something.
using Answered = std::function<void(const std::optional<std::string>& problem)>;

static void Send(const PosterDeal& deal, std::function<void()> atLast, Answered answered) {
	ServerClaim claim(Kind, std::to_string(deal.id));
	auto hear = [=](const APIResultBase* result) {
		// Without an answer the deal stays saved, and the empty text makes Claim show its own
		// words for that.
		if (!result) return answered("");
		if (!result->IsSucessRequest()) {
			if (!result->error_code) { // with a code nobody has looked at it
				claim.Drop();
				Forget(deal);
			}
			return answered(result->msg);
		}
		answered(std::nullopt);
		if (!claim.SettlePrize(result)) return;
		Forget(deal);
		UIGameReward::Open({.rewards = deal.rewards, .onClaim = atLast}, Report(deal, "EVENT_POPUP_CLAIM"));
		EventPopupManager::Instance()->Finish(deal.id, deal.key);
		std::string id = std::to_string(deal.id);
		GameAnalytics::TrackEvent("EVENT_POPUP_CLAIM_REWARD", {{"des", id}, {"item_id", "event_popup_" + id}});
	};
	APIEventPopupClaim request;
	request.event_id = std::to_string(deal.id);
	request.reward_code = deal.reward_code;
	request.claim_id = claim.number;
	APIHandler::SendPost(request, hear);
}
void PosterDeal::Claim(Object& button, std::function<void()> atLast) const {
	auto deals = Others(*this);
	deals.push_back(*this);
	// Saved before it is sent, so that ClaimAgain still knows the deal if the game ends before the
	// answer comes.
	Save(deals);
	UIUtils::ShowLoadIndicator();
	Send(*this, std::move(atLast), [button = Ref(&button)](const std::optional<std::string>& problem) {
		UIUtils::HideLoadIndicator();
		// The poster may have been closed while the server was asked, so the tip needs a button
		// that is still there.
		if (problem && button) TipText::Create(*button, problem->empty() ? "Posters/no_answer" : *problem);
	});
}
void PosterDeal::ClaimAgain() {
	// Claimed gives a copy, so Send may rewrite the saved list during this walk. No button waits
	// for these answers, so problems are passed over in silence.
	for (auto& deal : Claimed()) Send(deal, {}, [](auto&) {});
}
