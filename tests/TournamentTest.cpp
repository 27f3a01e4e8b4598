#include <gtest/gtest.h>
#include "engine/Files.h"
#include "game/contests/tournament/UILeader.h"
#include "game/contests/tournament/UIQuest.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIGameWin.h"
#include "game/net/APIServerManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/player/RewardKinds.h"
#include "game/player/UIGameReward.h"
#include "game/players/MyProfile.h"
#include "game/players/UIUserProfile.h"
#include "game/ui/MsgBoxController.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

using namespace EventHT;
namespace Tournament = EventHT::APIManager;

struct TournamentTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void SetUp() override {
		Log::ClearErrors();
		LetCount(static_cast<int>(EventCountType::CleanRoom));
		server.GoToNext("event-ht");
		Arrive();
		WaitForWeek();
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void LetCount(int countBy) {
		Json row{{"type", "event-ht"}, {"first", "2026/01/05"}, {"every", 7}, {"days", 4}, {"count_by", {countBy}}};
		Files::Write(server.folder.path + "/events.json", Json{row}.dump());
	}
	void Arrive() {
		player.WaitForMap(1, 28);
		MyProfile::Settle();
		player.PlayUntil(APIServerManager::IsLoggedIn);
	}
	void WaitForWeek() {
		player.PlayUntil([] { return Tournament::Week().IsOn(); });
	}
	void Die() {
		player.Kill();
		player.Restart();
		Arrive();
	}
	Json Ask(const std::string& path, int event) {
		return server.Ask("event-ht/" + path, Json{{"event_id", event}}.dump(), DataLoginUtils::SyncToken.Get());
	}
	int Score(int event) { return Ask("get_me", event)["data"]["score"]; }

	void Win(int rooms) {
		player.LookAround();
		WaitForWeek();
		ASSERT_TRUE(LevelGoalController::Open(LevelManager::GetNextLevelPlay(1)));
		player.Wait(1);
		player.Tap("UILevelGoal(Clone)/btnPlay");
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
		GamePlayManager::dataCount.cleanRooms = rooms;
		GamePlayManager::Instance()->HandleGameWin();
		player.WaitFor("UIGameWin(Clone)");
	}
	void GoHome() {
		player.Wait(6);
		player.Tap("btnGreat");
		player.WaitUntil(GameUtils::InSceneMap);
	}
	// Closes what else opens by itself.
	template <class T> void WaitForPopup() {
		player.PlayUntil([this] {
			if (PopupManager::Find<T>()) return true;
			if (PopupManager::Find<UIGameReward>()) player.TakePresent(); // a chest for stars
			if (PopupManager::Find<LevelGoalController>()) player.Hit(Key::Escape);
			return false;
		});
	}
	void TakeItsPresent() {
		player.PlayUntil([] { return PopupManager::Find<UIGameReward>(); });
		player.TakePresent();
	}
};

