#include <gtest/gtest.h>
#include "engine/Template.h"
#include "game/base/InternetManager.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/DataMiniGame.h"
#include "game/data/TableManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/MiniGamePromote.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/TopBarManager.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"
#include "tests/AssetFolder.h"
#include "tests/ScriptedPlayer.h"

// How players find the games room.
struct GamesRoomTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override { InternetManager::SetCheck([] { return true; }); }
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }
	static DataMiniGame& Save() { return DataManager::Get().minigame; }
	bool IsAsked() {
		MapController::Instance()->AskAgain(AutoPopup::MiniGamePromotion);
		player.Wait(1);
		return player.FrontPopup() == "UIMiniGamePromote";
	}
};

TEST_F(GamesRoomTest, ItsTutorialLeadsToTheFirstGame) {
	player.WaitForMap(2, 6);
	DataManager::Get().tutorial.SetInt("minigame_unlock", 0);
	MapController::Instance()->AskAgain(AutoPopup::MiniGameTutorial);
	int tickets = TicketMiniGameManager::GetHeart();
	player.WaitUntil([] { return TutorialMapManager::IsRunning("minigame_unlock"); });
	player.Wait(1);
	ASSERT_TRUE(player.FollowHand());
	player.Wait(1.5);
	EXPECT_TRUE(player.Sees("uiInfor/btnBlur"));
	player.TapAt({0, 0});
	player.Wait(1);
	EXPECT_FALSE(player.Sees("uiInfor/btnBlur"));
	ASSERT_TRUE(player.FollowHand());
	player.Wait(1);
	EXPECT_TRUE(MiniGameController::IsPlaying());
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets - 1);
	EXPECT_FALSE(TutorialMapManager::IsRunning());
}

TEST_F(GamesRoomTest, AHelpingHandIsAskedForNowAndThen) {
	player.WaitForMap(1, 12);
	const LevelData data;
	const LevelResult level{.hotel = 1, .level = 12, .data = data};
	auto win = [&](int times) {
		for (int i = 0; i < times; ++i) LevelManager::Won.Run(level);
	};
	auto close = [&] {
		player.Hit(Key::Escape);
		player.Wait(.6);
	};
	win(4);
	EXPECT_FALSE(IsAsked());
	win(1);
	EXPECT_TRUE(IsAsked());
	close();
	EXPECT_FALSE(IsAsked()) << "it was just asked";
	LevelManager::GivenUp.Run(level);
	EXPECT_FALSE(IsAsked());
	LevelManager::Lost.Run(level);
	ASSERT_TRUE(IsAsked());

	int gems = CurrencyManager::GetGem(), tickets = TicketMiniGameManager::GetHeart();
	player.Tap("btnPlay");
	player.WaitUntil([&] { return MiniGameController::IsPlaying() && !player.Sees("blockTouch"); });
	IMiniGame::Instance()->SolveBoard();
	player.WaitFor("UIPromoteWin(Clone)");
	player.Wait(.6);
	player.Tap("btnClaim");
	player.Wait(3);
	EXPECT_FALSE(MiniGameController::IsPlaying());
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 5);
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets);
	LevelManager::Lost.Run(level);
	EXPECT_FALSE(IsAsked()) << "enough for today";
	player.LetTimePass(86400);
	EXPECT_TRUE(IsAsked());
	close();
	CheatManager::Run("btnResetMinigamePromote");
	EXPECT_TRUE(IsAsked()) << "the first time needs no reason";
	close();

	LevelManager::Lost.Run(level);
	for (int won : {10, 30}) { // too early; and then the room itself is open
		DataManager::Get().currency.SetLevelMap(1, won);
		DataManager::Get().currency.SetUnLock(2, won == 30);
		DataManager::Get().currency.SetLevelMap(2, 5);
		EXPECT_FALSE(IsAsked()) << won;
	}
}

TEST_F(GamesRoomTest, ADamagedGameGivesWayToTheOneThatCameWithIt) {
	player.WaitForMap(2, 10);
	auto& model = TableManager::Get().tableMiniGame->config[1];
	for (const char* fromServer : {"{ nonsense", R"({"width": 5})"}) {
		AssetFolder newer;
		newer.Write({{model.download_path + ".json", fromServer}});
		Templates::Forget(model.download_path);
		EXPECT_TRUE(MiniGameController::InitGame(model, false)) << fromServer;
		MiniGameController::QuitGamePromote();
		player.Wait(.1);
	}
	EXPECT_EQ(Log::Errors().size(), 1u);
	Log::ClearErrors();
}

TEST_F(GamesRoomTest, WhoLogsOutLeavesNoGameBehind) {
	player.WaitForMap(2, 10);
	for (int i = 0; i < 2; ++i) {
		ASSERT_TRUE(MiniGameController::InitGame(TableManager::Get().tableMiniGame->config[0], false));
		player.Wait(1);
		EXPECT_EQ(IMiniGame::Instance()->run.score, 0);
		IMiniGame::Instance()->run.score = 100;
		GameEventManager::leaving.Run();
		player.Wait(1);
		EXPECT_FALSE(MiniGameController::IsPlaying() || IMiniGame::Instance() || TopBarManager::IsShown());
		EXPECT_EQ(player.FrontPopup(), "");
		EXPECT_EQ(Save().Ruby, 0);
		EXPECT_EQ(DataMiniGame::playing, "none");
	}
}
