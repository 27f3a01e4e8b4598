#pragma once
#include "game/data/DataModels.h"

// How far one machine, dish or room of a hotel has come, and its running delivery.
struct UpgradeModel {
	int id = 0;
	int level = 0;
	std::string time_dv; // when the next level is delivered, as date text; empty: none is on its way
	int claim_dv = 0;    // 1 once the delivered level was claimed
	int w_ad = 0;        // ads watched to shorten the delivery
	FIELDS(id, level, time_dv, claim_dv, w_ad)

	std::string ToSyncJson() const; // the server keeps a list of the five
};

// The upgrades of one hotel.
class DataUpgrade : public DataModels<UpgradeModel> {
public:
	using DataModels::DataModels;
	std::shared_ptr<UpgradeModel> GetModel(int id); // one that was never saved has level 1, and isn't stored
	void SaveModel(std::shared_ptr<UpgradeModel> data);
	int CountAllUpgrade(); // the levels of all, together
};
