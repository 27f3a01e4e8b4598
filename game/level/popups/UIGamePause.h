#pragma once
#include "game/level/popups/BoosterController.h"
#include "game/ui/UIPopup.h"

// While the level rests: go on, leave it, sound and music, and how to play.
class UIGamePause : public UIPopup {
public:
	Ref<Button> btnContinue, btnQuit, btnHelp;
	Ref<BoosterController> boosterController; // for the rest of the level
	FIELDS_OF(UIPopup, btnContinue, btnQuit, btnHelp, boosterController)

	static UIGamePause* Open();
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override { GoOn("PauseClose"); }
	void OnClickBtnOutSide() override { GoOn("PauseOutSide"); }

private:
	void GoOn(const char* report);
	void OnClickBtnQuit();
};
