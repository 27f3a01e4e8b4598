/*
 * Checks the order and timing of scene changes. Handlers and callbacks write into one shared
 * history, and the tests compare it after waits just before and just after something is due. They
 * cover requests that queue up, a change that is held back, a popup that is closed too early, and
 * a newer request that overtakes an older one.
 */
#include "game/ui/GameSceneManager.h"
#include <gtest/gtest.h>
#include "engine/Scenes.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

static std::string history;
static void Note(const std::string& scene) { history += scene + " "; }

struct GameSceneManagerTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		player.WaitForMap();
		// The first way to the map is not part of the history, so it is cleared after the arrival.
		history.clear();
		Scenes::Loaded().Add<&Note>();
		Log::ClearErrors();
	}
};

TEST_F(GameSceneManagerTest, RequestsWaitForTheirTurn) {
	auto note = [](const char* what) { return [what] { history += what; }; };
	auto another = [&] {
		history += "first ";
		GameSceneManager::LoadScene("Map", {.onPrefabLoaded = note("up "), .loadSceneDoneCallBack = note("third ")});
	};
	GameSceneManager::LoadScene("DownloadData", {.loadSceneDoneCallBack = another});
	// This request stands in the queue before the one that the first callback makes, so its popup
	// comes up before that of the map. Its scene can't be loaded: its last callback stays silent,
	// one error is logged, and the queue goes on.
	GameSceneManager::LoadScene("Nowhere", {.onPrefabLoaded = note("up "), .loadSceneDoneCallBack = note("never ")});
	player.Wait(0.9);
	EXPECT_EQ(history, "");
	player.Wait(0.2);
	// The request's own callback runs before the handlers of Loaded(), so the word first stands
	// before the scene's name.
	EXPECT_EQ(history, "first DownloadData ");
	player.Wait(3);
	EXPECT_EQ(history, "first DownloadData up up third Map ");
	EXPECT_FALSE(LoadingController::Instance());
	EXPECT_EQ(Log::Errors().size(), 1u); // there is no such scene
}

TEST_F(GameSceneManagerTest, HoldsTheChangeAndThePopup) {
	// Two things are held here: the scene waits at 100 % for ActiveScene(), and the popup then
	// stays until HideLoadingUi().
	GameSceneManager::LoadScene("Map", {.allowSceneActivation = false, .destroyLoadingPrefab = false});
	player.Wait(2);
	EXPECT_EQ(history, "");
	EXPECT_EQ(player.Read("txtLoading"), "Loading … 100 %");
	GameSceneManager::ActiveScene();
	player.Wait(0.9);
	EXPECT_EQ(history, "");
	player.Wait(1);
	EXPECT_EQ(history, "Map ");
	ASSERT_TRUE(LoadingController::Instance());
	EXPECT_GT(LoadingController::Instance()->GetCurrentPopupSortingOrder(),
		PopupManager::GetSortingLayer(1)); // the new scene's top bar
	GameSceneManager::HideLoadingUi();
	player.Wait(0.3);
	EXPECT_FALSE(LoadingController::Instance());
}

TEST_F(GameSceneManagerTest, GetsThereThoughTimeStandsStillOrThePopupIsClosed) {
	World::Get().timeScale = 0;
	GameSceneManager::LoadScene("Map");
	player.Wait(1.5);
	EXPECT_EQ(history, "Map ");
	GameSceneManager::LoadScene("Map");
	player.Wait(0.3);
	// Closing the popup doesn't cancel the change. It comes at once, after 0.4 seconds instead of
	// about one.
	PopupManager::CloseAllPopups();
	player.Wait(0.1);
	EXPECT_EQ(history, "Map Map ");
}

TEST_F(GameSceneManagerTest, TheNewestRequestDecidesWhereTheRoadEnds) {
	float shown = 0;
	GameSceneManager::LoadSceneCustom("Map", [&](float part) { shown = part; });
	player.Wait(1);
	GameSceneManager::LoadScene("DownloadData"); // doesn't wait for one without a popup
	player.Wait(1.2);
	EXPECT_EQ(history, "DownloadData ");
	// The overtaken request must not report that it is complete.
	EXPECT_LT(shown, 1);
}
