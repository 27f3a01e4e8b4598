/*
 * Keeps quest scores and claim marks: scoring creates a missing record, while claiming a quest
 * without one does nothing.
 */
#include "game/data/DataChapter.h"

void DataChapter::AddScoreForQuest(int questId, int score, bool forceUpdate) {
	auto quest = FindOrAdd(questId);
	quest->cs = forceUpdate ? score : quest->cs + score;
	Save(questId);
	Changed();
}
void DataChapter::SetClaimQuest(int questId, int icl) {
	auto quest = Find(questId);
	if (!quest) return;
	quest->icl = icl;
	Save(questId);
}
