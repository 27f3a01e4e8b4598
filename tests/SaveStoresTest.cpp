/*
 * Checks that the game's stores write through to Preferences, come back after a reload, and queue
 * in DataSyncUtils what has to be sent. The stores are global, so each test gets its own folder
 * and reloads them from it before it begins. A change then shows up in two places: as JSON text
 * under the store's key, and as a pending entry that produces its text when asked. The last test
 * turns to the tables that come with the game.
 */
#include <gtest/gtest.h>
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "engine/World.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/contests/race/DataChefRace.h"
#include "game/contests/ticket/DataGoldenTicket.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/decorate/outfits/DataFashion.h"
#include "game/eventbus/EventManager.h"
#include "game/players/TableUserAvatar.h"
#include "game/quests/chapters/DataChapter.h"
#include "game/quests/today/DataDailyQuest.h"
#include "tests/TemporaryFolder.h"

struct SaveStores : testing::Test {
	TemporaryFolder folder;
	World world;
	DataManager& data = DataManager::Get();
	// The order matters: the stores can load from the new folder only once it is open, and the
	// queue and the log are emptied last, so that nothing from loading counts as the test's own.
	void SetUp() override {
		Preferences::Open(folder.path);
		Reload();
		DataSyncUtils::ClearSyncDatas();
		Log::ClearErrors();
	}
	// Runs before the fixture's members are destroyed, so the preferences are closed while their
	// folder still exists.
	void TearDown() override { Preferences::Close(); }
	void Reload() {
		data.ReloadAll();
		data.download.LoadAll();
	}
	// Calls the pending entry, which gives the value as it is now, not as it was when the change
	// was queued.
	std::string Sent(const std::string& category, const std::string& key) {
		auto found = DataSyncUtils::Pending().find(category);
		if (found == DataSyncUtils::Pending().end() || !found->second.ch.contains(key)) return "(nothing)";
		return found->second.ch.at(key)();
	}
};

TEST_F(SaveStores, ValuesSurviveAndAreReported) {
	data.currency.SetGems(120);
	data.currency.SetHotelCoin(1, 3500);
	// The keys come out sorted, although the gems were set first.
	EXPECT_EQ(Preferences::GetText("cr_i"), R"({"c1":3500,"pg":120})");
	EXPECT_EQ(Sent("cr_i", "pg"), "120");
	EXPECT_EQ(data.currency.Rocket, 1); // a default is stored, but not reported
	EXPECT_EQ(Sent("cr_i", "rocket"), "(nothing)");
	EXPECT_EQ(data.currency.TotalMoneySpent, 0); // unlike that of a fraction or a text
	EXPECT_EQ(Sent("cr_f", "total_money_s"), "0.0");
	Preferences::Close();
	Preferences::Open(folder.path);
	Reload();
	EXPECT_EQ(data.currency.Gems(), 120);
	EXPECT_EQ(data.currency.GetInt("rocket"), 1);
	data.currency.FashionCard = INT32_MAX;
	// Adding stops at the largest int instead of overflowing.
	data.currency.FashionCard += 5;
	EXPECT_EQ(data.currency.FashionCard, INT32_MAX);
}

TEST_F(SaveStores, AnUnreadableEntryIsPutAside) {
	// The closing brace is missing. The store starts empty with one error, and the broken text
	// moves to a key of its own, so the next save doesn't destroy it.
	Preferences::SetText("cr_i", R"({"pg":12)");
	Reload();
	EXPECT_EQ(data.currency.Gems(), 0);
	EXPECT_EQ(Log::Errors().size(), 1u);
	data.currency.SetGems(1);
	EXPECT_EQ(Preferences::GetText("cr_i"), R"({"pg":1})");
	EXPECT_EQ(Preferences::GetText("cr_i.unreadable"), R"({"pg":12)");
}

TEST_F(SaveStores, AKeptHotelStoreFollowsAReload) {
	// Fetched once and used across the reload: ReloadAll has to refresh this very store, since
	// others may hold on to it as well.
	auto hotel = data.GetDataHotel(2);
	hotel->StarGift = 3;
	hotel->upgrade.SaveModel(std::make_shared<UpgradeModel>(UpgradeModel{.id = 5, .level = 2}));
	Preferences::SetText("hot_2_i", R"({"star_c":7})"); // as the server's data would be
	Preferences::SetText("hot_2_upgr", R"({"5":{"id":5,"level":4}})");
	data.ReloadAll();
	EXPECT_EQ(hotel->StarGift, 7);
	EXPECT_EQ(hotel->upgrade.GetModel(5)->level, 4);
	hotel->AddLoseTimeByType(3);
	// One loss counts under its type and in the total, and the reloaded stars are written along
	// with them.
	EXPECT_EQ(Preferences::GetText("hot_2_i"), R"({"lst3":1,"ltt":1,"star_c":7})");
}

