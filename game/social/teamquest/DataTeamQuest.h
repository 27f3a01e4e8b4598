#pragma once
#include "game/data/DataModels.h"
#include "game/data/OwnStore.h"
#include "game/data/SavedFields.h"

// The player's progress on a team quest that the team doesn't have yet.
struct TeamQuestModel {
	int id = 0, sc = 0;
	FIELDS(id, sc)
};

class DataTeamQuest : public DataModels<TeamQuestModel> {
public:
	using DataModels::DataModels;
	SavedInt TeamQuestIntro{*this, "intro", 0};

	TeamQuestModel GetModelById(int id) { return Find(id) ? *Find(id) : TeamQuestModel{.id = id}; }
	void AddScore(int questId, int score, bool forceSet) {
		auto quest = FindOrAdd(questId);
		quest->sc = forceSet ? score : quest->sc + score;
		Save(questId);
	}
};
inline OwnStore<DataTeamQuest> dataTeamQuest("team_quest");
