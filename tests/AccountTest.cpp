/*
 * Plays the real game against a test server to check that a save survives what happens to it
 * between devices: conflicts, lost answers, kills, log outs and purchases. ScriptedPlayer taps and
 * lets time pass, while requests sent straight to the server stand for another device. In the
 * server's JSON, `cr_i` holds numbers such as the gems (`pg`) and the level of hotel 1 (`lv1`); a
 * merge puts its changes under `ch`. A test usually brings both sides to a known state with
 * LetItBeSent, makes them differ, and then reads both again.
 */
#include <filesystem>
#include <gtest/gtest.h>
#include <iostream>
#include <unistd.h>
#include "engine/App.h"
#include "engine/Files.h"
#include "game/base/GamePreviousState.h"
#include "game/base/InternetManager.h"
#include "game/collections/treasure/DataFindingTreasure.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/DataSyncUtils.h"
#include "game/data/MapTables.h"
#include "game/data/OutfitTables.h"
#include "game/data/TableManager.h"
#include "game/decorate/outfits/FashionManager.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/economy/PracticeShop.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ServerEvents.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/UpgradeSteps.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/minigames/DataMiniGame.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/ChooseDataModel.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/PlayerRequests.h"
#include "game/net/SocialPlatformManager.h"
#include "game/net/UISignIn.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/services/UserSegmentManager.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeShop.h"
#include "game/videos/UIFreeCoin.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"
#include "tests/WithFilms.h"

// What the game and its server say on the terminal.
struct Terminal {
	std::FILE* said = std::tmpfile();
	// Keeps the real stderr for the destructor. The descriptor itself is redirected, so a child
	// process that inherits it is recorded too, not just this program's streams.
	int before = dup(STDERR_FILENO);
	Terminal() { dup2(fileno(said), STDERR_FILENO); }
	~Terminal() {
		// Restored before printing, or the text would go back into the file.
		dup2(before, STDERR_FILENO);
		std::cerr << Read();
	}
	std::string Read() const {
		// The writers share this file's offset. Moving it to the end is harmless, since that is
		// where they go on writing, and pread doesn't move it when it reads from the start.
		std::string text(static_cast<size_t>(lseek(fileno(said), 0, SEEK_END)), ' ');
		return text.substr(0, static_cast<size_t>(pread(fileno(said), text.data(), text.size(), 0)));
	}
};

// Sees another save take the place of this one, in the middle of it.
struct Witness : Component {
	std::function<void()> onTakeover;
	void Hear(ServerChooseDataPopupEvent) { onTakeover(); }
	// Subscribes when the component is created, while `onTakeover` is set after Add has returned.
	// The event must not come in between, since an empty function would throw.
	void Created() override { EventManager::Subscribe<&Witness::Hear>(this); }
};

// Somebody who plays on two devices. The other one is a few plain requests.
struct AccountTest : testing::Test {
	// First of the members: it records before player and server begin, and prints after both have
	// been destroyed.
	Terminal terminal;
	ScriptedPlayer player;
	TestServer server;

	// The level is the one to be played next: after ArriveAt(1, 5) the tests read 4 from
	// GetLevelMap(1).
	void ArriveAt(int hotel, int level) {
		player.WaitForMap(hotel, level);
		player.PlayUntil(APIServerManager::IsLoggedIn);
	}
	// Both are needed, because a guest without an account is logged in as well.
	static bool IsConnected() { return APIServerManager::IsLoggedIn() && DataLoginUtils::HasAccount(); }
	void Connect() { // a new account, one tap
		UISignIn::Open();
		player.Wait(0.6);
		player.Tap("btnConnect");
		player.PlayUntil(IsConnected);
	}
	void ArriveConnected() { // and the server has all
		ArriveAt(1, 5);
		Connect();
		PopupManager::CloseAllPopups();
		LetItBeSent();
	}
	// Signs in under another device id and returns the answer's data. Its token lets a test act as
	// the other device.
	Json LoginElsewhere(const Account& account) {
		Json body{{"device_id", "Androidother"}, {"username", account.id}, {"fullname", account.name}, {"login_type", 1},
			{"user_id", 0}, {"access_token", account.access_token}};
		return server.Ask("auth/user_login_by_cloud_username", body.dump())["data"];
	}
	// One that another device plays with: its game is further than any here.
	Account OneFromElsewhere() {
		Json made = server.Ask("practice/sign_in", R"({"name": "Ann"})")["data"];
		Account account{made["id"], made["name"], made["access_token"]};
		std::string token = LoginElsewhere(account)["token"];
		// Level 9 and 70 gems, so a test can tell this save from the one here by either number.
		server.Ask("player/set_client_data_force", R"({"cr_i": {"u1": 1, "lv1": 9, "pg": 70}})", token);
		return account;
	}
	Json ServerSave(const std::string& token) { return server.Ask("player/get_client_data", "{}", token)["data"]; }
	// The other device changes this, and the next change of this one is refused.
	void PlayElsewhere(const std::string& changes) {
		std::string token = LoginElsewhere(SocialPlatformManager::Known().at(0))["token"];
		server.Ask("player/merge_client_data", changes, token);
		// The other device has changed the save by now, so uploading this gem is what gets refused
		// and brings up the question. Tests that compare gems afterwards have to count it.
		CurrencyManager::AddGem(1);
		player.PlayUntil([&] { return player.Sees("btnYes"); });
		player.Wait(0.6);
	}
	void GoOnHere() {
		player.Tap("btnYes");
		WaitForChoice();
	}
	// The popup's buttons are tapped right after this, so it also waits a moment for it to settle.
	void WaitForChoice() {
		player.PlayUntil([&] { return player.Sees("UIChooseData(Clone)"); });
		player.Wait(0.6);
	}
	void TypeNumber() {
		std::string question = player.Read("txtContentConfirm");
		// The question ends in five digits and one more character: from "... 48213?" it takes
		// 48213.
		player.Type(question.substr(question.size() - 6, 5));
		player.Tap("btnConfirm");
	}
	// An answer comes in real time, which Wait doesn't let pass.
	void LetItBeSent() {
		// A forced upload that is still due counts as unsent too.
		auto isSent = [] { return !APIServerManager::Instance()->HasUnsent() && !DataLoginUtils::SyncForceLastDeviceId.Get(); };
		player.PlayUntil(isSent);
		// Checked a second time after four seconds, because a change may be sent with a delay and
		// wouldn't have shown up in the first check.
		player.Wait(4);
		player.PlayUntil(isSent);
	}
};

