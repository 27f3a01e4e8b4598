#pragma once
#include "engine/Callback.h"
#include "game/data/DataModels.h"
#include "game/data/OwnStore.h"

// One chapter quest: its score, and 1 once its reward was claimed.
struct QuestData {
	int cs = 0, icl = 0;
	FIELDS(cs, icl)
};

class DataChapter : public DataModels<QuestData> {
public:
	using DataModels::DataModels;
	QuestData GetQuestDataById(int questId) { return Find(questId) ? *Find(questId) : QuestData{}; }
	void AddScoreForQuest(int questId, int score, bool forceUpdate); // forceUpdate: sets it
	void SetClaimQuest(int questId, int icl);                        // a quest without a score isn't made

	Signal<> Changed;
};
inline OwnStore<DataChapter> dataChapter("chapter");
