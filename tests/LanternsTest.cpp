#include <gtest/gtest.h>
#include "engine/Contains.h"
#include "engine/Scenes.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/data/DataHalloween.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerController.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/net/APIServerManager.h"
#include "tests/LevelBot.h"
#include "tests/TestServer.h"

using namespace EventHalloween;

static DataHalloween& Save() { return DataManager::Get().halloween; }

// Lantern Nights have just begun, and the player stands on the map.
struct LanternsTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void SetUp() override {
		Log::ClearErrors();
		server.RunOnly({"halloween2023"});
		server.GoToNext("halloween2023");
		Arrive();
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void Arrive() {
		player.WaitForMap(2, 5);
		player.PlayUntil([] { return APIServerManager::IsLoggedIn() && APIManager::Lanterns().IsKnown(); });
	}
};

struct SweetsTest : LanternsTest {
	int came = 0, brought = 0;
	void OnCame(CustomerController&) { ++came; }
	void OnBrought(CustomerController&) { ++brought; }
	void SetUp() override {
		LanternsTest::SetUp();
		player.LookAround();
		CustomerController::onCame.Add<&SweetsTest::OnCame>(this);
		CustomerController::onBrought.Add<&SweetsTest::OnBrought>(this);
		TableManager::Get().tableHalloween->halloweenConfig.candyPerLvl = {{1, 1000, 100, 100}}; // everybody brings one
		Scenes::Load("GamePlay");
		player.Wait(1);
	}
	void TearDown() override {
		CustomerController::onCame.Remove<&SweetsTest::OnCame>(this);
		CustomerController::onBrought.Remove<&SweetsTest::OnBrought>(this);
		LanternsTest::TearDown();
	}
};

TEST_F(SweetsTest, WhoServesAllGetsOneFromEachGuestInEachHotel) {
	LevelBot bot(player);
	for (auto [hotel, level] : {std::pair(2, 5), {3, 4}, {4, 4}, {5, 4}, {1, 7}}) {
		SCOPED_TRACE("hotel " + std::to_string(hotel));
		came = brought = 0;
		int before = Save().Candy;
		auto result = bot.Play(hotel, level);
		EXPECT_TRUE(result.won);
		EXPECT_GE(came, 3);
		EXPECT_GE(brought, came - result.missed);
		EXPECT_EQ(Save().Candy - before, brought);

		// Nobody brings one with what can't be served.
		auto& ignored = TableManager::Get().tableHalloween->halloweenConfig.foodIgnoreCandy[0].foods;
		for (auto& step : GamePlayConfig::Instance()->stepDefine)
			for (auto& choice : step.subOrder) {
				auto* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(choice);
				ASSERT_TRUE(food) << choice;
				EXPECT_EQ(food->foodImage.empty() || food->isBag, Contains(ignored, choice)) << choice;
			}
	}
}