// The long way through everything: connect, conflict, choice, log out and back in. At the end it
// checks that the codes and tokens used on the way appear neither in the output nor in the files
// that were written, other than the databases.
TEST_F(AccountTest, AnEveningWithTwoDevices) {
	ArriveAt(1, 5);
	CurrencyManager::SetGem(100);
	Connect();
	EXPECT_EQ(CurrencyManager::GetGem(), 150); // the present for it
	PopupManager::CloseAllPopups();
	Account account = SocialPlatformManager::Known().at(0);
	// Collected now, because logging out clears the account's code. The token of the second login
	// is added later.
	std::vector<std::string> secrets{account.access_token, SocialPlatformManager::ReadableCode(account.access_token),
		DataLoginUtils::SyncDeviceId.Get(), DataLoginUtils::SyncToken.Get()};
	LetItBeSent();

	EXPECT_EQ(LoginElsewhere(account)["player_data"]["cr_i"]["pg"], 150);
	// Level 9 and 70 gems there; here it is level 4 and 150 gems, plus the one that PlayElsewhere
	// adds. The choice must show 151 against level 9.
	PlayElsewhere(R"({"cr_i": {"ch": {"lv1": 9, "pg": 70}}})");
	GoOnHere();
	EXPECT_EQ(player.Read("localData/txtGem"), "151");
	EXPECT_EQ(player.Read("serverData/txtLevel"), "9");

	player.Tap("localData/btnChoose"); // the one that is behind
	player.Wait(0.3);
	// The save that is behind is not taken until its number has been typed.
	EXPECT_FALSE(player.Find("btnConfirm").Get<Button>()->usable);
	player.Tap("btnCloseConfirm");
	player.Tap("serverData/btnChoose");
	player.PlayUntil([] { return CurrencyManager::GetGem() == 70 && GameUtils::InSceneMap(); });
	EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 9);
	// The save that was replaced is kept as a copy beside the new one.
	EXPECT_TRUE(Files::Read(App::DataFolder() + "save.db.before-1").has_value());
	player.Wait(2);
	PopupManager::CloseAllPopups();

	// Log out: a new game. And back with one tap.
	CurrencyManager::SetGem(71);
	// The 71 gems were set just before this, so they can come back later only if logging out sends
	// them first.
	APIServerManager::Instance()->DoLogOut();
	player.PlayUntil([] { return DataManager::Get().currency.GetLevelMap(1) == 0; });
	EXPECT_EQ(DataLoginUtils::AccountCode.Get(), "");
	player.PlayUntil(APIServerManager::IsLoggedIn);
	// Logged in again, but as a guest.
	EXPECT_FALSE(IsConnected());
	APIServerManager::Instance()->LoginAccount(SocialPlatformManager::Known().at(0));
	player.PlayUntil([] { return CurrencyManager::GetGem() == 71 && GameUtils::InSceneMap(); });
	EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 9);
	EXPECT_TRUE(IsConnected());
	secrets.push_back(DataLoginUtils::SyncToken.Get());

	// What both programs have written, but for the databases and their copies.
	std::string written = terminal.Read();
	for (auto& folder : {player.device.path, server.folder.path})
		for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
			// The databases have to hold the tokens, so they and their copies are left out by the
			// start of their names.
			std::string name = file.path().filename();
			if (file.is_regular_file() && !name.starts_with("save.db") && !name.starts_with("server.db"))
				written += Files::Read(file.path()).value();
		}
	// Proves that something was recorded; with empty text the search for secrets would always
	// pass.
	EXPECT_NE(written.find("SERVER_USER_ID"), written.npos);
	for (auto& secret : secrets) EXPECT_EQ(written.find(secret), written.npos) << secret;
}

// The game is killed once while it asks whether to go on here, and once while the choice is open.
// Either way the choice must come up again after the restart, with the server's 70 gems still on
// offer.
TEST_F(AccountTest, WhoHasntChosenIsAskedAgain) {
	ArriveConnected();
	for (bool isChoiceOpen : {false, true}) {
		SCOPED_TRACE(isChoiceOpen);
		int turn = isChoiceOpen ? 2 : 1;
		CurrencyManager::SetGem(300);
		PlayElsewhere(R"({"cr_i": {"ch": {"pg": 70, "turn_1": )" + std::to_string(turn) + "}}}");
		if (isChoiceOpen) GoOnHere();
		player.Kill();
		player.Restart();
		WaitForChoice();
		EXPECT_EQ(player.Read("serverData/txtGem"), "70");
		player.Tap("localData/btnChoose");
		player.Wait(.3);
		player.PlayUntil(IsConnected);
		LetItBeSent();
		// The 300 from above and the one gem from PlayElsewhere: neither the kill nor the other
		// save has touched them.
		EXPECT_EQ(CurrencyManager::GetGem(), 301);
	}
}

// He has a second device, on which he goes on with the same account.
struct DevicesTest : AccountTest {
	const std::string config = "/pebble-bay/remote_config.json";
	// The first device's configuration, which GoOnAt writes back to bring a device online again.
	std::string here;
	TemporaryFolder second;
	// Has to stay below `second`: members are initialised in the order of their declaration.
	const std::string devices[2]{player.device.path, second.path};

	void BeginOnBoth() {
		here = Files::Read(devices[0] + config).value();
		// The second device gets the folder of the first, and then everything but the
		// configuration is removed. So it knows the server but has no save of its own.
		std::filesystem::copy(devices[0], devices[1], std::filesystem::copy_options::recursive);
		for (auto& file : std::filesystem::directory_iterator(devices[1] + "/pebble-bay"))
			if (file.path().filename() != "remote_config.json") std::filesystem::remove(file);
		// Read before the game moves to the other device, where neither the account nor the level
		// is known yet.
		Account account = SocialPlatformManager::Known().at(0);
		int levels = DataManager::Get().currency.GetLevelMap(1);
		player.GoOnAt(devices[1]);
		player.WaitForMap();
		player.PlayUntil(APIServerManager::IsLoggedIn);
		APIServerManager::Instance()->LoginAccount(account);
		player.PlayUntil([levels] { return DataManager::Get().currency.GetLevelMap(1) == levels && IsConnected(); });
		LetItBeSent();
	}
	void GoOnAt(int device, bool isOnline) {
		const char* offline = R"({"api_config_LIVE": {"api_url": "http://127.0.0.1:1"}})";
		// Written before the game starts there. The offline configuration points to a port on this
		// machine where no server is expected, so connecting fails.
		Files::Write(devices[device] + config, isOnline ? here : offline);
		player.GoOnAt(devices[device]);
	}
};

