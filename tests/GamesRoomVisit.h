#pragma once
#include <gtest/gtest.h>
#include "game/base/InternetManager.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/map/MapButtons.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/common/HelpPanel.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/WithFilms.h"

// A player for whom the games room is open. Nothing that he does may be logged as an error.
struct GamesRoomVisit : WithFilms, testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
		player.WaitForMap(2, 10);
		Log::ClearErrors();
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void TapRoom() { // the way there is long
		MapButtons::ScrollTo("btnMiniGame");
		player.Wait(.2);
		player.Tap("btnMiniGame");
	}
	static DataMiniGame& Save() { return dataMiniGame; }
	void Open(int gameId, bool isPromote = false) {
		ASSERT_TRUE(MiniGameController::InitGame(tableMiniGame->config.at(gameId - 1), isPromote));
		PassHelp();
	}
	void PassHelp() { // if it comes
		player.Wait(1);
		while (PopupManager::Find<HelpPanel>()) {
			player.Hit(Key::Escape);
			player.Wait(.6);
		}
	}
};
