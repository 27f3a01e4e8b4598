#include "game/data/DataManager.h"
#include "game/data/DataAchievement.h"
#include "game/data/DataChapter.h"
#include "game/data/DataChefRace.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataDailyQuest.h"
#include "game/data/DataDecorate.h"
#include "game/data/DataFailurePack.h"
#include "game/data/DataFashion.h"
#include "game/data/DataFindingTreasure.h"
#include "game/data/DataGoldenTicket.h"
#include "game/data/DataHalloween.h"
#include "game/data/DataHotel.h"
#include "game/data/DataMiniGame.h"
#include "game/data/DataOcean.h"
#include "game/data/DataTeamQuest.h"
#include "game/data/LadderStores.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"

DataManager& DataManager::Get() {
	static DataManager manager;
	return manager;
}

template <class Store> Store& DataManager::Make(const char* key) {
	auto store = std::make_shared<Store>(key);
	synced.push_back(store);
	return *store;
}
DataManager::DataManager()
	: currency(Make<DataCurrency>("cr")), achievement(Make<DataAchievement>("achi")), common(Make<DataCommon>("common")),
	  dailyQuest(Make<DataDailyQuest>("daily_quest")), level(Make<DataItemBase>("lvl")), tutorial(Make<DataItemBase>("tutorial")),
	  starterPack(Make<DataItemBase>("starter_pack")), evtPopup(Make<DataItemBase>("evt_popup")),
	  fashion(Make<DataFashion>("fashion")), worldTour(Make<DataWorldTour>("world_tour")), tulip(Make<DataTulip>("tulip")),
	  chapter(Make<DataChapter>("chapter")), halloween(Make<DataHalloween>("halloween")),
	  minigame(Make<DataMiniGame>("minigame")), goldenTicket(Make<DataGoldenTicket>("gt")),
	  failurePack(Make<DataFailurePack>("flp")), ocean(Make<DataOcean>("ocean")), teamQuest(Make<DataTeamQuest>("team_quest")),
	  findTreasure(Make<DataFindingTreasure>("ft")), chefRace(Make<DataChefRace>("mr")) {}

template <class Store> static std::shared_ptr<Store> FindOrMake(std::map<int, std::shared_ptr<Store>>& stores, int id) {
	auto& store = stores[id];
	if (!store) store = std::make_shared<Store>(id);
	return store;
}
std::shared_ptr<DataHotel> DataManager::GetDataHotel(int id) { return FindOrMake(dictDataHotels, id); }
std::shared_ptr<DataRegion> DataManager::GetDataRegion(int regionId) { return FindOrMake(dictDataRegions, regionId); }
std::shared_ptr<DataDecorate> DataManager::GetDataDeco(int placeId) { return FindOrMake(dictDataDecorates, placeId); }

std::vector<DataItemBase*> DataManager::GetAllSynced() {
	std::vector<DataItemBase*> stores;
	for (auto& store : synced) stores.push_back(store.get());
	for (auto& row : TableManager::Get().tableMap->datas) {
		DataHotel& hotel = *GetDataHotel(row.hotel_id);
		stores.insert(stores.end(), {&hotel, &hotel.upgrade, &hotel.dataLevelStage, GetDataRegion(row.region_id).get()});
	}
	stores.push_back(GetDataDeco(1).get());
	return stores;
}

int DataManager::CountUpgradeMade(int mapId) {
	int count = currency.GetUpgradeCountMap(mapId) + 1;
	currency.SetInt(DataKeyConst::KEY_UPGRADE + std::to_string(mapId), count);
	return count;
}

void DataManager::ReloadAll() {
	DataSyncUtils::Forget();
	for (auto& store : synced) store->LoadAll();
	for (auto& [id, store] : dictDataRegions) store->LoadAll();
	ResetDictDataHotel();
}
void DataManager::ResetDictDataHotel() {
	for (auto& [id, store] : dictDataHotels) store->LoadAll();
	for (auto& [id, store] : dictDataDecorates) store->LoadAll();
}
void DataManager::ResetUpgradeCount(int mapId) { currency.SetInt(DataKeyConst::KEY_UPGRADE + std::to_string(mapId), 0); }