// Seventeen turns on two devices. After each one the purse is remembered, and each turn names the
// earlier one whose purse it must find. Turn 3 is killed before the server hears of it, so turn 4,
// on the other device, goes on from 2. Turn 10 ends in the same way, but turn 11 is on the same
// device and finds it there.
TEST_F(DevicesTest, HeGoesOnFromWhereHeStopped) {
	ArriveConnected();
	BeginOnBoth();
	// Killed waits until the turn was sent, if it is online; KilledAtOnce doesn't. Closed leaves
	// the ending to the next GoOnAt.
	enum End { Closed, Killed, KilledAtOnce };
	struct {
		int device;
		bool isOnline;
		int days; // since the turn before
		End end;
		size_t from; // the turn that he goes on from; 0: how it begins
		// Nothing is spent or earned in such a turn, so it must not win against a real one: turn
		// 17 goes on from 15, although 16 came later on the other device.
		bool onlyLooks = false;
	} turns[]{{0, true, 0, Closed, 0}, {1, true, 0, Killed, 1}, {0, true, 0, KilledAtOnce, 2},
		{1, true, 0, Closed, 2}, // nobody has heard of the one before
		{0, true, 1, Killed, 4}, {1, true, 0, Closed, 5}, {1, false, 0, Killed, 6}, {1, false, 1, Closed, 7},
		{1, true, 0, Closed, 8}, {0, true, 1, KilledAtOnce, 9}, {0, true, 0, Killed, 10}, {1, true, 2, Closed, 11},
		{0, true, 0, Closed, 12, true}, {1, true, 0, Closed, 13, true}, {0, false, 0, Closed, 14}, {1, true, 1, Closed, 14, true},
		{0, true, 0, Closed, 15}};
	auto purse = [] {
		return std::array{CurrencyManager::GetGem(), CurrencyManager::GetCoin(1), CurrencyManager::GetCardDeco()};
	};
	// Index 0 is the state before the first turn, so purses[n] is what turn n left behind and its
	// size is the number of the coming turn.
	std::vector<std::array<int, 3>> purses{purse()}; // after each turn
	for (auto& turn : turns) {
		int number = static_cast<int>(purses.size());
		SCOPED_TRACE(number);
		player.LetTimePass(turn.days * 86400);
		GoOnAt(turn.device, turn.isOnline);
		// Offline there is no login to wait for, so the other branch just gives the game time to
		// settle.
		if (turn.isOnline) {
			player.PlayUntil([&] { return purse() == purses[turn.from]; });
			player.PlayUntil([] { return GameUtils::InSceneMap() && IsConnected(); });
			LetItBeSent();
		} else
			player.Wait(20);
		EXPECT_EQ(purse(), purses[turn.from]);
		if (turn.onlyLooks) {
			dataFindingTreasure.EventId += 1; // a hunt begins by itself
			LetItBeSent();
			// The purse is as it was, but it is pushed all the same, to keep index and turn number
			// in step.
			purses.push_back(purse());
			continue;
		}
		// The gems go up and down, 800, 400, 1100 for the first turns, so a game that took the
		// richer save for the newer one would fail. The last number is the turn itself, which
		// makes each purse unique.
		purses.push_back({100 + number * 700 % 1100, number * 300 % 700, number});
		CurrencyManager::SetGem(purses.back()[0]);
		CurrencyManager::SetCoin(1, purses.back()[1]);
		CurrencyManager::SetCardDeco(purses.back()[2]);
		// Enough for the device to save the purse, but turn 4 relies on its being too short for
		// the server to hear of it.
		player.Wait(.04);
		if (turn.end == Killed && turn.isOnline) LetItBeSent();
		if (turn.end != Closed) player.Kill();
	}
}

// Somebody plays on the tablet, without a connection. Meanwhile he looks at the phone, where things happen by themselves: days and events
// begin, hearts and tickets grow, presents open. Then he is back at the tablet, and its evening counts, not the look.
TEST_F(DevicesTest, WhoLooksAtOneLosesNothingOnTheOther) {
	static const auto save = []() -> DataManager& { return DataManager::Get(); };
	// One row per evening. Each does something different on the tablet, so that different parts of
	// the save have to be recognised as played.
	struct {
		const char* event; // begins before the look; empty: none
		double days;
		void (*act)(); // on the tablet
	} turns[]{
		{"", .2,
			[] { HeartManager::AddUnlimit(600), dataMiniGame.CostTicket(2, {}); }}, // what ends and grows back in the next look
		{"", 1, [] { LevelManager::OnGameLose(); }},
		{"wt", 1, [] { FashionManager::Wear(TableManager::Get().tableFashion->GetFashionData(2)); }},
		{"tulip", 1, [] { UpgradeShop::Claim(3, *UpgradeSteps(3, 1).current); }},
		{"halloween2023", 1, [] { DecorateManager::UseSkin(DecorateDataManager::GetListItemInforToDo(1).at(0), 0); }},
		{"ocean", 1, [] { UserSegmentManager::CountAdsRewardView(0); }},
		{"golden_pass", 1, [] { CurrencyManager::AddBooster(BoostType::Rocket, 1); }},
		{"event-endless", 1, [] { GameUtils::SaveGameRewardItem({.type = RewardType::HEART_WT, .number = 60}); }},
		{"event-ht", 1, [] { CurrencyManager::MinusBooster(BoostType::Genie, 1); }},
		{"chef_race", 1, [] { LevelManager::OnGiveUp(); }},
		{"team_quest", 1, [] { CurrencyManager::AddCoin(1, 5); }},
		{"poster-cat", 1, [] { CurrencyManager::AddGem(5); }},
	};
	ArriveAt(3, 10);
	Connect();
	LetItBeSent();
	BeginOnBoth();
	int number = 0;
	for (auto& turn : turns) {
		SCOPED_TRACE(++number);
		GoOnAt(1, false);
		player.WaitUntil(GameUtils::InSceneMap);
		turn.act();
		// The mark that is looked for in the end: it is there only if the tablet's save won.
		save().common.SetInt("evening", number);
		save().currency.SetGems(CurrencyManager::GetGem() - 1); // so it doesn't seem to be further
		player.Wait(1);

		player.LetTimePass(turn.days * 86400);
		// Begins after the tablet's evening, so the phone is the first to meet the event and
		// changes its save because of it.
		server.RunOnly({turn.event});
		if (*turn.event) server.GoToNext(turn.event);
		GoOnAt(0, true);
		player.PlayUntil([] { return GameUtils::InSceneMap() && IsConnected(); });
		LetItBeSent();
		// Gives the phone's game its chance to change by itself, and the changes are sent before
		// the tablet comes back online.
		player.LookAround();
		LetItBeSent();

		GoOnAt(1, true);
		player.PlayUntil([] { return GameUtils::InSceneMap() && IsConnected(); });
		LetItBeSent();
		EXPECT_EQ(save().common.GetInt("evening"), number);
	}
}

