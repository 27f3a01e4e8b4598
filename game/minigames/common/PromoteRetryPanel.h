#pragma once
#include "game/minigames/common/IMiniGame.h"
#include "game/ui/UIPopup.h"

// The board of a helping hand was lost. It can be tried again for nothing, as often as the player likes.
class PromoteRetryPanel : public UIPopup {
public:
	Ref<Button> btnRetry;
	FIELDS_OF(UIPopup, btnRetry)

	static void Open(IMiniGame& newGame);
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override {}

private:
	Ref<IMiniGame> game;
};
