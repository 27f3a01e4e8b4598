/*
 * Connects the achievements with the rest of the game: their templates, their table and saved
 * progress, the results of levels, and the map. Scores are fed by the level events and by what
 * ListenToOthers adds, and the map then shows a button and a popup for what they have reached.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/TableManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/quests/achievements/AchievementController.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/achievements/TableAchievement.h"
#include "game/quests/achievements/UIAchievementUnlock.h"

void RegisterAchievements() {
	Templates::Know<AchievementController, AchievementItem, UIAchievementUnlock>();
	TableManager::AddHandOff(31, AchievementManager::DropUnknown);
	DownloadData::steps.Add(134, AchievementManager::CatchUp);
	// Another save may bring other levels and upgrades, so they are credited again.
	GameEventManager::serverDataChosen.Add(134, AchievementManager::CatchUp);
	LevelManager::Won.Add(100, AchievementManager::CountWin);
	LevelManager::Lost.Add(100, AchievementManager::CountLoss);
	// Giving up counts as a loss, or a streak of wins could be saved by leaving the level.
	LevelManager::GivenUp.Add(100, AchievementManager::CountLoss);
	AchievementManager::ListenToOthers();

	// The button is hidden while the table has no rows, and its red dot means that a step can be
	// claimed.
	MapButtons::Add({.name = "btnAchievement",
		.icon = "achievements",
		.side = MapSide::Right,
		.order = 40,
		.onTap = AchievementController::Open,
		.isShown = [] { return !tableAchievement->configs.empty(); },
		.hasRedDot = AchievementManager::HasCompleteItem});
	MapController::AddAutoPopup(AutoPopup::AchievementUnlocked, UIAchievementUnlock::ShowNext);
}