// On a new morning, while there is no connection yet. Days are counted and hearts grow by themselves.
TEST_F(AccountTest, WhoOnlyLooksHasntGoneOn) {
	// Two mornings that differ in one gem. In the first turn the player just looks, and the
	// server's 40 gems win. In the second he earns one while offline, so both saves have gone on
	// and his 100 + 5 + 1 = 106 stay.
	ArriveAt(1, 5);
	for (int turn = 1; turn < 3; ++turn) {
		bool plays = turn == 2;
		CurrencyManager::SetGem(100);
		// Leaves a heart to grow back overnight, which changes the save without the player.
		HeartManager::Minus();
		LetItBeSent();
		CurrencyManager::AddGem(5); // the last second, which nobody hears of
		player.Wait(.04);
		player.Kill();
		std::string spent = R"({"cr_i": {"ch": {"pg": 40, "turn_1": )" + std::to_string(turn) + "}}}";
		server.Ask("player/merge_client_data", spent, DataLoginUtils::SyncToken.Get());
		// Stopped before the restart, so the game has to begin its new day without having seen the
		// other save.
		server.Stop();
		player.LetTimePass(86400);
		player.Restart();
		// The game gets seconds without a connection for its own changes; the gem of the second
		// turn falls into the same gap.
		player.PlayUntil([] { return GameUtils::InSceneMap() && World::Get().realTime > 7; });
		if (plays) CurrencyManager::AddGem(1);
		player.PlayUntil([] { return World::Get().realTime > 13; });
		server.Start();
		player.PlayUntil(APIServerManager::IsLoggedIn);
		LetItBeSent();
		player.PlayUntil(GameUtils::InSceneMap);
		EXPECT_EQ(CurrencyManager::GetGem(), plays ? 106 : 40); // if both have gone on, who is further wins
	}
}

// This game was left open. Somebody who comes back to it, and ends it, hasn't gone on with it either.
TEST_F(AccountTest, AGameThatWasLeftOpenHasntGoneOn) {
	ArriveConnected();
	CurrencyManager::SetGem(100);
	HeartManager::Minus();
	LetItBeSent();
	std::string token = LoginElsewhere(SocialPlatformManager::Known().at(0))["token"];
	server.Ask("player/merge_client_data", R"({"cr_i": {"ch": {"pg": 40, "turn_1": 1}}})", token);
	player.LetTimePass(86400); // hearts grow
	// The upload of what changed by itself is refused. The question stays unanswered, and after
	// the restart the server's 40 gems must come without a choice.
	player.PlayUntil([&] { return player.Sees("btnYes"); });
	player.Restart();
	player.PlayUntil([] { return GameUtils::InSceneMap() && IsConnected(); });
	LetItBeSent();
	EXPECT_EQ(CurrencyManager::GetGem(), 40);
}

// An unfinished purchase meets a save that is being replaced. The goods, 200 gems, must be added
// to the 700 of the save that arrives: 900. Added to the old save they would vanish with it.
TEST_F(AccountTest, WhatWasPaidForComesWithTheSaveThatGoesOn) {
	ArriveAt(1, 5);
	LetItBeSent();
	server.Ask("player/merge_client_data", R"({"cr_i": {"ch": {"pg": 700, "turn_1": 1}}})", DataLoginUtils::SyncToken.Get());
	// Makes the newer save arrive late, so the game has time to find the purchase first.
	server.Plan("player/get_client_data", R"({"delay": 0.5})");
	Preferences::SetText(PracticeShop::Entry, R"({"lastId": 1, "unfinished": [{"id": 1, "productId": "gems_2"}]})");
	player.Wait(.04);
	player.Kill();
	player.Restart();
	player.PlayUntil([] { return CurrencyManager::GetGem() >= 700; });
	player.TakePresent();
	EXPECT_EQ(CurrencyManager::GetGem(), 900);
}

TEST_F(AccountTest, WhatAnAccountHasPaidForWaitsForIt) {
	ArriveConnected();
	Account account = SocialPlatformManager::Known().at(0);
	// The callbacks do nothing with the goods, so once it is paid the purchase stays on the list
	// of unfinished ones.
	PracticeShop::Instance()->Buy(
		"gems_2", "", [](auto&) {}, [](auto) {});
	player.Wait(.6);
	player.Tap("btnPay");
	player.WaitUntil([] { return !PracticeShop::Unfinished().empty(); });
	// Changes nothing, yet the other device's sign in and merge are enough for the next upload
	// here to be refused.
	PlayElsewhere("{}");
	for (int tap = 0; tap < 2; ++tap) { // log out, although the account lacks the last gem
		player.Tap("btnNo");
		player.Wait(1);
	}
	player.PlayUntil([] { return APIServerManager::IsLoggedIn() && !DataLoginUtils::HasAccount(); });
	EXPECT_TRUE(PracticeShop::Unfinished().empty()) << "another game is here";
	APIServerManager::Instance()->LoginAccount(account);
	player.PlayUntil(IsConnected);
	// It was hidden from the guest's game in between, and comes back with the account that paid.
	EXPECT_EQ(PracticeShop::Unfinished().size(), 1u);
}