TEST_F(TournamentTest, AWeekFromTheJudgeToThePrizeWhateverGetsLost) {
	int event = Tournament::Week().Id();
	WaitForPopup<UIQuest>(); // by itself
	player.Wait(4);
	EXPECT_TRUE(player.Sees("txtCounts"));
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_EQ(player.Read("UIQuestHT(Clone)/txtProcess"), "0/22");
	player.Hit(Key::Escape);

	server.Plan("event-ht/add_score", R"({"drop": "answer"})");
	Win(9);
	GoHome();
	player.PlayUntil([] { return Tournament::Of(Tournament::Week().Id()).me->score == 9; });
	Win(10);
	Die();
	player.PlayUntil([&] { return Score(event) == 19; });
	EXPECT_FALSE(Ask("set_claim_unlock", event)["success"] == 1);

	auto hearts = [] { return RewardKinds::Of(RewardType::InfiniteLives).balance(-1); };
	server.Plan("event-ht/set_claim_unlock", R"({"drop": "answer"})");
	Win(3);
	GoHome();
	WaitForPopup<UIQuest>();
	player.PlayUntil([&] { return Ask("get_me", event)["data"]["is_unlocked"] == 1; });
	EXPECT_EQ(hearts(), 0);
	Die();
	WaitForPopup<UIQuest>();
	TakeItsPresent();
	EXPECT_GT(hearts(), 1700);
	EXPECT_LE(hearts(), 1800);
	WaitForPopup<UILeader>();
	player.Wait(1);
	player.Hit(Key::Escape);

	server.Ask("test/clock", R"({"seconds": 432000})"); // until Saturday
	server.Plan("event-ht/claim_reward_event", R"({"drop": "answer"})");
	player.Restart();
	Arrive();
	WaitForPopup<UILeader>();
	player.PlayUntil([&] { return Ask("get_reward_events", event)["data"].empty(); });
	Json board = Ask("get_leaderboard", event)["data"];
	EXPECT_EQ(board.size(), 30u);
	int place = 1;
	while (board[static_cast<size_t>(place - 1)]["user_id"] != DataLoginUtils::SyncUserId.Get()) ++place;
	std::vector<RewardEventInfor> boxes = *Tournament::Of(event).rewardValue;
	std::erase_if(boxes, [place](auto& box) { return place < box.rank_from || box.rank_to < place; });
	ASSERT_EQ(boxes.size(), 1u);
	auto& prize = boxes[0].reward_gift[0];
	int before = RewardKinds::Of(prize.type).balance(-1);
	Die();
	WaitForPopup<UILeader>();
	player.Wait(2);
	EXPECT_FALSE(PopupManager::Find<UIGameReward>()); // he may look who won
	player.Hit(Key::Escape);
	TakeItsPresent();
	EXPECT_EQ(RewardKinds::Of(prize.type).balance(-1), before + prize.number);
	Die();
	player.Wait(5);
	EXPECT_EQ(Tournament::Board().eventWithPrize, -1);
	EXPECT_EQ(RewardKinds::Of(prize.type).balance(-1), before + prize.number);
}

TEST_F(TournamentTest, WhoEndsTheGameAfterHisLastLevelIsOnTheListNevertheless) {
	int event = Tournament::Week().Id();
	Win(22);
	player.PlayUntil([&] { return Score(event) == 22; });
	EXPECT_EQ(Ask("get_me", event)["data"]["is_unlocked"], 0); // the present waits for him
	server.Ask("test/clock", R"({"seconds": 432000})");
	Die();
	WaitForPopup<UILeader>();
	TakeItsPresent();
}

TEST_F(TournamentTest, PointsOutlastASlipInTheServersList) {
	int event = Tournament::Week().Id();
	std::string list = server.folder.path + "/events.json", good = *Files::Read(list);
	auto arrived = [] { return DataManager::Get().common.GetString("score_event_ht") == "[]"; };
	Files::Write(list, good.substr(0, good.size() / 2)); // somebody is just saving it
	Win(9);
	player.PlayUntil(arrived);
	EXPECT_EQ(Score(event), 9);
	GoHome();
	Win(0);
	Files::Write(list, R"([{"type": "event-ht", "first": "soon"}])");
	LevelManager::Won.Run({1, 28, GamePlayManager::Instance()->currentLevelData, {.cleanRooms = 5}, {}});
	player.PlayUntil([frames = 0]() mutable { return ++frames == 1000; }); // the server answers meanwhile
	EXPECT_FALSE(arrived());
	EXPECT_EQ(Tournament::GetScore(event), 14); // he needn't fear for them
	Files::Write(list, good);
	GoHome();
	player.PlayUntil(arrived);
	EXPECT_EQ(Score(event), 14);
}

