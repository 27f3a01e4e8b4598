#pragma once
#include "game/data/DataModels.h"
#include "game/data/SavedFields.h"

// One thing to decorate, with a choice of three skins.
struct DecorateModel {
	int id = 0;
	int idx_use = 0;                                        // the skin in use, from 1
	int unlock = 0;                                         // 1 once it was restored
	std::vector<int> buy_item{0, 0, 0}, watch_ads{0, 0, 0}; // for each skin
	FIELDS(id, idx_use, unlock, buy_item, watch_ads)
};

// A place that is decorated stage by stage.
class DataDecorate : public DataModels<DecorateModel> {
public:
	explicit DataDecorate(int placeId) : DataModels("deco_" + std::to_string(placeId)) {}
	SavedInt StageDeco{*this, "stg_deco", 1};
	SavedInt StageReward{*this, "stg_rw", 1}; // whose gifts are being claimed
	SavedInt ClaimIndex{*this, "clm_idx", 0}; // the next gift
	SavedInt Score{*this, "score", 0};

	// For the rooms that don't know the pier's rules: the player has finished it, so there is no paint any more; and the pots that he has
	// won but not seen arrive yet.
	static inline bool isFull = false;
	static inline int newCards = 0;

	DecorateModel GetModel(int id);
	void SaveModel(const DecorateModel& data) { *FindOrAdd(data.id) = data, Save(data.id); }
};
