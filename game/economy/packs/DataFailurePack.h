#pragma once
#include "game/data/DataModels.h"
#include "game/data/OwnStore.h"

// A timed offer that was made after lost levels.
struct FailurePackModel {
	int id = 0;
	std::string time; // its end, as date text
	int mapId = 0;    // the hotel in which it was made
	FIELDS(id, time, mapId)
};

class DataFailurePack : public DataModels<FailurePackModel> {
public:
	using DataModels::DataModels;
	std::shared_ptr<FailurePackModel> GetModel(int id) { return Find(id); } // none: never offered
	void SaveModel(const FailurePackModel& data) { *FindOrAdd(data.id) = data, Save(data.id); }
};
inline OwnStore<DataFailurePack> dataFailurePack("flp");
