/*
 * Writes a quest's score or claim mark and saves that quest; listeners of Changed hear of scores,
 * not of claims.
 */
#include "game/quests/chapters/DataChapter.h"
#include "game/data/SavedFields.h"

void DataChapter::AddScoreForQuest(int questId, int score, bool forceUpdate) {
	auto quest = FindOrAdd(questId);
	quest->cs = forceUpdate ? score : Sum(quest->cs, score);
	Save(questId);
	Changed();
}
void DataChapter::SetClaimQuest(int questId, int icl) {
	auto quest = Find(questId);
	if (!quest) return;
	quest->icl = icl;
	Save(questId);
}
