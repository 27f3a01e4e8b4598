#include <gtest/gtest.h>
#include "game/base/GameManager.h"
#include "game/contests/endless/UIFinishEndless.h"
#include "game/contests/endless/UILeader.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UISecondChance.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/player/RewardKinds.h"
#include "game/players/MyProfile.h"
#include "game/ui/PopupManager.h"
#include "tests/LevelBot.h"
#include "tests/TestServer.h"

using namespace EventEndless;
namespace Shift = EventEndless::APIManager;

// Weekends on the real server.
struct NightShift : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void SetUp() override {
		Log::ClearErrors();
		server.RunOnly({"event-endless"});
		server.GoToNext("event-endless");
		Arrive();
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void Arrive() {
		player.WaitForMap(1, 28);
		MyProfile::Settle();
		player.PlayUntil([] { return APIServerManager::IsLoggedIn() && Shift::Weekend().IsKnown(); });
	}
	Json Ask(const std::string& path, Json body) {
		return server.Ask("event-endless/" + path, body.dump(), DataLoginUtils::SyncToken.Get());
	}
	Json Me(int event) { return Ask("get_me", {{"event_id", event}})["data"]; }

	void BeginNight() {
		UILeader::OpenCurrent();
		player.PlayUntil([] { return PopupManager::Find<UILeader>(); });
		player.Wait(1);
		player.Tap("UILeaderEndless(Clone)/btnPlay");
		player.WaitFor("UILevelGoalEndless(Clone)/btnPlay");
		player.Wait(1);
		player.Tap("UILevelGoalEndless(Clone)/btnPlay");
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
	}
};

TEST_F(NightShift, ANightEndsInFiveWaysAndCountsTheSame) {
	HeartManager::SetFullHeart();
	int hearts = HeartManager::GetHeart(), coins = CurrencyManager::GetCoin(1), event = Shift::GetCurrentEvent()->id, total = 0;
	auto& level = *GamePlayManager::Instance();
	for (std::string end : {"key", "order", "trash", "called", "closed"}) {
		SCOPED_TRACE(end);
		player.LookAround();
		BeginNight();
		GamePlayManager::dataCount = {.gold = 10, .likes = 10, .smiles = 10, .keys = 10, .match_keys = 10};
		if (end == "key") level.HandleMissKey();
		if (end == "order") level.HandleMissOrder();
		if (end == "trash") level.HandleTrashItem();
		if (end == "called") {
			level.PauseGame(true);
			player.Wait(1);
			player.Tap("btnQuit");
		} else if (end != "closed") {
			player.WaitFor("UISecondChance(Clone)");
			player.Wait(3);
			player.Tap("btnClose");
		}
		total += 10;
		if (end == "closed") {
			GameManager::quitting.Run();
			player.Restart();
			Arrive();
		} else {
			player.WaitFor("UIFinishEndless(Clone)/btnContinue");
			player.Wait(1);
			EXPECT_EQ(player.Read("txtScore"), "10");
			EXPECT_EQ(player.Sees("panelHighScore"), end == "key");
			player.Tap("btnContinue");
			player.PlayUntil([] { return PopupManager::Find<UILeader>(); });
		}
		player.PlayUntil([&] { return Me(event)["total_score"] == total; });
		EXPECT_EQ(Me(event)["best_score"], 10);
	}
	EXPECT_EQ(HeartManager::GetHeart(), hearts);
	EXPECT_EQ(CurrencyManager::GetCoin(1), coins);
}

TEST_F(NightShift, EachPrizeComesOnceWhateverGetsLost) {
	std::map<RewardType, int> owned, expected;
	auto types = {RewardType::Gem, RewardType::Coin, RewardType::SuperStaff, RewardType::Rocket, RewardType::Genie,
		RewardType::DoubleIncome};
	for (auto type : types) owned[type] = RewardKinds::Of(type).balance(-1);
	auto expect = [&](const std::vector<GameRewardItem>& rewards) {
		for (auto& reward : rewards) expected[reward.type] += reward.number;
		for (auto type : types) EXPECT_EQ(RewardKinds::Of(type).balance(-1) - owned[type], expected[type]) << ToName(type);
	};
	player.LookAround();
	int event = Shift::GetCurrentEvent()->id;
	const auto forHimself = Shift::GetRewardsMe(Shift::GetCurrentEvent()->count_by);
	int points = forHimself[1].goal;

	BeginNight();
	GamePlayManager::dataCount = {.gold = points, .likes = points, .smiles = points, .keys = points, .match_keys = points};
	server.Plan("event-endless/add_score", R"({"drop": "answer"})");
	GamePlayManager::Instance()->PauseGame(true);
	player.Wait(1);
	player.Tap("btnQuit");
	player.WaitFor("UIFinishEndless(Clone)/btnContinue");
	player.Kill(); // the server knows, the game doesn't
	player.Restart();
	Arrive();
	player.PlayUntil([&] { return Shift::GetMeData(event) && Shift::GetMeData(event)->total_score == points; });
	player.LookAround();
	server.Plan("event-endless/claim_reward_me", "{}");
	server.Plan("event-endless/claim_reward_me", R"({"drop": "answer"})"); // of the second one
	UILeader::OpenCurrent();
	player.PlayUntil([&] { return player.FrontPopup() == "UIGiftBox"; });
	player.TakePresent();
	expect(forHimself[0].rewards);
	player.PlayUntil([&] { return Me(event)["level_me"] == 2; });
	player.Restart();
	Arrive();
	player.PlayUntil([&] { return player.FrontPopup() == "UIGiftBox"; });
	player.TakePresent();
	expect(forHimself[1].rewards);

	server.Ask("test/clock", R"({"seconds": 345600})"); // Tuesday
	server.Plan("event-endless/claim_reward_event", R"({"drop": "answer"})");
	player.Restart();
	Arrive();
	player.PlayUntil([&] { return Ask("get_reward_events", Json::object())["data"].empty(); });
	Json me = Me(event);
	auto prize = Shift::GetBand(Shift::bestRank, me["best_rank"])->rewards;
	auto& second = Shift::GetBand(Shift::totalRank, me["total_rank"])->rewards;
	prize.insert(prize.end(), second.begin(), second.end());
	expect({});
	player.Restart();
	Arrive();
	player.PlayUntil([&] { return player.Sees("uiReward"); });
	player.Picture("night-prizes");
	expect(prize);
	player.Tap("btnClaim");
	player.LookAround();
	player.Restart();
	Arrive();
	player.LookAround();
	expect({});
}
