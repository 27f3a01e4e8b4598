/*
 * Connects the popups of a level with the rest of the game, and has to run before they are used.
 * It makes their component types known, adds the heart to the things that can be missed, and hooks
 * into level reset and quitting. It also puts a purchase behind the plus of each heart counter.
 */
#include "engine/Template.h"
#include "game/base/GameManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/BoostHelper.h"
#include "game/level/popups/BuyBoostController.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/GameHelpItem.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/level/popups/UIGameLose.h"
#include "game/level/popups/UIGamePause.h"
#include "game/level/popups/UIGameWin.h"
#include "game/level/popups/UIGoal.h"
#include "game/level/popups/UIHelp.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/level/popups/UISecondChance.h"
#include "game/player/HeartManager.h"
#include "game/ui/UIUtils.h"

// Both functions look the hearts up by kind when they are called, so they go by the state of that
// moment.
static void SellHearts(TopBarItem kind) {
	auto offer = [kind] {
		const Hearts& hearts = *Hearts::Of(kind);
		// Plain hearts are offered even when full, and then the tap gets this tip instead of the
		// shop.
		if (hearts.IsFull()) return UIUtils::ShowTipPopup({.message = "BuyHeart/full"});
		BuyHeartController::Open(hearts);
	};
	auto isOffered = [kind] {
		const Hearts* hearts = Hearts::Of(kind);
		// The other kinds lose their plus when full or unlimited; a kind without hearts has none
		// at all.
		return hearts && (kind == TopBarItem::Heart || (!hearts->IsUnLimit() && !hearts->IsFull()));
	};
	TopBarCounter::SetPlus(kind, offer, isOffered);
}

void RegisterLevelPopups() {
	Templates::Know<AnimDoubleRewardHard, BoosterButton, BoosterController, BoostHelper, BuyBoostController, BuyHeartController,
		GameHelpItem, HardLevelLook, LevelGoalController, UIEventMissOut, UIGameLose, UIGamePause, UIGameWin, UIGoal, UIHelp,
		UILoseHeart, UISecondChance, WinLine>();
	// Lets the receptionist come once more in the next level.
	GamePlayManager::onResetLevel.Add<&UIEventMissOut::Forget>();
	// Unlimited hearts can't be lost, so there is no suitcase. Otherwise the empty text gives one
	// with the icon alone.
	UIEventMissOut::Add({.order = 2, .button = "btnHeart", .icon = "heart", .term = "infor_missout_heart", .atStake = [] {
							 return HeartManager::IsUnLimit() ? std::nullopt : std::optional(std::string());
						 }});
	GameManager::quitting.Add(10, UILoseHeart::Pay);
	for (auto kind : {TopBarItem::Heart, TopBarItem::HeartWT, TopBarItem::HeartTulip}) SellHearts(kind);
}
