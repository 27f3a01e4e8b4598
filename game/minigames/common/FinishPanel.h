#pragma once
#include "engine/ui/Localised.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/player/GameRewardArrow.h"
#include "game/ui/UIPopup.h"

// The end of a run: how far it led, and the reward of the last stage that it reached. The player has it before he sees it; claiming it only
// sends it to the top bar. Then he can play again, or go back.
class FinishPanel : public UIPopup {
public:
	Ref<Localised> txtScore, txtBestScore, txtReach;
	Ref<GameRewardArrow> rewardArrow;
	Ref<Button> btnClaim, btnReplay, btnQuit;
	FIELDS_OF(UIPopup, txtScore, txtBestScore, txtReach, rewardArrow, btnClaim, btnReplay, btnQuit)

	static void Open(IMiniGame& newGame);

	void SetupButtonsEvent() override;
	void OnClickBtnOutSide() override {}

private:
	void InitUI();
	void ShowScore();
	void OnClickBtnClaim();
	void OnClickBtnReplay();
	Ref<IMiniGame> game;
};
