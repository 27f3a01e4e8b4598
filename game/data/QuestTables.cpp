/*
 * Fills the tables of quests, gifts and other recurring rewards from their files, and finds a
 * single quest by its id across the chapters.
 */
#include "game/data/QuestTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"

void TableManager::ReadQuestTables(const TableReader& read) {
	// With a member pointer the file fills that field alone, so unlockAt isn't read from this one.
	read(tableDailyBonus, "table_dailybonus", &TableDailyBonus::configs);
	read(tableDailyGift, "table_daily_gift", &TableDailyGift::configs);
	read(tableAchievement, "table_achievement", &TableAchievement::configs);
	read(tableSpin, "table_spin_wheel");
	read(tableStarGift, "table_star_gift", &TableStarGift::data);
	read(tableDailyQuest, "table_daily_quest");
	read(tableChapter, "table_chapter", &TableChapter::configs);
	read(tableHappiness, "table_happiness", &TableHappiness::configs);
	read(tableDailyHappiness, "table_daily_happiness");
}

// The result points into configs, so don't keep it beyond a change of that list.
const QuestItem* TableChapter::GetQuestConfigById(int questId) const {
	for (auto& chapter : configs)
		if (auto quest = FindRow(chapter.list_quest, [questId](auto& row) { return row.quest_id == questId; })) return quest;
	return nullptr;
}
