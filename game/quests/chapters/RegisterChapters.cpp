/*
 * Connects the chapters to the rest of the game and adds two cheats for testers. RegisterChapters
 * hands functions to the tables, the download steps, the choice of a save, the end of a level, the
 * map and its tutorial, which call them later. A level given up counts as a loss.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/quests/chapters/ChapterController.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/chapters/DataChapter.h"
#include "game/quests/chapters/TableChapter.h"
#include "game/services/CheatManager.h"

static bool ShowTutorial() {
	// Without the second half the tutorial could start for a quest while the chapter itself waits
	// to be claimed.
	bool hasQuest =
		ChapterManager::HasUnclaimedQuest() && !ChapterManager::CanClaimChapter(ChapterManager::GetCurrentChapterConfigIndex());
	return ChapterManager::IsChapterUnlocked() && hasQuest && TutorialMapManager::CheckCustomTut("chapter_unlock");
}

// The mark lives in the save, so this hook runs CatchUp once for a save, and a different save that
// is chosen later is judged by its own mark.
static void CreditChosenSave() {
	auto& isCredited = DataManager::Get().common.AddQuestScoreForOldUser;
	if (isCredited) return;
	ChapterManager::CatchUp();
	isCredited = 1;
}

// ---- for testers

static bool SetFull(CheatInput&) {
	auto& chapters = tableChapter->configs;
	// Without chapters there is no row for the index below to name.
	if (chapters.empty()) return false;
	for (auto& quest : chapters[static_cast<size_t>(ChapterManager::GetCurrentChapterConfigIndex())].list_quest)
		dataChapter.AddScoreForQuest(quest.quest_id, quest.config_count.goal, true);
	return true;
}
static bool SetScore(CheatInput& input) {
	auto quest = input.Number("inputQuestId"), score = input.Number("inputQuestScore");
	// The id has to be in the table, because AddScoreForQuest makes an entry for an id it doesn't
	// know.
	if (!quest || !score || !tableChapter->GetQuestConfigById(*quest)) return false;
	dataChapter.AddScoreForQuest(*quest, *score, true);
	return true;
}

void RegisterChapters() {
	Templates::Know<ChapterController>();
	TableManager::AddHandOff(30, ChapterManager::DropUnknown);
	DownloadData::steps.Add(135, ChapterManager::CatchUp);
	GameEventManager::serverDataChosen.Add(135, CreditChosenSave);
	LevelManager::Won.Add(110, ChapterManager::CountWin);
	LevelManager::Lost.Add(110, ChapterManager::CountLoss);
	LevelManager::GivenUp.Add(110, ChapterManager::CountLoss);
	ChapterManager::ListenToOthers();

	MapButtons::Add({.name = "btnChapter",
		.icon = "chapters",
		.side = MapSide::Right,
		.order = 12,
		.onTap = ChapterController::Open,
		.tapReport = "ClickBtnChapter",
		.isShown = ChapterManager::IsChapterUnlocked,
		.hasRedDot = ChapterManager::HasUnclaimedQuest});
	MapController::AddAutoPopup(AutoPopup::ChapterTutorial, ShowTutorial);
	TutorialMapManager::AddAction("open_chapter", ChapterController::Open);
	TutorialMapManager::AddAction("claim_first_quest", [] {
		// The tutorial may get here with the popup closed, and then nothing is claimed.
		if (auto* popup = PopupManager::Find<ChapterController>()) popup->OnClickFirstCompletedQuest();
	});
	CheatManager::Add({.order = 50, .name = "btnChapterSetFull", .run = SetFull});
	CheatManager::Add(
		{.order = 51, .name = "btnChapterSetQuestScore", .fields = {"inputQuestId", "inputQuestScore"}, .run = SetScore});
}
