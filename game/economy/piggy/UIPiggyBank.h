#pragma once
#include "engine/ui/Image.h"
#include "game/economy/ProductPrice.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

// The piggy bank: what is in it, and its price.
class UIPiggyBank : public UIPopup {
public:
	Ref<Image> imgPiggy, imgProgress;
	Ref<Text> txtQuantity, txtQuantityProgress, txtGemAddNormal, txtGemAddHard;
	Ref<Text> progress1, progress2, progress3; // below the bar: nothing, enough, full
	Ref<Object> imgLineProgress;               // where there is enough
	std::vector<Ref<Object>> lights;           // every other one is on
	Ref<Countdown> countdown;
	Ref<ProductPrice> price, btnBuyDis; // the latter until there is enough
	Ref<Button> btnBuy, btnInfor;
	Ref<UIPiggyBankInfor> uiPiggyBankInfor;
	FIELDS_OF(UIPopup, imgPiggy, imgProgress, txtQuantity, txtQuantityProgress, txtGemAddNormal, txtGemAddHard, progress1,
		progress2, progress3, imgLineProgress, lights, countdown, price, btnBuyDis, btnBuy, btnInfor, uiPiggyBankInfor)

	static UIPiggyBank* Open();
	static std::string GetPicture(); // it shows how full it is
	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void UpdateUi();
	void OnClickBtnBuy();
	void OnClickBtnBuyDis();
};
