#include <filesystem>
#include <gtest/gtest.h>
#include "engine/App.h"
#include "engine/Files.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/DataSyncUtils.h"
#include "game/level/GamePlayManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/ChooseDataModel.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SocialPlatformManager.h"
#include "game/net/UISignIn.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

// Somebody who plays on two devices. The other one is a few plain requests.
struct AccountTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;

	void ArriveAt(int hotel, int level) {
		player.WaitForMap(hotel, level);
		player.PlayUntil(APIServerManager::IsLoggedIn);
	}
	static bool IsConnected() {
		return APIServerManager::IsLoggedIn() && DataLoginUtils::SyncLoginType.Get() == static_cast<int>(LOGIN_TYPE::ACCOUNT);
	}
	void Connect() { // a new account, one tap
		UISignIn::Open();
		player.Wait(0.6);
		player.Tap("btnConnect");
		player.PlayUntil(IsConnected);
	}
	Json LoginElsewhere(const Account& account) {
		Json body{{"device_id", "Androidother"}, {"username", account.id}, {"fullname", account.name}, {"login_type", 1},
			{"user_id", 0}, {"access_token", account.access_token}};
		return server.Ask("auth/user_login_by_cloud_username", body.dump())["data"];
	}
	Json ServerSave(const std::string& token) { return server.Ask("player/get_client_data", "{}", token)["data"]; }
	// The other device changes this, and the next change of this one is refused.
	void PlayElsewhere(const std::string& changes) {
		std::string token = LoginElsewhere(SocialPlatformManager::Known().at(0))["token"];
		server.Ask("player/merge_client_data", changes, token);
		CurrencyManager::AddGem(1);
		player.PlayUntil([&] { return player.Sees("btnYes"); });
		player.Wait(0.6);
	}
	void GoOnHere() {
		player.Tap("btnYes");
		WaitForChoice();
	}
	void WaitForChoice() {
		player.PlayUntil([&] { return player.Sees("UIChooseData(Clone)"); });
		player.Wait(0.6);
	}
	void LetItBeSent() {
		player.PlayUntil([] { return !DataSyncUtils::IsNeedSync() && !DataLoginUtils::SyncForceLastDeviceId.Get(); });
		player.Wait(4);
		player.PlayUntil([] { return !DataSyncUtils::IsNeedSync(); });
	}
};

TEST_F(AccountTest, AnEveningWithTwoDevices) {
	ArriveAt(1, 5);
	CurrencyManager::SetGem(100);
	Connect();
	EXPECT_EQ(CurrencyManager::GetGem(), 150); // the present for it
	PopupManager::CloseAllPopups();
	Account account = SocialPlatformManager::Known().at(0);
	LetItBeSent();

	EXPECT_EQ(LoginElsewhere(account)["player_data"]["cr_i"]["pg"], 150);
	PlayElsewhere(R"({"cr_i": {"ch": {"lv1": 9, "pg": 70}}})");
	GoOnHere();
	EXPECT_EQ(player.Read("localData/txtGem"), "151");
	EXPECT_EQ(player.Read("serverData/txtLevel"), "9");

	player.Tap("localData/btnChoose"); // the one that is behind
	player.Wait(0.3);
	EXPECT_FALSE(player.Find("btnConfirm").Get<Button>()->usable);
	player.Tap("btnCloseConfirm");
	player.Tap("serverData/btnChoose");
	player.PlayUntil([] { return CurrencyManager::GetGem() == 70 && GameUtils::InSceneMap(); });
	EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 9);
	EXPECT_TRUE(Files::Read(App::DataFolder() + "save.db.before-1").has_value());
	player.Wait(2);
	PopupManager::CloseAllPopups();

	// Log out: a new game. And back with one tap.
	CurrencyManager::SetGem(71);
	APIServerManager::Instance()->DoLogOut();
	player.PlayUntil([] { return DataManager::Get().currency.GetLevelMap(1) == 0; });
	EXPECT_EQ(DataLoginUtils::AccountCode.Get(), "");
	player.PlayUntil(APIServerManager::IsLoggedIn);
	EXPECT_FALSE(IsConnected());
	APIServerManager::Instance()->LoginAccount(SocialPlatformManager::Known().at(0));
	player.PlayUntil([] { return CurrencyManager::GetGem() == 71 && GameUtils::InSceneMap(); });
	EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 9);
	EXPECT_TRUE(IsConnected());
}

