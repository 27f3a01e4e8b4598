/*
 * Lets the player look through the outfits of each tab, buy them with thread or gems, and put them
 * on. OnShow starts from what is worn, and ShowTab builds the list for the chosen tab. A choice
 * goes through OnSelectedFashion, which stores it in viewing and lets Refresh work out the figure,
 * the texts and the buttons. Buying and wearing end in ShowOff, which refreshes again because
 * ownership or what is worn has changed.
 */
#include "game/decorate/outfits/UIFashion.h"
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/decorate/outfits/DataFashion.h"
#include "game/decorate/outfits/FashionManager.h"
#include "game/decorate/outfits/UIFashionCardConvertController.h"
#include "game/map/MapButtons.h"
#include "game/map/tutorial/TutorialGetPosition.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

using Fashion::FashionData;

UIFashion* UIFashion::Open() { return PopupManager::Open<UIFashion>("Prefabs/UI/Fashion/UIFashion"); }

void UIFashion::OnShow() {
	UIPopup::OnShow();
	GameAnalytics::TrackEvent("FashionPopupShow");
	table = TableManager::Get().tableFashion;
	auto& used = dataFashion.GetDataFashionModel().us;
	// Looked up by id; an entry with id 0 counts as not found, and the first of its list takes its
	// place.
	viewing = {table->GetFashionDataWaiter(used.wid), table->GetFashionDataReceptionist(used.rid)};
	for (int tab : {0, 1})
		if (auto& all = tab == 0 ? table->list_waiter : table->list_receptionist; viewing[tab].id == 0 && !all.empty())
			viewing[tab] = all[0]; // the table has lost what is worn
	Get<Tabs>()->onChoose = [this] { ShowTab(); };
	ShowTab();
}
void UIFashion::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuyCard->OnTap([this] { BuyWithCards(); });
	btnBuyGem->OnTap([this] { Track("BuyGemClick"); });
	btnBuyGem->OnBuy([this] {
		// Paid wholly in gems: cards and missing stay 0, so no thread is counted in.
		FashionManager::Buy(Viewed(), {.gems = Viewed().price_gem});
		Bought("BuyGemSuccess");
	});
	btnUse->OnTap([this] {
		AudioManager::PlayButtonAudio();
		FashionManager::Wear(Viewed());
		ShowOff();
	});
}

// ---- what is shown

void UIFashion::ShowTab() {
	listView->DestroyChildren();
	// These point to the items just destroyed, so they go before the new ones are added.
	items.clear();
	for (auto& outfit : Tab() == 0 ? table->list_waiter : table->list_receptionist) {
		auto* item = Templates::Open("prefabs/ui/fashion/FashionItem", *listView)->Get<FashionItem>();
		item->data = outfit;
		item->Get<Button>()->OnTap([this, item] {
			AudioManager::PlayButtonAudio();
			OnSelectedFashion(item->data);
		});
		items.push_back(item);
	}
	if (Tab() == 0 && items.size() > 1) items[1]->object->Add<TutorialGetPosition>()->objectName = "itemTutFocus";
	// Each tab has its own entry in viewing, so switching to the other tab and back keeps the
	// choice.
	OnSelectedFashion(Viewed());
	for (auto& item : items)
		if (item->data.id == Viewed().id) scrollView->BringIntoView(*item->object);
}

void UIFashion::OnSelectedFashion(const FashionData& outfit) {
	viewing[Tab()] = outfit;
	figure->Loop("Idle");
	Refresh();
}
void UIFashion::Refresh() {
	const FashionData& outfit = Viewed();
	for (auto& item : items) item->Refresh(item->data.id == outfit.id);
	bool isOpen = FashionManager::CheckIsUnlockThisFashion(outfit), isWorn = FashionManager::IsWorn(outfit);
	// An open outfit at 50 gems shows the buying buttons until it is owned. One at 0 gems goes
	// straight to btnUse, unless it is worn already.
	bool isSold = isOpen && outfit.price_gem > 0 && !FashionManager::CheckIsOwnThisFashion(outfit);
	figure->drawing = outfit.prefab_name;
	figure->object->alpha = isOpen ? 1 : .5f;
	txtName->Show(FashionManager::GetName(outfit));
	auto show = [](Text& text, const std::string& words) {
		text.text = words;
		text.object->SetActive(!words.empty());
	};
	show(*txtBonus, FashionManager::GetBonusText(outfit));
	show(*txtUnlock, isOpen ? "" : FashionManager::GetUnlockText(outfit));
	buttonsBuy->SetActive(isSold);
	btnBuyCard->object->SetActive(outfit.number_card > 0);
	btnBuyCard->SetPrice({.cards = outfit.number_card});
	btnBuyGem->SetPrice({.gems = outfit.price_gem});
	btnUse->object->SetActive(isOpen && !isSold && !isWorn);
	worn->SetActive(isWorn);
}
void UIFashion::ShowOff() {
	figure->Once("Win", [this] { figure->Loop("Idle"); });
	Refresh();
}

// ---- buying

void UIFashion::Track(const char* what, AnalyticsData report) const {
	// Event names are joined from the tab and the action, as in FashionWaiterBuyGemClick.
	std::string who = Tab() == 0 ? "FashionWaiter" : "FashionReceptionist";
	report["item_id"] = Viewed().id;
	GameAnalytics::TrackEvent(who + what, report);
}
void UIFashion::Bought(const char* what, const AnalyticsData& report) {
	Track(what, report);
	AudioManager::PlayAudio("Open_Small_Gift");
	MapButtons::RefreshAll();
	ShowOff();
}
void UIFashion::BuyWithCards() {
	Track("BuyCardClick");
	// With enough thread the purchase is made here. Otherwise the second popup makes it and calls
	// back, and is_convert tells the two ways apart in the reports.
	auto payment = FashionManager::GetPayment(Viewed());
	if (payment.missing > 0)
		return UIFashionCardConvertController::Open(Viewed(), [wardrobe = Ref(this)] {
			// The wardrobe may be gone by the time the other popup calls back.
			if (wardrobe) wardrobe->Bought("BuyCardSuccess", {{"is_convert", "1"}});
		});
	FashionManager::Buy(Viewed(), payment);
	Bought("BuyCardSuccess", {{"is_convert", "0"}});
}
