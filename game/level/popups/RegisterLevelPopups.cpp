#include "engine/Template.h"
#include "game/Features.h"
#include "game/core/PopupManager.h"
#include "game/core/TopBarCounter.h"
#include "game/level/LevelPopups.h"
#include "game/level/popups/BoostHelper.h"
#include "game/level/popups/BuyBoostController.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIGameLose.h"
#include "game/level/popups/UIGameWin.h"

void RegisterLevelPopups() {
	Templates::Know<AnimDoubleRewardHard, BoosterButton, BoosterController, BoostHelper, BuyBoostController, BuyHeartController,
		HardLevelLook, LevelGoalController, UIGameLose, UIGameWin, WinLine>();
	TopBarCounter::SetPlus(TopBarItem::Heart, [] { PopupManager::OpenPopup(LevelPopups::UIBuyHeart); });
}