// The game ends before the server has the goods, or before it knows that. Or it knows, and another device, which had gone on without the
// server, replaces that save.
TEST_F(AccountTest, WhatWasPaidForIsInTheSaveThatGoesOnOnce) {
	ArriveAt(1, 5);
	auto takePresent = [&] {
		player.PlayUntil([&] { return player.Sees("UIGiftBox(Clone)"); });
		player.TakePresent();
	};
	// Turn 1 is killed before the goods are sent. In turn 2 they arrive, but the answer is lost.
	// In turn 3 the game knows that they arrived, and then another device's save without them
	// takes over. In each case exactly 200 gems must be added.
	for (int turn : {1, 2, 3}) {
		int usual = APIConstants::DEFAULT_TIME_SCHEDULE;
		bool isSent = turn > 1, isReplaced = turn == 3;
		SCOPED_TRACE(turn);
		LetItBeSent();
		int gems = CurrencyManager::GetGem();
		std::string number = std::to_string(turn);
		Preferences::SetText(PracticeShop::Entry, R"({"unfinished": [{"id": )" + number + R"(, "productId": "gems_2"}]})");
		if (turn == 2)
			server.Plan("player/merge_client_data", R"({"drop": "answer"})");
		else if (!isSent) { // another upload, and then none for long
			// One upload is provoked and awaited; after it the long schedule holds back the next,
			// so the goods stay on this device until the kill.
			APIConstants::DEFAULT_TIME_SCHEDULE = 600;
			// Emptied so that the wait below can see the upload: it ends as soon as the time is
			// filled in again.
			DataLoginUtils::SyncLastTime.Set("");
			DataManager::Get().common.SetInt("test", 1);
			player.PlayUntil([] { return !DataLoginUtils::SyncLastTime.Get().empty(); });
		}
		PopupManager::CloseAllPopups();
		MapController::AskAgain(AutoPopup::PaidGoods);
		takePresent();
		if (isSent) player.PlayUntil([] { return !DataSyncUtils::IsNeedSync(); });
		isReplaced ? LetItBeSent() : player.Wait(.04);
		player.Kill();
		// The schedule is global, so it has to be put back before the next turn.
		APIConstants::DEFAULT_TIME_SCHEDULE = usual;
		Json elsewhere{{"ch", {{"elsewhere", turn}, {"turn_1", turn}}}};
		// Sets the gems back and removes the record of purchase 3, as if the other device had
		// never heard of it.
		if (isReplaced) elsewhere["ch"]["pg"] = gems, elsewhere["del"] = {"paid_3"};
		server.Ask("player/merge_client_data", Json{{"cr_i", elsewhere}}.dump(), DataLoginUtils::SyncToken.Get());
		player.Restart();
		player.PlayUntil([&] { return DataManager::Get().currency.GetInt("elsewhere") == turn && GameUtils::InSceneMap(); });
		// Where the winning save lacks the goods, the present must come a second time. In turn 2
		// the server has them, so no present is awaited.
		if (!isSent || isReplaced) takePresent();
		// Leaves time for a present that shouldn't come, before the gems are counted.
		player.Wait(3);
		EXPECT_EQ(CurrencyManager::GetGem(), gems + 200);
		EXPECT_TRUE(PracticeShop::Unfinished().empty());
	}
	LetItBeSent();
	ASSERT_TRUE(DataSyncUtils::DeleteAllKeyWithIgnore()); // nor does it come to who begins anew
	DataLoginUtils::ClearLoginDatas();
	EXPECT_TRUE(PracticeShop::Unfinished().empty());
}

TEST_F(AccountTest, AServerThatWasSetBackGetsTheNewerSave) {
	ArriveAt(1, 5);
	CurrencyManager::SetGem(100);
	LetItBeSent();
	// Stopped before its folder is copied, so that the copy isn't taken in the middle of a write.
	server.Stop();
	TemporaryFolder copy;
	std::filesystem::copy(server.folder.path, copy.path);
	server.Start();
	// Fewer gems than in the copy: the game's save must win for being newer, not for being richer.
	CurrencyManager::SetGem(40);
	LetItBeSent();
	server.Stop();
	std::filesystem::remove_all(server.folder.path);
	std::filesystem::copy(copy.path, server.folder.path);
	server.Start();
	player.Kill();
	player.Restart();
	player.PlayUntil([] { return GameUtils::InSceneMap() && APIServerManager::IsLoggedIn(); });
	LetItBeSent();
	EXPECT_EQ(CurrencyManager::GetGem(), 40);
	EXPECT_EQ(ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["pg"], 40);
}

// Sends broken or incomplete saves, first with the login and then as an answer to the game's own
// request. None may change the gems or the level, and the game must be able to upload afterwards.
TEST_F(AccountTest, ABadAnswerTouchesNoSave) {
	ArriveAt(1, 5);
	CurrencyManager::SetGem(100);
	LetItBeSent();
	int gems = 100;
	auto tryAnswer = [&](const std::string& more) {
		SCOPED_TRACE(more);
		server.Plan("auth/user_login_by_device_id",
			R"({"answer": {"success": 1, "data": {"user_id": 1001, "token": ")" + DataLoginUtils::SyncToken.Get() +
				R"(", "last_time_sync": "x", )" + more + "}}}");
		player.Restart();
		player.PlayUntil(GameUtils::InSceneMap);
		player.Wait(5);
		EXPECT_EQ(CurrencyManager::GetGem(), gems);
		EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 4);
		// Another number each time, so the upload awaited below can't be mistaken for the one
		// before.
		CurrencyManager::SetGem(++gems);
		player.PlayUntil([&] {
			// Waits between the questions, so the server isn't asked in every frame.
			player.Wait(.5);
			return ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["pg"] == gems;
		});
	};
	// Some are no object at all, some lack the numbers, and others hold good gems beside one part
	// of the wrong type. Those must not be taken in part either.
	for (std::string save : {"{}", "[]", R"({"cr_i": {}})", R"({"cr_i": 5})", R"({"cr_i": {"pg": 5}, "achi": "?"})", "null",
			 R"({"cr_i": {"pg": "5"}})", R"({"cr_i": {"pg": 5}, "cr_s": {"time_recovery": {}}})", "\"{\""}) {
		tryAnswer(R"("need_pull": 1, "all_data": )" + save);
		// The server claims to be ahead, and then sends it.
		server.Plan("player/get_client_data", R"({"answer": {"success": 1, "data": )" + save + "}}");
		tryAnswer(R"("player_data": {"cr_i": {"lv1": 4, "u1": 1, "up1": 99}})");
	}
}

