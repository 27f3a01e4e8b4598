/*
 * Saves how far the achievements have come, with one record for an id. Reading an unknown id
 * leaves the save as it is; the setters add the record if needed and save it at once.
 */
#pragma once
#include "game/data/DataModels.h"
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// How far one achievement has come.
struct AchievementModel {
	int id = 0, score = 0;
	// Counted from 1, so it is also the number of claimed steps; 0 means none.
	int cls = 0; // the step whose reward was last claimed
	int rcm = 0; // the recommended stage
	FIELDS(id, score, cls, rcm)
};

class DataAchievement : public DataModels<AchievementModel> {
public:
	using DataModels::DataModels;
	// A copy: changing it doesn't change the save.
	AchievementModel GetModel(int id) { return Find(id) ? *Find(id) : AchievementModel{.id = id}; }
	void AddScore(int id, int score) { SetScore(id, Sum(GetModel(id).score, score)); }
	void SetScore(int id, int score) { FindOrAdd(id)->score = score, Save(id); }
	void SetRecomentStage(int id, int stage) { FindOrAdd(id)->rcm = stage, Save(id); }
	void SetClaimStep(int id, int step) { FindOrAdd(id)->cls = step, Save(id); }
};
inline OwnStore<DataAchievement> dataAchievement("achi");
