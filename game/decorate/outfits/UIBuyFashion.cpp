/*
 * Sells outfits for money. ShowPages rebuilds the list and its pages together, and the GoTo at its
 * end calls onTurn, which brings the price and the arrows up to date. A successful purchase
 * rebuilds them again, or closes the popup when nothing is left to offer.
 */
#include "game/decorate/outfits/UIBuyFashion.h"
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/decorate/outfits/BuyFashionItem.h"
#include "game/decorate/outfits/FashionManager.h"
#include "game/economy/IAPManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UIBuyFashion* UIBuyFashion::Open() {
	if (FashionManager::FindListRecommendFashion().empty()) return nullptr;
	return PopupManager::Open<UIBuyFashion>("Prefabs/UI/Fashion/UIBuyFashion");
}

void UIBuyFashion::OnShow() {
	UIPopup::OnShow();
	// Set before ShowPages, whose GoTo would otherwise leave the price and the arrows as they
	// were.
	pageView->onTurn = [this] { ShowPrice(); };
	ShowPages(0);
}
void UIBuyFashion::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	auto turn = [this](int way) {
		return [this, way] {
			AudioManager::PlayButtonAudio();
			pageView->GoTo(pageView->page + way);
		};
	};
	btnNext->OnTap(turn(1));
	btnPrevious->OnTap(turn(-1));
	btnBuy->OnTap([this] { Buy(); });
}

void UIBuyFashion::ShowPages(int first) {
	Object& pages = *pageView->pages;
	pages.DestroyChildren();
	listFashionData = FashionManager::FindListRecommendFashion();
	for (auto& outfit : listFashionData)
		Templates::Open("prefabs/ui/fashion/BuyFashionItem", pages)->Get<BuyFashionItem>()->Init(outfit);
	// GoTo measures the width of the view, so the layout has to be settled first.
	Screen::Get().LayoutNow();
	pageView->GoTo(first, 0);
}
// The list must not be empty, as the page is used as an index; Open and OnBuySuccess check that
// beforehand.
void UIBuyFashion::ShowPrice() {
	int page = pageView->page, last = static_cast<int>(listFashionData.size()) - 1;
	btnPrevious->object->SetActive(page > 0);
	btnNext->object->SetActive(page < last);
	price->Show(listFashionData[page].product_id, listFashionData[page].product_sale);
}

void UIBuyFashion::Buy() {
	// A copy, since OnBuySuccess still needs the outfit after ShowPages has refilled the list.
	auto outfit = listFashionData[pageView->page];
	IAPManager::Instance()->BuyProduct(FashionManager::MakeOffer(outfit), *this, [this, outfit] { OnBuySuccess(outfit); });
}
void UIBuyFashion::OnBuySuccess(const Fashion::FashionData& outfit) {
	GameAnalytics::TrackEvent("FashionBuyIAP",
		{{"item_id", outfit.id}, {"char_type", FashionManager::IsWaiters(outfit) ? "MainChar" : "Reception"},
			{"product_id", outfit.product_id}, {"product_price", std::to_string(outfit.product_price)}});
	if (FashionManager::FindListRecommendFashion().empty()) return OnHideAnimation();
	int page = pageView->page, left = static_cast<int>(listFashionData.size()) - 1;
	ShowPages(page >= left - 1 ? page - 1 : page);
}
