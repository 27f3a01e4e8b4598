#pragma once
#include "game/player/PriceButton.h"
#include "game/quests/wheel/SpinItem.h"
#include "game/ui/UIPopup.h"

// The lucky wheel. It shows what the player has won already.
class SpinController : public UIPopup {
public:
	Ref<PriceButton> btnSpin;
	std::vector<Ref<SpinItem>> listRewardUI;
	Ref<Object> wheel, arrow;
	FIELDS_OF(UIPopup, btnSpin, listRewardUI, wheel, arrow)

	static SpinController* Open();

	void OnShow() override;
	void SetupButtonsEvent() override;
	void SetShowCallBack() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override { OnClickBtnClose(); }
	void Frame(float) override;

	void OnClickBtnSpin();

private:
	void SpinTheWheel(int field);
	void ShowReward(int field);
	void ShowPopupNotEnoughCoin();
	bool isSpining = false; // until the reward is collected
};
