/*
 * Photographs the chapter quests, the achievements and the daily quests. Scores are written
 * straight to the three data objects, then some rewards are taken, so that finished, half-done and
 * collected entries can stand side by side.
 */
#include "game/player/CurrencyManager.h"
#include "game/quests/achievements/AchievementController.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/achievements/DataAchievement.h"
#include "game/quests/achievements/UIAchievementUnlock.h"
#include "game/quests/chapters/ChapterController.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/chapters/DataChapter.h"
#include "game/quests/chapters/TableChapter.h"
#include "game/quests/today/DailyQuestController.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/quests/today/DataDailyQuest.h"
#include "game/services/CheatManager.h"
#include "tools/pictures/Photographer.h"

static const Pictures quests("quests", 1, 13, [](Photographer& player) {
	// Brings each quest to two thirds of its goal, rounded down: a goal of 10 gives 20 / 3 = 6.
	// The scores for quests 11 and 12 are added on top.
	for (auto& quest : tableChapter->configs[0].list_quest)
		dataChapter.AddScoreForQuest(quest.quest_id, quest.config_count.goal * 2 / 3, true);
	dataChapter.AddScoreForQuest(11, 16, true);
	dataChapter.AddScoreForQuest(12, 55, true);
	ChapterManager::TakeQuest(11);
	player.Show("quests", ChapterController::Open);
	// Fills the whole chapter and takes every quest in it before opening, which leaves the chest.
	// From here on the chapter stays full.
	auto chest = [] {
		CheatManager::Run("btnChapterSetFull");
		for (auto& quest : tableChapter->configs[0].list_quest) ChapterManager::TakeQuest(quest.quest_id);
		ChapterController::Open();
	};
	player.Show("quests-chest", chest);
	player.Show("quests-later", [&] {
		ChapterController::Open();
		player.Wait(.6);
		for (int page = 0; page < 4; ++page) player.Tap("btnNext");
	});
	// Gives scores that rise with the number, from 40 for the first to 320 for the eighth.
	for (int id = 1; id <= 8; ++id) dataAchievement.SetScore(id, 40 * id);
	AchievementManager::TakeStep(1, 0);
	player.Show("achievements", AchievementController::Open);
	dataDailyQuest.SetScore(1, 1500);
	dataDailyQuest.SetScore(2, 3);
	DailyQuestManager::Take(2);
	player.Show("today", DailyQuestController::Open);
	player.Show("achievement-banner", UIAchievementUnlock::ShowNext);
	CurrencyManager::CostGem(5);
	// No popup is opened here: the picture is of what the map shows shortly after five gems were
	// spent.
	player.Take("today-notice", 1.2);
});