TEST_F(AccountTest, TheServerCanDemandItsSave) {
	ArriveConnected();
	// Nothing but this device has this value, so reading 0 later shows that the old save was
	// replaced and not merged.
	DataManager::Get().common.SetInt("test", 1);
	// The save it demands is at level 2, behind this one, and is still taken without a question.
	server.Plan("auth/user_login_by_cloud_username",
		R"({"answer": {"success": 1, "data": {"user_id": 1001, "token": ")" + DataLoginUtils::SyncToken.Get() +
			R"(", "need_pull": 1, "all_data": "{\"cr_i\": {\"u1\": 1, \"lv1\": 2, \"pg\": 70}}"}}})");
	player.Restart();
	player.PlayUntil([] { return CurrencyManager::GetGem() == 70 && GameUtils::InSceneMap(); });
	EXPECT_EQ(DataManager::Get().common.GetInt("test"), 0); // nothing of this device's save is left,
	LetItBeSent();
	player.Restart();
	player.PlayUntil(IsConnected); // but the account
	LetItBeSent();
	EXPECT_EQ(CurrencyManager::GetGem(), 70);
}

// The first takeover is cut off by a kill in its middle, and after the restart the old save must
// be there whole: 100 gems and level 4. The second is killed shortly after it is done, and the new
// one must be there whole: 70 and 9.
TEST_F(AccountTest, ATakeoverIsWholeOrNone) {
	ArriveAt(1, 5);
	CurrencyManager::SetGem(100);
	LetItBeSent();
	Account account = OneFromElsewhere();
	World::Get().root.NewChild("witness")->Add<Witness>()->onTakeover = [&] { player.Kill(); };
	APIServerManager::Instance()->LoginAccount(account);
	player.PlayUntil([] { return CurrencyManager::GetGem() == 70; });
	player.Restart();
	// The account was already signed in when the game was killed, so the choice between the two
	// saves is still due.
	WaitForChoice();
	EXPECT_EQ(CurrencyManager::GetGem(), 100);
	EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 4);

	player.Tap("serverData/btnChoose");
	player.PlayUntil([] { return CurrencyManager::GetGem() == 70; });
	player.Wait(.1);
	player.Kill();
	player.Restart();
	EXPECT_EQ(CurrencyManager::GetGem(), 70);
	EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 9);
	player.PlayUntil([] { return GameUtils::InSceneMap() && IsConnected(); });
	LetItBeSent();
	EXPECT_EQ(CurrencyManager::GetGem(), 70);
}

// As the README tells it.
TEST_F(AccountTest, AReplacedSaveCanBeHadBack) {
	ArriveAt(1, 5);
	CurrencyManager::SetGem(100);
	LetItBeSent();
	APIServerManager::Instance()->LoginAccount(OneFromElsewhere());
	player.PlayUntil([] { return CurrencyManager::GetGem() == 70 && GameUtils::InSceneMap(); });
	LetItBeSent();
	std::filesystem::path save = player.Kill();
	// SQLite keeps recent writes in these files. They belong to the database that is being
	// replaced and must not be applied to the copy.
	for (auto part : {"save.db-wal", "save.db-shm"}) std::filesystem::remove(save / part);
	std::filesystem::rename(save / "save.db.before-1", save / "save.db");
	player.Restart();
	WaitForChoice();
	player.Tap("localData/btnChoose");
	player.Wait(.3);
	// The copy is at level 4 and the account at 9, so choosing it needs the number.
	TypeNumber();
	player.PlayUntil([&] { return ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["pg"] == 100; });
	player.Restart();
	player.PlayUntil([] { return GameUtils::InSceneMap() && APIServerManager::IsLoggedIn(); });
	LetItBeSent();
	EXPECT_EQ(CurrencyManager::GetGem(), 100);
}

// Both devices want to go on, again and again.
TEST_F(AccountTest, TheLastOneWhoGoesOnHasTheAccount) {
	ArriveConnected();
	PlayElsewhere(R"({"cr_i": {"ch": {"pg": 700}}})");
	// Each time round, the other device signs in again while the choice is open here. What is
	// refused first is another request in one round and the choice itself in the other. Both must
	// lead back to the question, not to an old choice.
	for (bool chooses : {false, true}) {
		GoOnHere();
		std::string token = LoginElsewhere(SocialPlatformManager::Known().at(0))["token"];
		server.Ask("player/merge_client_data", R"({"cr_i": {"ch": {"pg": 800}}})", token);
		if (chooses)
			player.Tap("serverData/btnChoose");
		else
			APIHandler::SendPost(APILog{}); // something else is refused first
		player.PlayUntil([&] { return player.Sees("btnYes"); });
		player.Wait(.6);
	}
	GoOnHere();
	EXPECT_EQ(player.Read("serverData/txtGem"), "800");
	GamePlayManager::previousState = GamePreviousState::Win; // the map would show the next goal
	player.Tap("serverData/btnChoose");
	player.PlayUntil([] { return CurrencyManager::GetGem() == 800 && GameUtils::InSceneMap(); });
	PopupManager::CloseAllPopups();
	player.Wait(2);
	// Nothing that belonged to the earlier rounds may be left on top of the map.
	EXPECT_FALSE(player.Sees("UILevelGoal(Clone)"));
	EXPECT_FALSE(player.Sees("UIChooseData(Clone)"));
	EXPECT_FALSE(player.Sees("UILoadIndicator(Clone)"));
}

// What was being taught belongs to the other game.
TEST_F(AccountTest, ATutorialEndsWithItsGame) {
	ArriveConnected();
	// One step that appears after a second and then moves on by itself. It is still waiting when
	// the log out comes.
	TableManager::Get().tableTutorialMap->configs = {{.save_key = "test", .steps = {{.auto_next_step = 1, .delay_show = 1}}}};
	DataManager::Get().tutorial.SetInt("test", 0);
	ASSERT_TRUE(TutorialMapManager::CheckCustomTut("test"));
	APIServerManager::Instance()->DoLogOut();
	player.PlayUntil([] { return DataManager::Get().currency.GetLevelMap(1) == 0; });
	// Longer than the step needs: if it were still alive, it would have written its progress into
	// the new game by now.
	player.Wait(3);
	EXPECT_EQ(DataManager::Get().tutorial.GetInt("test"), 0);
}

