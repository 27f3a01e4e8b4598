#pragma once
#include "game/data/DataModels.h"
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// One daily quest. The last one of the day, 99, counts the claimed others.
struct DailyQuestData {
	int id = 0;
	int score = 0;         // toward the goal
	int scoreTracking = 0; // for reports; goes on when the score doesn't
	int claim = 0;
	FIELDS(id, score, scoreTracking, claim)
};

class DataDailyQuest : public DataModels<DailyQuestData> {
public:
	using DataModels::DataModels;
	DailyQuestData GetModel(int id) { return Find(id) ? *Find(id) : DailyQuestData{.id = id}; }
	void AddScore(int taskId, int score) { SetScore(taskId, Sum(GetModel(taskId).score, score)); }
	void AddScoreTracking(int taskId, int score) {
		auto quest = FindOrAdd(taskId);
		quest->scoreTracking = Sum(quest->scoreTracking, score);
		Save(taskId);
	}
	void SetScore(int taskId, int score) { FindOrAdd(taskId)->score = score, Save(taskId); }
	void SetClaim(int taskId) { FindOrAdd(taskId)->claim = 1, Save(taskId); }
	void ClearModel(int taskId) { Delete(taskId); } // when a new day begins
};
inline OwnStore<DataDailyQuest> dataDailyQuest("daily_quest");
