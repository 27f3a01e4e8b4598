/*
 * Registers the set "map" for hotel 1 with level 13 next: the bare map first, then one popup after
 * another. Show closes all popups after its picture, so each popup starts from the map again. What
 * a step changes in the save stays changed, as with the hearts spent halfway. The last two popups
 * need several calls to fill and open, so they are built in lambdas.
 */
#include "game/level/popups/BoostHelper.h"
#include "game/level/popups/BuyBoostController.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/UILanguage.h"
#include "game/map/UISetting.h"
#include "game/map/navi/NaviController.h"
#include "game/player/HeartManager.h"
#include "game/player/RewardBubble.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"
#include "tools/pictures/Photographer.h"

static const Pictures map("map", 1, 13, [](Photographer& player) {
	player.Take("map");
	player.Show("goal", [] { LevelGoalController::Open(10); });
	player.Show("buy-booster", [] { BuyBoostController::Open(BoostType::Genie); });
	player.Show("booster-help", BoostHelper::Open);
	while (HeartManager::GetHeart() > 1) HeartManager::Minus();
	// The loop before this ends only once GetHeart() is 1 or less.
	player.Show("buy-heart", [] { BuyHeartController::Open(); });
	player.Show("settings", UISetting::Open);
	player.Show("language", UILanguage::Open);
	player.Show("message", [] { UIUtils::UnExpectedErrorNotice(); });
	player.Show("coming-soon", [] { PopupManager::OpenPopup("Prefabs/UI/Map/UIComingSoon"); });
	player.Show("hotels", NaviController::Open);
	auto chest = [&] {
		std::vector<GameRewardItem> all;
		// Kinds are tried from 0 upwards until ToName has no name for one, so a new named kind
		// joins the picture by itself, as long as the numbers have no gap.
		for (int kind = 0; !ToName(static_cast<RewardType>(kind)).empty(); ++kind)
			all.push_back({.type = static_cast<RewardType>(kind), .number = 5});
		PopupManager::OpenPopup("prefabs/kit/Rewards")->object->GetBelow<GameRewardArrow>()->SetUIData(all, false);
		player.Wait(1);
		RewardBubble::Show(player.Find("btnChest"), {{.number = 500}, {.type = RewardType::Genie, .number = 1}});
	};
	auto present = [&] {
		UIGameReward::Open({.rewards = {{.type = RewardType::Gem, .number = 20}, {.type = RewardType::Rocket, .number = 2}},
			.from = &player.Find("btnPlay2")});
	};
	// The .7 counts from the moment the bubble is shown, because the lambda has already waited its
	// own second for the popup.
	player.Show("chest", chest, .7);
	player.Show("present", present);
});