// Another device may sign in during a film, and then he logs out here.
TEST_F(AccountTest, AFilmPaysNobodyElse) {
	WithFilms films;
	InternetManager::SetCheck([] { return true; });
	ArriveConnected();
	UIFreeCoin::Open();
	player.Wait(1);
	player.Tap("btnWatch");
	player.WaitFor("PracticeFilm(Clone)");
	APIServerManager::Instance()->DoLogOut();
	player.PlayUntil([] { return DataManager::Get().currency.GetLevelMap(1) == 0; });
	// Read after the log out, so these are the new game's coins. The payment that UIFreeCoin has
	// prepared must not be added to them.
	int coins = CurrencyManager::GetCoin(1);
	player.WaitFor("PracticeFilm(Clone)/btnClose", 20);
	EXPECT_EQ(CurrencyManager::GetCoin(1), coins);
}

// The save that is ahead doesn't arrive at once, and the player plays on.
TEST_F(AccountTest, TwoSavesAreNeverMixed) {
	ArriveAt(1, 5);
	LetItBeSent();
	std::string token = DataLoginUtils::SyncToken.Get();
	server.Ask("player/merge_client_data", R"({"cr_i": {"ch": {"lv1": 9, "pg": 700, "turn_1": 1}}})", token);
	// The first request for the newer save gets lost, which leaves time to play on with the old
	// one.
	server.Plan("player/get_client_data", R"({"drop": "request"})");
	player.Kill(); // who is closed sends what is left
	player.Restart();
	player.PlayUntil([] { return GameUtils::InSceneMap() && APIServerManager::IsLoggedIn(); });
	CurrencyManager::SetGem(3);
	DataManager::Get().currency.SetInt("prize_7", 1); // he has just got it here
	player.PlayUntil([] { return DataManager::Get().currency.GetLevelMap(1) == 9; });
	EXPECT_EQ(CurrencyManager::GetGem(), 700);
	// The gems and the prize from the gap must not get into the save that arrived, here or on the
	// server.
	LetItBeSent();
	EXPECT_EQ(ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["pg"], 700);
	EXPECT_EQ(ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["prize_7"], 0) << "it waits for him again";
}

TEST_F(AccountTest, WithoutRoomForACopyNoSaveIsReplaced) {
	ArriveConnected();
	// A directory with the name of the copy makes writing it fail, whatever the rights of the
	// user. As long as it is there, neither logging out nor choosing may replace the save.
	std::string inTheWay = App::DataFolder() + "save.db.before-new";
	std::filesystem::create_directory(inTheWay);
	PlayElsewhere(R"({"cr_i": {"ch": {"lv1": 9, "pg": 700}}})");
	for (int tap = 0; tap < 2; ++tap) { // log out, although the account lacks the last gem
		player.Tap("btnNo");
		player.Wait(1);
	}
	player.Tap("btnYes");
	player.Wait(1);
	GoOnHere(); // he is asked again
	player.Tap("serverData/btnChoose");
	player.PlayUntil([&] { return !player.Sees("UIChooseData(Clone)"); });
	WaitForChoice(); // and again
	// The 50 gems that came with the account and the one from PlayElsewhere; the server keeps its
	// 700 too.
	EXPECT_EQ(CurrencyManager::GetGem(), 51);
	EXPECT_EQ(ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["pg"], 700);

	std::filesystem::remove(inTheWay);
	player.Tap("serverData/btnChoose");
	player.PlayUntil([] { return CurrencyManager::GetGem() == 700; });
}

// Three ways to fail: the last upload is lost, the sign in is lost, or it is refused. Afterwards
// the player must still be the guest he was, able to play on and to upload.
TEST_F(AccountTest, AConnectionThatFailsChangesNothing) {
	ArriveAt(1, 5);
	CurrencyManager::SetGem(100);
	LetItBeSent();
	Account account = OneFromElsewhere();
	// Nobody hears what was spent last; then nobody hears of the account.
	struct {
		const char *path, *what;
	} cases[] = {
		{"player/set_client_data_force", R"({"drop": "request"})"},
		{"auth/user_login_by_cloud_username", R"({"drop": "request"})"},
		{"auth/user_login_by_cloud_username", R"({"answer": {"success": 0}})"},
	};
	int gems = 100;
	for (auto& c : cases) {
		SCOPED_TRACE(c.path);
		server.Plan(c.path, c.what);
		APIServerManager::Instance()->LoginAccount(account);
		player.PlayUntil([&] { return player.Sees("UIMsgBox(Clone)"); });
		PopupManager::CloseAllPopups();
		// Falls to 90, 80 and 70, so each round shows that a fresh change reaches the server under
		// the old login.
		CurrencyManager::SetGem(gems -= 10);
		player.PlayUntil(APIServerManager::IsLoggedIn);
		LetItBeSent();
		EXPECT_FALSE(IsConnected());
		EXPECT_EQ(CurrencyManager::GetGem(), gems);
		EXPECT_EQ(ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["pg"], gems);
	}
}

// The server knows the player no more, and makes him a new one.
TEST_F(AccountTest, AnAccountCanBeginAnew) {
	ArriveAt(1, 5);
	std::string anew = R"({"answer": {"success": 0, "data": {"relogin_cloud_as_new": 1}}})",
				path = "auth/user_login_by_cloud_username";
	server.Plan(path, anew);
	// With a minute between attempts, connecting within 30 seconds proves that the first refusal
	// is answered at once.
	APIConstants::DEFAULT_TIME_RETRY = {60};
	double before = World::Get().realTime;
	Connect();
	EXPECT_LT(World::Get().realTime - before, 30) << "it is tried again at once";
	LetItBeSent();
	for (int times : {1, 2}) {
		for (int i = 0; i < times; ++i) server.Plan(path, anew);
		player.Restart();
		player.PlayUntil(IsConnected);
		// After one refusal the game is connected again within five seconds; after two in a row it
		// has to wait, so a server that keeps refusing isn't flooded.
		EXPECT_EQ(World::Get().realTime > 5, times > 1);
		LetItBeSent();
	}
}

// Who has a game of his own on the second device finds it again.
TEST_F(AccountTest, TheGuestsGameWaits) {
	ArriveAt(1, 5);
	CurrencyManager::SetGem(100);
	APIServerManager::Instance()->LoginAccount(OneFromElsewhere());
	player.PlayUntil([] { return CurrencyManager::GetGem() == 70 && GameUtils::InSceneMap(); });
	LetItBeSent();
	APIServerManager::Instance()->DoLogOut();
	player.PlayUntil([] { return CurrencyManager::GetGem() == 100 && GameUtils::InSceneMap(); });
	EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 4);
}

