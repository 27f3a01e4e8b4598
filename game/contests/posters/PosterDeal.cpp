#include "game/contests/posters/PosterDeal.h"
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "game/contests/posters/EventPopupDataManager.h"
#include "game/contests/posters/EventPopupManager.h"
#include "game/data/DataManager.h"
#include "game/net/APIHandler.h"
#include "game/net/ServerClaim.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/ui/TipText.h"
#include "game/ui/UIUtils.h"

static const std::string Claims = "claims", Kind = APIEventPopupClaim::protocol;

// What was paid for outlives the save, like the payment. A claim belongs to it.
static bool IsSold(const PosterDeal& deal) { return !deal.product_id.empty(); }
static std::vector<PosterDeal> Read(bool sold) {
	std::vector<PosterDeal> deals;
	std::string text = sold ? Preferences::GetText(PosterDeal::Sales) : DataManager::Get().evtPopup.GetString(Claims);
	if (!text.empty()) Guarded(nullptr, "posters' deals", [&] { FromJson(text, deals, "posters' deals"); });
	return deals;
}
static std::vector<PosterDeal> ReadOthers(const PosterDeal& deal) {
	auto deals = Read(IsSold(deal));
	std::erase_if(deals, [&](auto& other) { return IsSold(deal) ? other.product_id == deal.product_id : other.id == deal.id; });
	return deals;
}
static void Save(bool sold, const std::vector<PosterDeal>& deals) {
	if (sold)
		Preferences::SetText(PosterDeal::Sales, ToJson(deals));
	else
		DataManager::Get().evtPopup.SetString(Claims, ToJson(deals));
}
static void Note(const PosterDeal& deal) {
	auto deals = ReadOthers(deal);
	deals.push_back(deal);
	Save(IsSold(deal), deals);
}
static void Forget(const PosterDeal& deal) { Save(IsSold(deal), ReadOthers(deal)); }

static AnalyticsData Report(const PosterDeal& deal, const char* changeType) {
	std::string id = std::to_string(deal.id);
	AnalyticsData report = GameAnalytics::PurchaseReport(changeType);
	report["des"] = id;
	report["item_id"] = "event_popup_" + id;
	if (IsSold(deal)) report["detail"] = deal.product_id;
	return report;
}

// ---- for money

static void OnBought(const PosterDeal& deal) {
	Forget(deal);
	if (deal.pack) EventPopupDataManager::SetKeyBuyPackItem(deal.id, deal.pack);
	auto isBought = [&](int pack) { return EventPopupDataManager::IsBuyPackItem(deal.id, pack); };
	if (std::ranges::all_of(deal.packs, isBought)) EventPopupManager::Instance()->Finish(deal.id, deal.key);
	GameAnalytics::TrackEvent("EVENT_POPUP_BUY_IAP", {{"detail", deal.product_id}, {"des", std::to_string(deal.id)}});
}
static Offer OfferOf(const PosterDeal& deal) {
	return {.productId = deal.product_id,
		.code = "EVENT_POPUP",
		.name = "EVENT_POPUP_" + std::to_string(deal.id),
		.price = deal.price,
		.rewards = deal.rewards,
		.report = Report(deal, "EVENT_POPUP_IAP"),
		.onBought = [deal] { OnBought(deal); }};
}
Offer PosterDeal::Sell() const {
	Note(*this);
	return OfferOf(*this);
}
std::vector<Offer> PosterDeal::GetOffers() {
	std::vector<Offer> offers;
	for (auto& deal : Read(true)) offers.push_back(OfferOf(deal));
	return offers;
}

// ---- as a present

// The answer comes first; it may be a problem. What the player gets follows, if there is something.
using Answered = std::function<void(const std::optional<std::string>& problem)>;

static void Send(const PosterDeal& deal, std::function<void()> atLast, Answered answered) {
	ServerClaim claim(Kind, std::to_string(deal.id));
	auto hear = [=](const APIResultBase& result) {
		if (!result.IsSucessRequest()) {
			if (!result.error_code) { // with a code nobody has looked at it
				claim.Drop();
				Forget(deal);
			}
			return answered(result.msg);
		}
		answered(std::nullopt);
		if (!GameUtils::InSceneMap() || !claim.Settle()) return; // the map asks again, and shows it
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
	APIHandler::SendPost(request, hear, [answered](int64_t, const std::string&) { answered(""); });
}
void PosterDeal::Claim(Object& button, std::function<void()> atLast) const {
	Note(*this);
	UIUtils::ShowLoadIndicator();
	Send(*this, std::move(atLast), [button = Ref(&button)](const std::optional<std::string>& problem) {
		UIUtils::HideLoadIndicator();
		if (problem && button) TipText::Create(*button, problem->empty() ? "Posters/no_answer" : *problem);
	});
}
void PosterDeal::ClaimAgain() {
	for (auto& deal : Read(false)) Send(deal, {}, [](auto&) {});
}
