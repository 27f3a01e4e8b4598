#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"

struct DailyGiftData;

// A day of the daily gift.
class DailyGiftItem : public Component {
public:
	Ref<Text> txtReward, txtDay;
	Ref<Object> hightLight, imgReceived;
	Ref<Image> imgIcon, imgBG;
	FIELDS_OF(Component, txtReward, txtDay, hightLight, imgReceived, imgIcon, imgBG)

	void Init(const DailyGiftData& data);
	void OnHightLight();
	void OnReceived();
};

// The second calendar, as far as it goes: it shows its days, and its buttons give nothing.
class DailyGiftController : public UIPopup {
public:
	std::vector<Ref<DailyGiftItem>> days; // all seven
	Ref<Button> btnClaim, btnClaimX2;
	FIELDS_OF(UIPopup, days, btnClaim, btnClaimX2)

	void OnShow() override;
	void SetupButtonsEvent() override;
};
