#pragma once
#include "game/data/EventTables.h"
#include "game/data/MapTables.h"
#include "game/data/QuestTables.h"
#include "game/data/ShopTables.h"
#include "game/data/TableGlobal.h"

// What the game knows: every table of content/game_config, or a newer downloaded set. TableManager::Get().tableMap->datas.
// A table that is kept stays as it is when a later Init brings new ones.
class TableManager {
public:
	static TableManager& Get();

	// Reads all tables. A damaged downloaded set gives way to the built-in one; a damaged built-in table throws with its file
	// and field. Then the features that asked for it look at theirs.
	void Init();
	// Features whose tables need a step after every Init register it here; the steps run by their order numbers.
	static void AddHandOff(int order, void (*step)());

	template <class T> using Table = std::shared_ptr<T>;
	Table<TableBundleUI> tableBundleUi;
	Table<TableBundleItem> tableBundleItem;
	Table<TableIAPItem> tableIAPItem;
	Table<TableIAP> tableIAP;
	Table<TableAudio> tableAudio;
	Table<TableBooster> tableBooster;
	Table<TableGlobal> tableGlobal;
	Table<TableMap> tableMap;
	Table<TableIAPSmall> tableIAPSmall;
	Table<TableSecondChance> tableSecondChance;
	Table<TableReplay> tableReplay;
	Table<TableBundleGamePlay> tableBundleGamePlay;
	Table<TableDailyBonus> tableDailyBonus;
	Table<TableDailyGift> tableDailyGift;
	Table<TableAchievement> tableAchievement;
	Table<TableTutorialMap> tableTutorialMap;
	Table<TableStarterPack> tableStarterPack, tableStarterPackSuper, tableStarterPackMega;
	Table<TableStarterPackConfig> tableStarterPackConfig;
	Table<TableEasterDay> tableEasterDay;
	Table<TableLanguage> tableLanguage;
	Table<TableSpinWheel> tableSpin;
	Table<TableEventTracking> tableEventTracking;
	Table<TableWatchAds> tableWatchAds;
	Table<TableStarGift> tableStarGift;
	Table<TableUserAvatar> tableUserAvatar;
	Table<TableDailyQuest> tableDailyQuest;
	Table<TablePiggyBank> tablePiggyBank;
	Table<TableUpdateVersion> tableUpdate;
	Table<TableBeginnerPack> tableBeginnerPack;
	Table<TableVipPack> tableVipPack;
	Table<TableFashion> tableFashion;
	Table<TableChat> tableChat;
	Table<TableBundleDecorate> tableBundleDeco;
	Table<TableWorldTour> tableWorldTour;
	Table<TableEndless> tableEndless;
	Table<TableBubbleAds> tableBubbleAds;
	Table<TableEventTulip> tableEventTulip;
	Table<TableTulipPack> tableTulipPack;
	Table<TableChapter> tableChapter;
	Table<TableHalloween> tableHalloween;
	Table<TableMiniGame> tableMiniGame;
	Table<TableMiniGameBooster> tableMiniGameBooster;
	Table<TableShopMiniGame> tableShopMiniGame;
	Table<TableHappiness> tableHappiness;
	Table<TableGoldenTicket> tableGoldenTicket;
	Table<TableStarterPackFailure> tableFailurePack;
	Table<TableOcean> tableOcean;
	Table<TableFirstPurchase> tableFirstPurchase;
	Table<TableSocial> tableSocial;
	Table<TableNoAds> tableNoAds;
	Table<TableDailyHappiness> tableDailyHappiness;
	Table<TableStoreTaxes> tableStoreTaxes;
	Table<TableChefRace> tableChefRace;
	Table<TableTopLTV> tableTopLTV;
	Table<TableFindingTreasure> tableFindingTreasure;
	Table<TableCountry> tableCountry;

private:
	TableManager(); // every table holds its defaults until Init
	enum class Source { None, Downloaded, BuiltIn };
	void LoadAll(Source source);
	void MakeSound();
};
