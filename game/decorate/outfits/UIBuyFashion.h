/*
 * A popup that pairs a PageView with one price and one buy button, both for the outfit on the page
 * shown.
 */
#pragma once
#include "game/data/OutfitTables.h"
#include "game/decorate/outfits/PageView.h"
#include "game/economy/ProductPrice.h"
#include "game/ui/UIPopup.h"

// Outfits for money, a page for each.
class UIBuyFashion : public UIPopup {
public:
	Ref<PageView> pageView;
	Ref<ProductPrice> price;
	Ref<Button> btnBuy, btnNext, btnPrevious;
	FIELDS_OF(UIPopup, pageView, price, btnBuy, btnNext, btnPrevious)

	static UIBuyFashion* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void ShowPages(int first);
	void ShowPrice();
	void Buy();
	void OnBuySuccess(const Fashion::FashionData& outfit);
	// In the order of the pages, so pageView->page is also the index here.
	std::vector<Fashion::FashionData> listFashionData;
};
