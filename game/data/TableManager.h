#pragma once
#include "game/data/TableGlobal.h"

class TableReader;

// What the game knows: every table of content/game_config, or a newer downloaded set. TableManager::Get().tableMap->datas.
// It only names them: who uses a table includes the header that defines it. A table that is kept stays as it is when a later Init
// brings new ones.
class TableManager {
public:
	static TableManager& Get();

	// Reads all tables. A damaged downloaded set gives way to the built-in one; a damaged built-in table throws with its file
	// and field. Then the features that asked for it look at theirs.
	void Init();
	// Features whose tables need a step after every Init register it here; the steps run by their order numbers.
	static void AddHandOff(int order, void (*step)());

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
	Table<struct TableTulipPack> tableTulipPack;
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
	// QuestTables.h
	Table<struct TableDailyBonus> tableDailyBonus;
	Table<struct TableDailyGift> tableDailyGift;
	Table<struct TableAchievement> tableAchievement;
	Table<struct TableSpinWheel> tableSpin;
	Table<struct TableStarGift> tableStarGift;
	Table<struct TableDailyQuest> tableDailyQuest;
	Table<struct TableChapter> tableChapter;
	Table<struct TableHappiness> tableHappiness;
	Table<struct TableDailyHappiness> tableDailyHappiness;
	// MiniGameTables.h
	Table<struct TableMiniGame> tableMiniGame;
	Table<struct TableMiniGameBooster> tableMiniGameBooster;
	Table<struct TableShopMiniGame> tableShopMiniGame;
	// OutfitTables.h
	Table<struct TableFashion> tableFashion;
	// EventTables.h
	Table<struct TableUserAvatar> tableUserAvatar;
	Table<struct TableChat> tableChat;
	Table<struct TableWorldTour> tableWorldTour;
	Table<struct TableEndless> tableEndless;
	Table<struct TableEventTulip> tableEventTulip;
	Table<struct TableHalloween> tableHalloween;
	Table<struct TableGoldenTicket> tableGoldenTicket;
	Table<struct TableOcean> tableOcean;
	Table<struct TableSocial> tableSocial;
	Table<struct TableChefRace> tableChefRace;
	Table<struct TableFindingTreasure> tableFindingTreasure;

private:
	TableManager(); // every table holds its defaults until Init
	void ReadAll(const TableReader& read);
	// Each lies in the .cpp of the tables' header.
	void ReadMapTables(const TableReader& read);
	void ReadShopTables(const TableReader& read);
	void ReadVideoTables(const TableReader& read);
	void ReadQuestTables(const TableReader& read);
	void ReadMiniGameTables(const TableReader& read);
	void ReadOutfitTables(const TableReader& read);
	void ReadEventTables(const TableReader& read);
};
