#pragma once
#include "game/minigames/common/IMiniGame.h"
#include "game/ui/UIPopup.h"

// While a mini-game rests: go on, or end the run.
class PausePanel : public UIPopup {
public:
	Ref<Button> btnContinue, btnQuit;
	FIELDS_OF(UIPopup, btnContinue, btnQuit)

	static void Open(IMiniGame& newGame);
	void SetupButtonsEvent() override;

private:
	Ref<IMiniGame> game;
};
