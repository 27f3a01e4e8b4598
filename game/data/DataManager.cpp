/*
 * Hands out the save stores and reloads them together. Stores with a fixed key register in one
 * map, while those of hotels, regions and decorated places are made by id on first request and
 * then kept. Syncing and reloading walk through both kinds, so a store outside them is neither
 * sent as a whole nor refreshed.
 */
#include "game/data/DataManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataDecorate.h"
#include "game/data/DataHotel.h"
#include "game/data/MapTables.h"
#include "game/data/OwnStore.h"
#include "game/data/TableManager.h"

DataManager& DataManager::Get() {
	static DataManager manager;
	return manager;
}

// By key, so their order is the same in each build.
static std::map<std::string, DataItemBase*>& Synced() {
	static std::map<std::string, DataItemBase*> stores;
	return stores;
}
// Doesn't go through Get(), so it can run while the manager is still being constructed. The first
// store under a key stays; emplace ignores a later one.
void DataManager::Add(DataItemBase& store) { Synced().emplace(store.GetObjectKey(), &store); }

template <class Store> Store& DataManager::Make(const char* key) {
	auto store = std::make_shared<OwnStore<Store>>(key);
	// Keeps the store alive for the reference that the constructor binds. `shared` is declared
	// before those references and is therefore ready by then.
	shared.push_back(store);
	return *store;
}
DataManager::DataManager()
	: currency(Make<DataCurrency>("cr")), common(Make<DataCommon>("common")), level(Make<DataItemBase>("lvl")),
	  tutorial(Make<DataItemBase>("tutorial")), starterPack(Make<DataItemBase>("starter_pack")),
	  evtPopup(Make<DataItemBase>("evt_popup")) {}

template <class Store> static std::shared_ptr<Store> FindOrMake(std::map<int, std::shared_ptr<Store>>& stores, int id) {
	// A new id first yields an empty pointer, which is filled in place; later calls return the
	// same object.
	auto& store = stores[id];
	if (!store) store = std::make_shared<Store>(id);
	return store;
}
std::shared_ptr<DataHotel> DataManager::GetDataHotel(int id) { return FindOrMake(dictDataHotels, id); }
std::shared_ptr<DataRegion> DataManager::GetDataRegion(int regionId) { return FindOrMake(dictDataRegions, regionId); }
std::shared_ptr<DataDecorate> DataManager::GetDataDeco(int placeId) { return FindOrMake(dictDataDecorates, placeId); }

std::vector<DataItemBase*> DataManager::GetAllSynced() {
	std::vector<DataItemBase*> stores;
	for (auto& [key, store] : Synced()) stores.push_back(store);
	for (auto& row : TableManager::Get().tableMap->datas) {
		// Asking for the store also makes it, so hotels not visited in this session are included.
		// A region with several hotels is listed once for each.
		DataHotel& hotel = *GetDataHotel(row.hotel_id);
		stores.insert(stores.end(), {&hotel, &hotel.upgrade, &hotel.dataLevelStage, GetDataRegion(row.region_id).get()});
	}
	stores.push_back(GetDataDeco(1).get());
	return stores;
}

int DataManager::CountUpgradeMade(int mapId) {
	int count = currency.GetUpgradeCountMap(mapId) + 1;
	// With 4 stored, 5 is written and returned.
	currency.SetInt(DataKeyConst::KEY_UPGRADE + std::to_string(mapId), count);
	return count;
}

void DataManager::ReloadAll() {
	// Changes queued from the old entries are dropped first, or they would be sent on top of the
	// new save.
	DataSyncUtils::Forget();
	for (auto& [key, store] : Synced()) store->LoadAll();
	for (auto& [id, store] : dictDataRegions) store->LoadAll();
	ResetDictDataHotel();
}
// LoadAll without arguments reads from the save; a hotel's nested stores follow by its own
// override.
void DataManager::ResetDictDataHotel() {
	for (auto& [id, store] : dictDataHotels) store->LoadAll();
	for (auto& [id, store] : dictDataDecorates) store->LoadAll();
}
void DataManager::ResetUpgradeCount(int mapId) { currency.SetInt(DataKeyConst::KEY_UPGRADE + std::to_string(mapId), 0); }
