#pragma once
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"
#include "game/base/GameRewardItem.h"
#include "game/ui/UIPopup.h"

// The pier is finished: what is left of the paint becomes coins, once. The player has them when it opens.
class UIDecorateConvert : public UIPopup {
public:
	Ref<Button> btnConvert;
	Ref<Text> txtCard, txtCoin;
	Ref<Icon> imgCoin;
	FIELDS_OF(UIPopup, btnConvert, txtCard, txtCoin, imgCoin)

	static bool OpenIfDue();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnOutSide() override {}

private:
	GameRewardItem coins;
};