TEST_F(TournamentTest, TheJudgeCountsWhatHeSays) {
	const LevelData data;
	const LevelDataCount count{
		.likes = 2, .smiles = 3, .match_keys = 5, .cleanRooms = 6, .dishes = {{"coffee", 4}, {"cake", 9}, {"milk", 3}}};
	auto after = [&](int level) {
		GamePlayManager::currentLevel = level;
		return LevelResult{1, level, data, count, {.gold = 100}};
	};
	auto ask = [&](int countBy) {
		LetCount(countBy);
		APIServerManager::Instance()->DoLogin();
	};
	const int expected[]{100 + 100, 2, 3, 1, 5, 6, 7}; // coins once more when a film doubles them
	int event = Tournament::Week().Id(), total = 0;
	for (int countBy = 1; countBy <= 7; ++countBy) {
		SCOPED_TRACE(countBy);
		ask(countBy);
		player.PlayUntil([=] { return Tournament::GetCurrentEvent()->count_by == countBy; });
		LevelManager::Won.Run(after(25)); // it wasn't open yet
		LevelManager::Lost.Run(after(28));
		LevelManager::GivenUp.Run(after(28));
		LevelManager::Won.Run(after(28));
		UIGameWin::coinsDoubled(100);
		total += expected[countBy - 1];
		player.PlayUntil([] { return DataManager::Get().common.GetString("score_event_ht") == "[]"; });
		EXPECT_EQ(Score(event), total);
	}
	player.LookAround();
	ask(8);
	player.PlayUntil([&] {
		player.Hit(Key::Escape);
		return !Tournament::Week().IsOn();
	});
	EXPECT_FALSE(player.Sees("btnEventHT"));
	EXPECT_FALSE(Log::Errors().empty());
	Log::ClearErrors();
}

TEST_F(TournamentTest, ATapAsksAgainForWhatIsMissing) {
	for (int i = 0; i < 20; ++i) server.Plan("event-ht/get_reward_config", R"({"drop": "request"})");
	player.Restart();
	Arrive();
	player.LookAround();
	WaitForWeek();
	UILeader::OpenCurrent();
	player.PlayUntil([] { return PopupManager::Find<MsgBoxController>(); }); // there is no connection
	server.Stop();
	server.Start();
	player.PlayUntil([&] {
		player.Wait(1);
		player.Hit(Key::Escape);
		player.Wait(1);
		if (PopupManager::IsNoActivePopup()) player.Tap("btnEventHT");
		return PopupManager::Find<UIQuest>();
	});
}

TEST_F(TournamentTest, WhoHasNoNameIsAskedForOneAndNoLevelStarts) {
	DataManager::Get().common.SetInt("intro_event_ht", Tournament::Week().Id()); // the judge has been here
	player.LookAround();
	DataManager::Get().currency.SetInt("change_name", 0);
	ASSERT_TRUE(UIQuest::Open());
	player.Wait(1);
	player.Tap("UIQuestHT(Clone)/btnPlay");
	player.Wait(1);
	player.Tap("inputName");
	player.Type("Pelle");
	player.Tap("btnOke");
	player.PlayUntil([] { return !PopupManager::Find<UIUserProfile>(); });
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "");
	EXPECT_TRUE(player.Sees("handTouch")); // it goes on there
}

TEST_F(TournamentTest, EveryPlaceHasABoxAndEveryHotelADrink) {
	int event = Tournament::Week().Id(), next = 1;
	const Json boxes = Ask("get_reward_config", event);
	for (auto& box : boxes["data"]) {
		EXPECT_EQ(box["rank_from"], next);
		EXPECT_FALSE(box["reward_gift"].empty());
		next = box["rank_to"].get<int>() + 1;
	}
	EXPECT_GT(next, 30);
	for (int countBy = 1; countBy <= 7; ++countBy) {
		LetCount(countBy);
		EXPECT_GT(Ask("get_event_info", event)["data"]["join_require"], 0) << countBy;
	}
	for (auto& hotel : HotelDataManager::GetListMapData()) {
		std::string orders = *Files::Read("content/hotels/" + std::to_string(hotel.hotel_id) + "/parts/Orders.json");
		auto serves = [&](auto& drink) { return orders.find("\"" + drink + "\"") != std::string::npos; };
		EXPECT_TRUE(std::ranges::any_of(TableManager::Get().tableGlobal->listDrink, serves))
			<< "listDrink, hotel " << hotel.hotel_id;
	}
}
