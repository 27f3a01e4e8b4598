#include "game/data/DataManager.h"

DataManager& DataManager::Get() {
	static DataManager manager;
	return manager;
}

template <class Store> static std::shared_ptr<Store> FindOrMake(std::map<int, std::shared_ptr<Store>>& stores, int id) {
	auto& store = stores[id];
	if (!store) store = std::make_shared<Store>(id);
	return store;
}
std::shared_ptr<DataHotel> DataManager::GetDataHotel(int id) { return FindOrMake(dictDataHotels, id); }
std::shared_ptr<DataRegion> DataManager::GetDataRegion(int regionId) { return FindOrMake(dictDataRegions, regionId); }
std::shared_ptr<DataDecorate> DataManager::GetDataDeco(int placeId) { return FindOrMake(dictDataDecorates, placeId); }

int DataManager::CountUpgradeMade(int mapId) {
	int count = currency.GetUpgradeCountMap(mapId) + 1;
	currency.SetInt(DataKeyConst::KEY_UPGRADE + std::to_string(mapId), count);
	return count;
}

void DataManager::ReloadAll() {
	for (DataItemBase* store : listDataItem) store->LoadAll();
	for (auto& [id, store] : dictDataRegions) store->LoadAll();
	ResetDictDataHotel();
}
void DataManager::ResetDictDataHotel() {
	for (auto& [id, store] : dictDataHotels) store->LoadAll();
	for (auto& [id, store] : dictDataDecorates) store->LoadAll();
}
