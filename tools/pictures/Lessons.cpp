#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/level/GamePlayManager.h"
#include "game/player/GameUtils.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/ui/PopupManager.h"
#include "tools/pictures/Photographer.h"

// All tutorials, as they come.
static const Pictures lessons("lessons", 1, 1, [](Photographer& player) {
	player.Take("title", .1);
	player.Take("loading", 1);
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
	for (auto& tutorial : TableManager::Get().tableTutorialMap->configs)
		if (!tutorial.save_key.starts_with("mcomplete")) DataManager::Get().tutorial.SetInt(tutorial.save_key, 1);
	player.GoToMap(31);
	auto clear = [&] {
		if (player.Sees("UICompletedHotel(Clone)")) return true;
		PopupManager::CloseAllPopups();
		return false;
	};
	player.WaitUntil(clear, 60);
	player.FollowTutorial("next-hotel");
	player.Take("next-hotel", 5);
});