TEST_F(AccountTest, ABadAnswerTouchesNoSave) {
	ArriveAt(1, 5);
	CurrencyManager::SetGem(100);
	LetItBeSent();
	// The server claims to be ahead, and then sends this.
	for (const char* save : {"{}", "[]", R"({"cr_i": {}})", R"({"cr_i": 5})", R"({"cr_i": {"pg": 5}, "achi": "?"})", "null"}) {
		SCOPED_TRACE(save);
		server.Plan("auth/user_login_by_device_id",
			R"({"answer": {"success": 1, "data": {"user_id": 1001, "token": ")" + DataLoginUtils::SyncToken.Get() +
				R"(", "last_time_sync": "x", "player_data": {"cr_i": {"lv1": 20, "u1": 1}}}}})");
		server.Plan("player/get_client_data", std::string(R"({"answer": {"success": 1, "data": )") + save + "}}");
		player.Restart();
		player.PlayUntil(GameUtils::InSceneMap);
		player.Wait(5);
		EXPECT_EQ(CurrencyManager::GetGem(), 100);
		EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 4);
	}
}

// The save that is ahead doesn't arrive at once, and the player plays on.
TEST_F(AccountTest, TwoSavesAreNeverMixed) {
	ArriveAt(1, 5);
	LetItBeSent();
	std::string token = DataLoginUtils::SyncToken.Get();
	server.Ask("player/merge_client_data", R"({"cr_i": {"ch": {"lv1": 9, "pg": 700}}})", token);
	server.Plan("player/get_client_data", R"({"drop": "request"})");
	player.Restart();
	player.PlayUntil([] { return GameUtils::InSceneMap() && APIServerManager::IsLoggedIn(); });
	CurrencyManager::SetGem(3);
	player.PlayUntil([] { return DataManager::Get().currency.GetLevelMap(1) == 9; });
	EXPECT_EQ(CurrencyManager::GetGem(), 700);
	LetItBeSent();
	EXPECT_EQ(ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["pg"], 700);
}

TEST_F(AccountTest, WithoutRoomForACopyNoSaveIsReplaced) {
	ArriveAt(1, 5);
	Connect();
	PopupManager::CloseAllPopups();
	LetItBeSent();
	std::string inTheWay = App::DataFolder() + "save.db.before-new";
	std::filesystem::create_directory(inTheWay);
	PlayElsewhere(R"({"cr_i": {"ch": {"lv1": 9, "pg": 700}}})");
	player.Tap("btnNo"); // log out
	player.Wait(1);
	player.Tap("btnYes");
	player.Wait(1);
	GoOnHere(); // he is asked again
	player.Tap("serverData/btnChoose");
	player.PlayUntil([&] { return !player.Sees("UIChooseData(Clone)"); });
	WaitForChoice(); // and again
	EXPECT_EQ(CurrencyManager::GetGem(), 51);
	EXPECT_EQ(ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["pg"], 700);

	std::filesystem::remove(inTheWay);
	player.Tap("serverData/btnChoose");
	player.PlayUntil([] { return CurrencyManager::GetGem() == 700; });
}

