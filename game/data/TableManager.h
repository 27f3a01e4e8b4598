#pragma once
#include <functional>
#include "game/data/TableGlobal.h"

class TableReader;

// What the game knows: every table of content/game_config, or a newer downloaded set. TableManager::Get().tableMap->datas.
// Of those that many features use it only names the classes: who uses one includes the header that defines it. A feature's own table lies
// with the feature: OwnTable. A table that is kept stays as it is when a later Init brings new ones.
class TableManager {
public:
	static TableManager& Get();

	// Reads all tables. A damaged downloaded set gives way to the built-in one; a damaged built-in table throws with its file
	// and field. Then the features that asked for it look at theirs.
	void Init();
	// Features whose tables need a step after every Init register it here; the steps run by their order numbers.
	static void AddHandOff(int order, void (*step)());
	static void Add(std::function<void(const TableReader&)> readTable); // for OwnTable

	template <class T> using Table = std::shared_ptr<T>;
	Table<TableGlobal> tableGlobal;
	// MapTables.h
	Table<struct TableBundleUI> tableBundleUi;
	Table<struct TableAudio> tableAudio;
	Table<struct TableMap> tableMap;
	Table<struct TableSecondChance> tableSecondChance;
	Table<struct TableReplay> tableReplay;
	Table<struct TableBundleGamePlay> tableBundleGamePlay;
	Table<struct TableTutorialMap> tableTutorialMap;
	Table<struct TableLanguage> tableLanguage;
	Table<struct TableBundleDecorate> tableBundleDeco;
	// ShopTables.h
	Table<struct TableBundleItem> tableBundleItem;
	Table<struct TableIAPItem> tableIAPItem;
	Table<struct TableIAP> tableIAP;
	Table<struct TableBooster> tableBooster;
	Table<struct TableIAPSmall> tableIAPSmall;
	Table<struct TableStarterPack> tableStarterPack, tableStarterPackSuper, tableStarterPackMega;
	Table<struct TableStarterPackConfig> tableStarterPackConfig;
	Table<struct TableEasterDay> tableEasterDay;
	Table<struct TablePiggyBank> tablePiggyBank;
	Table<struct TableBeginnerPack> tableBeginnerPack;
	Table<struct TableVipPack> tableVipPack;
	Table<struct TableStarterPackFailure> tableFailurePack;
	Table<struct TableFirstPurchase> tableFirstPurchase;
	Table<struct TableNoAds> tableNoAds;
	Table<struct TableStoreTaxes> tableStoreTaxes;
	Table<struct TableTopLTV> tableTopLTV;
	Table<struct TableCountry> tableCountry;
	Table<struct TableAds> tableAds; // AdsConfig.h
	// VideoTables.h
	Table<struct TableEventTracking> tableEventTracking;
	Table<struct TableWatchAds> tableWatchAds;
	Table<struct TableUpdateVersion> tableUpdate;
	Table<struct TableBubbleAds> tableBubbleAds;
	// OutfitTables.h
	Table<struct TableFashion> tableFashion;

private:
	TableManager(); // every table holds its defaults until Init
	void ReadAll(const TableReader& read);
	// Each lies in the .cpp of the tables' header.
	void ReadMapTables(const TableReader& read);
	void ReadShopTables(const TableReader& read);
	void ReadVideoTables(const TableReader& read);
	void ReadOutfitTables(const TableReader& read);
};