TEST_F(AccountTest, TheChosenSaveStays) {
	ArriveConnected();
	struct {
		const char *changes, *chosen;
		bool isBehind;
	} cases[] = {
		{R"({"cr_i": {"ch": {"lv1": 9}}})", "localData", true},
		{R"({"cr_i": {"ch": {"lv1": 2}}})", "localData", false},
		{R"({"cr_i": {"ch": {"lv1": 3}}})", "serverData", true},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.changes);
		PlayElsewhere(c.changes);
		GoOnHere();
		int level = std::stoi(player.Read(std::string(c.chosen) + "/txtLevel"));
		player.Tap(std::string(c.chosen) + "/btnChoose");
		player.Wait(.3);
		EXPECT_EQ(player.Sees("uiConfirm"), c.isBehind);
		if (c.isBehind) TypeNumber();
		// The upload of the choice is lost and the game killed, so the decision must have been
		// kept on this device and sent after the restart.
		server.Plan("player/set_client_data_force", R"({"drop": "request"})");
		player.PlayUntil(
			[&] { return !player.Sees("UIChooseData(Clone)") && DataManager::Get().currency.GetLevelMap(1) == level; });
		player.Wait(.3);
		player.Kill(); // nothing was sent
		player.Restart();
		player.PlayUntil([] { return GameUtils::InSceneMap() && APIServerManager::IsLoggedIn(); });
		LetItBeSent();
		EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), level);
		EXPECT_EQ(ServerSave(DataLoginUtils::SyncToken.Get())["cr_i"]["lv1"], level);
	}
}

// Two reasons to pause overlap here, the question and the player's own pause. Answering the one
// must not end the other.
TEST_F(AccountTest, ALevelWaitsForTheChoiceOnly) {
	ArriveConnected();
	auto& level = *GamePlayManager::Instance();
	GamePlayManager::LoadToGameplay(5);
	player.WaitFor("btnPause");
	player.Wait(6);
	PlayElsewhere(R"({"cr_i": {"ch": {"pg": 7}}})");
	EXPECT_TRUE(level.IsPause());
	// The sign in fails after the tap, so there is no second save to compare and the level goes
	// on.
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
	// With a lost request the server hasn't connected him, with a lost answer it has and he
	// doesn't know. Both must look the same here: no known account, and the user he was.
	for (auto lost : {R"({"drop": "request"})", R"({"drop": "answer"})"}) {
		server.Plan("auth/user_login_by_cloud_username", lost);
		UISignIn::Open();
		player.Wait(0.6);
		player.Tap("btnConnect");
		player.PlayUntil([&] { return player.Sees("UIMsgBox(Clone)"); });
		PopupManager::CloseAllPopups();
		EXPECT_TRUE(SocialPlatformManager::Known().empty());
		player.PlayUntil(APIServerManager::IsLoggedIn);
		LetItBeSent();
		EXPECT_EQ(DataLoginUtils::SyncUserId.Get(), 1001) << "he is still who he was";
	}
	Connect();
	// The same user still: the failed attempts haven't left him with a second one.
	EXPECT_EQ(DataLoginUtils::SyncUserId.Get(), 1001);
}

TEST_F(AccountTest, EveryStoreComesBackAsItWas) {
	ArriveAt(2, 3);
	Connect();
	PopupManager::CloseAllPopups();
	int number = 0;
	// The numbers go on through the stores and their types, 1, 2, 3 and then 4, 5, 6, so values
	// that end up in the wrong place are noticed. The text has a letter outside ASCII and a quote,
	// which need care in JSON.
	for (auto store : DataManager::Get().GetAllSynced()) {
		store->SetInt("test", ++number);
		store->SetFloat("test", static_cast<float>(++number));
		store->SetString("test", "ü\"" + std::to_string(++number));
	}
	DataManager::Get().GetDataHotel(1)->upgrade.SaveModel(
		std::make_shared<UpgradeModel>(UpgradeModel{.id = 3, .level = 2, .time_dv = "2026/12/23 18:00:00", .claim_dv = 1}));
	auto values = [] {
		std::map<std::string, nlohmann::json> all; // in whatever order
		// Empty categories are left out, so that one that is missing and one that is empty count
		// as the same.
		for (auto& [category, text] : DataSyncUtils::GetAllPlayerDataDict())
			if (auto value = nlohmann::json::parse(text.text); !value.empty()) all[category] = value;
		return all;
	};
	LetItBeSent();
	auto before = values();
	// Taken from the server, so the comparison covers the upload as well as the loading.
	Json save = ServerSave(DataLoginUtils::SyncToken.Get());
	ASSERT_TRUE(DataSyncUtils::DeleteAllKeyWithIgnore());
	// Makes sure that the wipe did something; otherwise the comparison below would prove nothing.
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
	// This game has reached hotel 2. Saves that can't be read give NONE. One with hotel 1 alone is
	// behind even at level 99 with 999 gems, and one with hotel 3 is ahead without any levels.
	// Within hotel 2 the level decides, and at the same level the upgrades do.
	struct {
		std::string save;
		DATA_SELECTION ahead;
	} cases[] = {
		{"", DATA_SELECTION::NONE},
		{"{}", DATA_SELECTION::NONE},
		{R"({"cr_i": {}})", DATA_SELECTION::CLIENT},
		{R"({"cr_i": {"u1": 1, "lv1": "?"}})", DATA_SELECTION::NONE},
		{R"({"cr_i": {"u1": 1, "lv1": 99, "pg": 999}})", DATA_SELECTION::CLIENT},
		{R"({"cr_i": {"u1": 1, "u2": 1, "u3": 1}})", DATA_SELECTION::SERVER},
		{R"({"cr_i": {"u1": 1, "u2": 1, "lv2": 3}})", DATA_SELECTION::SERVER},
		{R"({"cr_i": {"u1": 1, "u2": 1, "lv2": 2, "up2": 99}})", DATA_SELECTION::SERVER},
	};
	for (auto& c : cases) EXPECT_EQ(ChooseData::GetDataSelection({c.save}), c.ahead) << c.save;
}