TEST_F(AccountTest, ALevelWaitsForTheChoiceOnly) {
	ArriveAt(1, 5);
	Connect();
	PopupManager::CloseAllPopups();
	LetItBeSent();
	auto& level = *GamePlayManager::Instance();
	GamePlayManager::LoadToGameplay(5);
	player.WaitFor("btnPause");
	player.Wait(6);
	PlayElsewhere(R"({"cr_i": {"ch": {"pg": 7}}})");
	EXPECT_TRUE(level.IsPause());
	server.Plan("auth/user_login_by_cloud_username", R"({"drop": "request"})");
	player.Tap("btnYes");
	player.PlayUntil([&] { return !level.IsPause(); }); // there is nothing to choose yet
	player.Wait(0.3);
	player.Tap("btnPause");
	WaitForChoice();
	player.Tap("localData/btnChoose");
	player.Wait(1);
	EXPECT_TRUE(level.IsPause()); // as the player left it
	player.Tap("btnContinue");
	EXPECT_FALSE(level.IsPause());
}

// Only three have a button: those with a game must not make room for others.
TEST_F(AccountTest, OneThatWasNeverConnectedIsNotOffered) {
	ArriveAt(1, 5);
	server.Plan("auth/user_login_by_cloud_username", R"({"drop": "request"})");
	UISignIn::Open();
	player.Wait(0.6);
	player.Tap("btnConnect");
	player.PlayUntil([&] { return player.Sees("UIMsgBox(Clone)"); });
	EXPECT_TRUE(SocialPlatformManager::Known().empty());
}

TEST_F(AccountTest, EveryStoreComesBackAsItWas) {
	ArriveAt(2, 3);
	Connect();
	PopupManager::CloseAllPopups();
	int number = 0;
	for (auto store : DataManager::Get().GetAllSynced()) {
		store->SetInt("test", ++number);
		store->SetFloat("test", static_cast<float>(++number));
		store->SetString("test", "ü\"" + std::to_string(++number));
	}
	DataManager::Get().GetDataHotel(1)->upgrade.SaveModel(
		std::make_shared<UpgradeModel>(UpgradeModel{.id = 3, .level = 2, .time_dv = "2026/12/23 18:00:00", .claim_dv = 1}));
	auto values = [] {
		std::map<std::string, nlohmann::json> all; // in whatever order
		for (auto& [category, text] : DataSyncUtils::GetAllPlayerDataDict())
			if (auto value = nlohmann::json::parse(text.text); !value.empty()) all[category] = value;
		return all;
	};
	auto before = values();
	LetItBeSent();
	Json save = ServerSave(DataLoginUtils::SyncToken.Get());
	ASSERT_TRUE(DataSyncUtils::DeleteAllKeyWithIgnore());
	EXPECT_LT(values().size(), before.size());
	ASSERT_TRUE(DataSyncUtils::SaveData({save.dump()}, DataSyncUtils::Others::Go));
	auto after = values();
	EXPECT_EQ(after.size(), before.size());
	for (auto& [category, value] : before) EXPECT_EQ(after[category], value) << category;
}

TEST_F(AccountTest, TheFurthestHotelDecides) {
	player.WaitForMap(2, 3);
	CurrencyManager::SetGem(50);
	std::string upgrades = std::to_string(DataManager::Get().currency.GetUpgradeCountMap(2));
	struct {
		std::string save;
		DATA_SELECTION ahead;
	} cases[] = {
		{"", DATA_SELECTION::NONE},
		{"{}", DATA_SELECTION::NONE},
		{R"({"cr_i": {"u1": 1, "lv1": 99, "pg": 999}})", DATA_SELECTION::CLIENT},
		{R"({"cr_i": {"u1": 1, "u2": 1, "u3": 1}})", DATA_SELECTION::SERVER},
		{R"({"cr_i": {"u1": 1, "u2": 1, "lv2": 3}})", DATA_SELECTION::SERVER},
		{R"({"cr_i": {"u1": 1, "u2": 1, "lv2": 2, "up2": 99}})", DATA_SELECTION::SERVER},
	};
	for (auto& c : cases) EXPECT_EQ(ChooseData::GetDataSelection({c.save}), c.ahead) << c.save;
}
