/*
 * Hands out, stores and totals the upgrade records of one hotel, which are kept by id.
 */
#include "game/data/DataUpgrade.h"

std::string UpgradeModel::ToSyncJson() const {
	return "[" + std::to_string(id) + "," + std::to_string(level) + "," + ToJson(time_dv) + "," + std::to_string(claim_dv) + "," +
		std::to_string(w_ad) + "]";
}

std::shared_ptr<UpgradeModel> DataUpgrade::GetModel(int id) {
	if (auto known = Find(id)) return known;
	return std::make_shared<UpgradeModel>(UpgradeModel{.id = id, .level = 1});
}
void DataUpgrade::SaveModel(std::shared_ptr<UpgradeModel> data) {
	// The record must be in the map first, since Save is given only its id.
	All()[data->id] = data;
	Save(data->id);
}
int DataUpgrade::CountAllUpgrade() {
	int levels = 0;
	// Empty entries are skipped: records at levels 3 and 2 give 5.
	for (auto& [id, model] : All())
		if (model) levels += model->level;
	return levels;
}
