/*
 * Searches chapter after chapter for a quest id; null means that none has it.
 */
#include "game/quests/chapters/TableChapter.h"

const QuestItem* TableChapter::GetQuestConfigById(int questId) const {
	for (auto& chapter : configs)
		if (auto quest = FindRow(chapter.list_quest, [questId](auto& row) { return row.quest_id == questId; })) return quest;
	return nullptr;
}
