#pragma once
#include "game/data/DataItemBase.h"

// The owner of every save store: DataManager::Get().currency.FashionCard += 2. It only names them: who uses a store includes its
// header.
class DataManager {
private:
	std::vector<std::shared_ptr<DataItemBase>> synced; // all below but `download`, in their order

public:
	static DataManager& Get();

	DataItemBase download{"dl"}; // by file key, the version on the device; never synced
	// In the order in which the server gets them.
	class DataCurrency& currency;
	class DataAchievement& achievement;
	class DataCommon& common;
	class DataDailyQuest& dailyQuest;
	DataItemBase& level;
	DataItemBase& tutorial; // by tutorial key, 1 once it's done
	DataItemBase& starterPack;
	DataItemBase& evtPopup;
	class DataFashion& fashion;
	class DataWorldTour& worldTour;
	class DataTulip& tulip;
	class DataChapter& chapter;
	class DataHalloween& halloween;
	class DataMiniGame& minigame;
	class DataGoldenTicket& goldenTicket;
	class DataFailurePack& failurePack;
	class DataOcean& ocean;
	class DataTeamQuest& teamQuest;
	class DataFindingTreasure& findTreasure;
	class DataChefRace& chefRace;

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
