#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/ScrollView.h"
#include "game/economy/backpack/UIBackPackItem.h"
#include "game/ui/UIPopup.h"

// The backpack: a list of what is in it, what the chosen thing is good for, and a button that turns cards into helpers.
class UIBackPack : public UIPopup {
public:
	Ref<ScrollView> scrollRect;
	Ref<Image> imgItemDetail;
	Ref<Localised> txtItemName, txtDest, txtQuantity;

	Ref<Object> convertRoot;
	Ref<Image> imgItemConvert, imgItemConvertTo;
	Ref<Text> txtNumConvert;
	Ref<Button> btnConvert;

	Ref<Object> convertDoneAnim, rootConvertDone; // what became of the cards
	Ref<Image> imgConvertDone;
	Ref<Text> txtNumConvertDone;
	Ref<Button> btnCloseConvertAnim;
	FIELDS_OF(UIPopup, scrollRect, imgItemDetail, txtItemName, txtDest, txtQuantity, convertRoot, imgItemConvert,
		imgItemConvertTo, txtNumConvert, btnConvert, convertDoneAnim, rootConvertDone, imgConvertDone, txtNumConvertDone,
		btnCloseConvertAnim)

	static inline RewardType rewardTypeTut = RewardType::CardDoubleIncome; // the cards that the tutorial points at
	static UIBackPack* Open();
	void AutoSelectItem(RewardType type); // a tutorial finds it as "card_boost_convert"

	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void OnClickButton(UIBackPackItem& item);
	void ShowDetail();
	void Convert();
	void ShowAnimConvertDone(int helpers);
	void OnCloseConvertAnim();
	std::vector<Ref<UIBackPackItem>> listItem;
	RewardType chosen{};
};
