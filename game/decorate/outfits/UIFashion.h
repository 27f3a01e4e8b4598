#pragma once
#include "engine/ui/ScrollView.h"
#include "game/base/GameAnalytics.h"
#include "game/decorate/outfits/FashionItem.h"
#include "game/player/PriceButton.h"
#include "game/ui/Tabs.h"
#include "game/ui/UIPopup.h"

// The wardrobe, on the whole screen: one of the staff tries on what the player looks at. Below lies all that there is for him, or for her.
class UIFashion : public UIPopup {
public:
	Ref<ScrollView> scrollView;
	Ref<Object> listView;
	Ref<Skeleton> figure;
	Ref<Localised> txtName;
	Ref<Text> txtBonus, txtUnlock;
	Ref<Object> worn, buttonsBuy;
	Ref<PriceButton> btnBuyCard, btnBuyGem;
	Ref<Button> btnUse;
	FIELDS_OF(
		UIPopup, scrollView, listView, figure, txtName, txtBonus, txtUnlock, worn, buttonsBuy, btnBuyCard, btnBuyGem, btnUse)

	static UIFashion* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;

	void OnSelectedFashion(const Fashion::FashionData& outfit);
	std::vector<Ref<FashionItem>> items; // of the open tab

private:
	int Tab() const { return Get<Tabs>()->chosen; } // his, or hers
	const Fashion::FashionData& Viewed() const { return viewing[Tab()]; }
	void ShowTab();
	void Refresh();
	void ShowOff();
	void Track(const char* what, AnalyticsData report = {}) const;
	void BuyWithCards();
	void Bought(const char* what, const AnalyticsData& report = {});

	std::shared_ptr<TableFashion> table;         // a newer one may arrive meanwhile
	std::array<Fashion::FashionData, 2> viewing; // by tab
};
