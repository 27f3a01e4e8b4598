/*
 * Walks through the tutorials and photographs them on the way. The first set follows a new player
 * from the title to the next hotel, in the order in which the lessons come. The second starts
 * later and brings back single lessons by setting their keys to 0, then causes whatever they wait
 * for: a return to the map, a popup or a present.
 */
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/level/GamePlayManager.h"
#include "game/map/navi/NaviController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/quests/chapters/DataChapter.h"
#include "game/quests/wheel/SpinController.h"
#include "game/ui/PopupManager.h"
#include "tools/pictures/Photographer.h"

// All tutorials, as they come.
static const Pictures lessons("lessons", 1, 1, [](Photographer& player) {
	player.Take("title", .1);
	player.Take("loading", 1);
	// The first level is ready for its picture when the tutorial points at something.
	player.WaitFor("UIFocus(Clone)/holes", 60);
	player.Take("first-level");
	player.GoToMap(4);
	player.ClearMap("upgrade");
	player.GoToMap(7);
	player.ClearMap("map-6");
	player.PlayLevel("level-7", 7);
	player.GoToMap(8);
	player.ClearMap("delivery");
	player.GoToMap(10);
	player.ClearMap("map-9");
	player.PlayLevel("level-10", 10);
	DailyBonusManager::Claim();
	player.GoToMap(21);
	player.ClearMap("map-20"); // which leads to the pier, where the first look is his to choose
	UIDecorateController::Instance()->uiChooseItem->OnClickBtnYes();
	player.ClearMap("pier-begins");
	player.GoToMap(21);
	player.ClearMap("map-20-again");
	player.Take("bubble-over-town", 25);
	player.PlayLevel("captain", 21);
	player.Take("captain-later", 20);
	GamePlayManager::ReturnToMap();
	player.WaitUntil(GameUtils::InSceneMap);
	// Marks the map's tutorials as seen, so that they don't get in the way at map 31. Those whose
	// keys start with "mcomplete" are left out, as the next hotel is still to be shown.
	for (auto& tutorial : TableManager::Get().tableTutorialMap->configs)
		if (!tutorial.save_key.starts_with("mcomplete")) DataManager::Get().tutorial.SetInt(tutorial.save_key, 1);
	player.GoToMap(31);
	// Called again and again until it gives true. It looks for the awaited popup before it closes
	// the others, or it would close that one as well.
	auto clear = [&] {
		if (player.Sees("UICompletedHotel(Clone)")) return true;
		PopupManager::CloseAllPopups();
		return false;
	};
	player.WaitUntil(clear, 60);
	player.FollowTutorial("next-hotel");
	player.Take("next-hotel", 5);
});

// 0 makes a tutorial count as unseen. The map checks for it on return, so the keys are set before
// that.
static void LearnAgain(Photographer& player, std::initializer_list<const char*> tutorials) {
	for (auto key : tutorials) DataManager::Get().tutorial.SetInt(key, 0);
	GamePlayManager::ReturnToMap();
	player.Wait(4);
	player.ClearMap("lesson");
}
static const Pictures laterLessons("later-lessons", 2, 8, [](Photographer& player) {
	LearnAgain(player, {"mtut_happiness"});
	LearnAgain(player, {"mtut_spin"});
	LearnAgain(player, {"fashion_unlock"});
	LearnAgain(player, {"minigame_unlock"});
	// The chapter needs some score and the conversion below some cards before their lessons have
	// anything to show.
	dataChapter.AddScoreForQuest(11, 99, true);
	LearnAgain(player, {"chapter_unlock"});
	CurrencyManager::SetBooster(BoostType::CardGenie, 15);
	LearnAgain(player, {"cb_cv"});

	// Those that wait for something to happen.
	auto& seen = DataManager::Get().tutorial;
	// Reset together, before anything happens that could set them off.
	for (auto key : {"lose_heart", "mtut_spin_end", "mtut_spin_cb", "cb_tut", "open_map2"}) seen.SetInt(key, 0);
	// Losing a heart is only claimed here: the check is called directly, without a lost level.
	TutorialMapManager::CheckCustomTut("lose_heart");
	player.FollowTutorial("lesson");
	SpinController::Open();
	player.Wait(1);
	player.FollowTutorial("lesson");
	PopupManager::Find<SpinController>()->OnClickBtnSpin();
	// The present has to be taken before the lesson that comes after the spin can be followed.
	player.TakePresent();
	player.FollowTutorial("lesson");
	PopupManager::CloseAllPopups();
	// Shows a present with a card in it, without one having been earned.
	UIGameReward::Open({.rewards = {{.type = RewardType::CardGenie, .number = 4}, {.type = RewardType::Gem, .number = 5}}});
	player.Wait(3);
	player.FollowTutorial("lesson");
	PopupManager::CloseAllPopups();
	NaviController::Open();
	TutorialMapManager::CheckCustomTut("open_map2");
	player.FollowTutorial("lesson");
});
