#pragma once
#include "game/level/popups/BoosterController.h"
#include "game/level/popups/HardLevelLook.h"
#include "game/ui/UIPopup.h"

// A level was lost: says why and how far the player came, and lets try again at once, with boosters. Closing leads to the map.
class UIGameLose : public UIPopup {
public:
	Ref<Localised> txtReason;
	Ref<Image> iconCondition, iconGoal, imgProcess;
	Ref<Text> txtGoal;
	Ref<BoosterController> boosterController;
	Ref<HardLevelLook> hardLook;
	Ref<Button> btnPlay;
	FIELDS_OF(UIPopup, txtReason, iconCondition, iconGoal, imgProcess, txtGoal, boosterController, hardLook, btnPlay)

	static UIGameLose* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override {} // too easy to hit

protected:
	virtual void CountLoss() const; // once, when it opens
	const char *retryReport = "RetryGameLose", *closeReport = "LoseClose";

private:
	void ShowReason();
	void OnClickBtnPlay();
};
