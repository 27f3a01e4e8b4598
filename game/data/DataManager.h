#pragma once
#include "game/data/DataItemBase.h"

// Knows every save store, and owns those that many features use: DataManager::Get().currency.FashionCard += 2. It only names them: who uses
// one includes its header. A feature's own store lies with the feature: OwnStore.
class DataManager {
private:
	std::vector<std::shared_ptr<DataItemBase>> shared; // all below but `download`

public:
	static DataManager& Get();
	static void Add(DataItemBase& store); // for OwnStore

	DataItemBase download{"dl"}; // by file key, the version on the device; never synced
	class DataCurrency& currency;
	class DataCommon& common;
	DataItemBase& level;
	DataItemBase& tutorial; // by tutorial key, 1 once it's done
	DataItemBase& starterPack;
	DataItemBase& evtPopup;

	// Made on first request. Whoever keeps one sees what a reload brings.
	std::shared_ptr<class DataHotel> GetDataHotel(int id);
	std::shared_ptr<class DataRegion> GetDataRegion(int regionId);
	std::shared_ptr<class DataDecorate> GetDataDeco(int placeId);

	// Whatever the server keeps a copy of: all but `download`, with those of every hotel, region and decorated place.
	std::vector<DataItemBase*> GetAllSynced();

	int CountUpgradeMade(int mapId); // one more; returns the new count
	void ResetUpgradeCount(int mapId);

	// After somebody wrote the save's entries anew: every store reads them again.
	void ReloadAll();
	void ResetDictDataHotel(); // only the hotels and decorations

private:
	DataManager();
	template <class Store> Store& Make(const char* key);

	std::map<int, std::shared_ptr<DataHotel>> dictDataHotels;
	std::map<int, std::shared_ptr<DataRegion>> dictDataRegions;
	std::map<int, std::shared_ptr<DataDecorate>> dictDataDecorates;
};