TEST_F(SaveStores, RecordsAreKeptWholeAndSentOneByOne) {
	auto& upgrade = data.GetDataHotel(3)->upgrade;
	auto model = upgrade.GetModel(8);
	// An unknown id yields a model at level 1, but asking for it doesn't make it count as an
	// upgrade.
	EXPECT_EQ(model->level, 1);
	EXPECT_EQ(upgrade.CountAllUpgrade(), 0);
	model->time_dv = "2026/12/24 18:00:00";
	upgrade.SaveModel(model);
	model->w_ad = 2; // later changes go along
	// Written as a bare list without field names, whereas the reload test above shows that records
	// with names can be read too.
	EXPECT_EQ(Sent("hot_3_upgr", "8"), R"([8,1,"2026/12/24 18:00:00",0,2])");
	EXPECT_EQ(upgrade.ObjectValueToJson(), R"({"8":[8,1,"2026/12/24 18:00:00",0,2]})");

	dataChapter.AddScoreForQuest(7, 5, false);
	dataChapter.AddScoreForQuest(7, 5, false);
	dataChapter.SetClaimQuest(8, 1); // no such quest: nothing
	EXPECT_EQ(Preferences::GetText("chapter"), R"({"7":{"cs":10,"icl":0}})");

	dataDailyQuest.AddScoreTracking(3, 4);
	dataDailyQuest.ClearModel(3);
	dataDailyQuest.ClearModel(4);
	// Only 3 had a record. Clearing 4, which had none, leaves nothing to delete.
	EXPECT_EQ(DataSyncUtils::Pending().at("daily_quest").del, std::vector<std::string>{"3"});

	dataChefRace.SetScore(-1, 10);
	// The same score again doesn't move the record back in the order: it keeps 1, and the counter
	// stays at 2.
	dataChefRace.SetScore(-1, 10);
	EXPECT_EQ(dataChefRace.GetModel(-1).aso, 1);
	EXPECT_EQ(dataChefRace.AddScoreOrder, 2);

	dataFashion.SetOwnReceptionist(4);
	dataFashion.SetOwnWaiter(1); // everybody's
	EXPECT_EQ(Preferences::GetText("fashion"), R"({"ow":[],"or":[4],"us":{"wid":1,"rid":2}})");
	EXPECT_EQ(Sent("fashion", "or"), "[4]");

	dataOcean.SubtractScore(4, 10, false); // nothing to take from
	// Taking 10 from 0 leaves 0, not -10.
	EXPECT_EQ(dataOcean.GetMissionDataById(4).sc, 0);
}

TEST_F(SaveStores, AClearedStoreIsSentWhole) {
	dataGoldenTicket.TotalScores = 5;
	dataGoldenTicket.ClaimFree.Add(2);
	dataGoldenTicket.ClearIntValues();
	EXPECT_EQ(dataGoldenTicket.TotalScores, 0);
	// Clearing marks the category to be sent as a whole, while the claimed list is a store of its
	// own and stays.
	EXPECT_TRUE(DataSyncUtils::IsCategoryForceSet("gt_i"));
	EXPECT_EQ(dataGoldenTicket.ClaimFree.Get(), std::vector<int>{2});
	data.download.SetInt("game_config", 3); // versions on this device are nobody else's business
	EXPECT_FALSE(DataSyncUtils::Pending().contains("dl_i"));
}

TEST_F(SaveStores, TablesComeWithTheGame) {
	TableManager& tables = TableManager::Get();
	auto before = tables.tableGlobal;
	// Asks for a version that isn't there, so Init reports one error and falls back to tables that
	// can be used.
	data.download.SetInt("game_config", DownloadDefine::DefaultVersion + 1); // but nothing was downloaded
	tables.Init();
	EXPECT_EQ(Log::Errors().size(), 1u);
	EXPECT_EQ(tables.tableGlobal->heartInterval, 600);
	EXPECT_EQ(before->heartMax, 5); // whoever keeps an old one may
	EXPECT_EQ(tables.tableGlobal->GetUpgradeExchangeRate(9), tables.tableGlobal->GetUpgradeExchangeRate(1));
	ASSERT_FALSE(tables.tableMap->datas.empty());
	EXPECT_TRUE(tables.tableBooster->GetBoostData(BoostType::Rocket));
	EXPECT_GE(tableUserAvatar->data.size(), 2u);
}
