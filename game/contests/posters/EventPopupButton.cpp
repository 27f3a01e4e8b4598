/*
 * Gives the buttons on a poster their behaviour, driven by the poster's data: an action name, a
 * product, a reward and a few texts. Created and Started prepare price and reward, and
 * OnClickBtnAction turns the action name into a purchase, a claim, a link or another popup.
 * ReadDeal gathers what a purchase or claim needs. EventPopupPackItem builds on this for posters
 * with several packs, where each pack can be bought and shown as bought.
 */
#include "game/contests/posters/EventPopupButton.h"
#include "engine/Contains.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/contests/posters/EventPopupController.h"
#include "game/contests/posters/EventPopupManager.h"
#include "game/economy/IAPManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/net/APIServerManager.h"
#include "game/services/support/Browser.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

void EventPopupButton::Created() {
	// The price may not be known when the button starts, so the text is set again on store events.
	IAPManager::onIAPEvent.Add<&EventPopupButton::InitButtonText>(this);
	if (!product_id.empty()) IAPManager::Instance()->IntializeNewProduct(product_id);
}
void EventPopupButton::Started() {
	if (auto* button = object->GetBelow<Button>()) button->OnTap([this] { OnClickBtnAction(); });
	InitButtonText();
	if (reward.text.empty()) return;
	auto* shown = object->GetBelow<GameRewardArrow>();
	// The reward display may lie inside the button's object or beside it, under the same parent.
	if (!shown) shown = object->Parent()->GetBelow<GameRewardArrow>();
	if (shown) shown->SetUIData(GameUtils::GetRewardFromServer(reward.text), false);
}
void EventPopupButton::InitButtonText() {
	// Only the placeholder is replaced by a price. The test reads the stored text and not the one
	// on screen, so it still holds after the first replacement.
	if (button_text != "[IAP_PRICE]" || product_id.empty()) return;
	auto* button = object->GetBelow<Button>();
	if (auto* text = button ? button->object->GetBelow<Text>() : nullptr)
		text->text = IAPManager::Instance()->GetIAPData(product_id).GetPrice();
}

std::optional<PosterDeal> EventPopupButton::ReadDeal() const {
	// Expects an open poster; both click handlers check for one before they call this.
	const EventPopupData& poster = PopupManager::Find<EventPopupController>()->Data();
	PosterDeal deal{.id = poster.id,
		.product_id = product_id,
		.price = price,
		.reward_code = reward_code,
		.rewards = GameUtils::GetRewardFromServer(reward.text),
		.key = poster.params.set_key_action_success};
	// A deal without a single readable reward is refused, so nobody pays for nothing.
	if (!deal.rewards.empty()) return deal;
	Log::Error("A poster sells or gives nothing that the game knows: " + std::to_string(poster.id));
	return std::nullopt;
}

// Those that need to be told nothing.
const std::vector<std::string>& EventPopupButton::PopupsToOpen() {
	// A poster can open only the popups named here; OnClickBtnAction refuses another name and
	// closes the poster.
	static const std::vector<std::string> popups{"Prefabs/UI/Map/UISetting", "Prefabs/UI/Map/UILanguage",
		"Prefabs/UI/Map/UIGiftCode", "Prefabs/UI/Map/UINavi", "Prefabs/UI/Map/UIBackPack", "Prefabs/UI/Map/UIChapter",
		"Prefabs/UI/Map/UIAchievement", "Prefabs/UI/Map/UIDailyQuest", "Prefabs/UI/Upgrade/UIUpgrade",
		"Prefabs/UI/Fashion/UIFashion"};
	return popups;
}

void EventPopupButton::OnClickBtnAction() {
	auto* poster = PopupManager::Find<EventPopupController>();
	if (!poster) return;
	// The claim calls this later, when the poster may be gone; the Ref makes that call do nothing.
	auto close = [poster = Ref(poster)] {
		if (poster) poster->OnHideAnimation();
	};
	auto refuse = [&](const std::string& what) {
		Log::Error("A poster wants something unknown: " + what);
		close();
	};
	using enum EVENT_POPUP_BUTTON_ACTION;
	// The action arrives as text and is looked up among the enum's names. An unknown one is logged
	// and closes the poster, so the button doesn't seem dead.
	auto known = EnumNumber(NamesOf(NONE), action);
	if (!known) return refuse(action);
	switch (static_cast<EVENT_POPUP_BUTTON_ACTION>(*known)) {
	case NONE: return;
	case CLOSE_POPUP: return close();
	case BUY_IAP: {
		// With no product or no readable reward there is nothing to buy, and the poster just
		// closes.
		auto deal = product_id.empty() ? std::nullopt : ReadDeal();
		return deal ? IAPManager::Instance()->BuyProduct(deal->Sell(), *poster) : close();
	}
	case CLAIM_REWARD: {
		if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
		auto deal = ReadDeal();
		if (!deal) return close();
		deal->product_id.clear(); // it is a present
		return deal->Claim(*object, close);
	}
	case OPEN_SHOP: close(); return ShopController::Open();
	case OPEN_SHOP_SALE_PACK: close(); return ShopController::OpenGemPacks();
	case OPEN_URL:
		if (!web_url.empty()) Browser::Open(web_url);
		return close();
	case CALL_BACK:
		// Empty callback data is sent as an empty JSON object.
		EventPopupManager::Instance()->SendEventPopupCallBack(
			poster->Data().id, callback_data.text.empty() ? "{}" : callback_data.text);
		return close();
	case OPEN_POPUP:
		if (popup.empty()) return;
		if (!Contains(PopupsToOpen(), popup)) return refuse(popup);
		// What was to follow the poster is taken off before it closes. It then runs when the new
		// popup hides, and not while that one is opening.
		auto next = std::exchange(poster->hideCallBack, {});
		close();
		if (auto* opened = PopupManager::OpenPopup(popup)) opened->hideCallBack = std::move(next);
		return;
	}
	// Each case above returns, so only a known name without a case of its own gets here.
	refuse(action);
}

// ---- one of several

static std::vector<EventPopupPackItem*> PacksOf(EventPopupController& poster) {
	std::vector<EventPopupPackItem*> packs;
	poster.object->EachBelow<EventPopupPackItem>([&](auto& pack) { packs.push_back(&pack); });
	return packs;
}

void EventPopupPackItem::Started() {
	// The base sets up the tap, price and reward; the pack then adds its bought state.
	EventPopupButton::Started();
	UpdateUi();
}
void EventPopupPackItem::UpdateUi() {
	auto* poster = PopupManager::Find<EventPopupController>();
	// Without an open poster the pack counts as not bought.
	bool isBought = poster && EventPopupDataManager::IsBuyPackItem(poster->Data().id, pack_id);
	availableRoot->SetActive(!isBought);
	purchasedRoot->SetActive(isBought);
}

void EventPopupPackItem::OnClickBtnAction() {
	auto* poster = PopupManager::Find<EventPopupController>();
	if (!poster || product_id.empty()) return;
	auto deal = ReadDeal();
	if (!deal) return poster->OnHideAnimation();
	deal->pack = pack_id;
	// The deal names all packs of the poster, not just the bought one.
	for (auto* pack : PacksOf(*poster)) deal->packs.push_back(pack->pack_id);
	IAPManager::Instance()->BuyProduct(deal->Sell(), *poster, [poster] {
		// One purchase can change what the other packs show, so all are redrawn; the poster closes
		// once it counts as done.
		for (auto* pack : PacksOf(*poster)) pack->UpdateUi();
		if (EventPopupDataManager::IsDone(poster->Data().id)) poster->OnHideAnimation();
	});
}
