/*
 * Checks that popups open in front of each other, call back at the right moments and are gone once
 * closed, also when the game's time is stopped. The last test puts the player past the last level,
 * where a popup must appear a single time.
 */
#include <gtest/gtest.h>
#include "game/data/MapTables.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// A popup made of the shared frame only, which any template may be.
struct PopupTest : testing::Test {
	ScriptedPlayer player;
	UIPopup* Open(const std::string& suffix = "") { return PopupManager::OpenPopup("prefabs/kit/Popup", suffix); }
};

TEST_F(PopupTest, OpensInFrontAndClosesForGood) {
	std::string log;
	Ref<UIPopup> first = Open(), second = Open("2");
	ASSERT_TRUE(first && second);
	EXPECT_LT(first->GetCurrentPopupSortingOrder(), second->GetCurrentPopupSortingOrder());
	// Set before the next frame runs, or the showing could be missed. By the time hideCallBack
	// runs, the popup must no longer be listed as active.
	second->showCallBack = [&] { log += "shown "; };
	second->hideCallBack = [&] { log += PopupManager::GetActivePopup("Prefabs/Kit/Popup2") ? "still there " : "gone "; };
	player.Wait(0.6);
	player.Tap("btnClose");
	player.Wait(0.3);
	EXPECT_EQ(log, "shown gone ");
	EXPECT_TRUE(first);
	EXPECT_FALSE(second);
	first->Release();
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
	EXPECT_FALSE(Open("3") == nullptr);
	PopupManager::CloseAllPopups();
	EXPECT_FALSE(PopupManager::OpenPopup("prefabs/nowhere"));
}

TEST_F(PopupTest, ClosesAlsoWhileTimeStandsStill) {
	World::Get().timeScale = 0;
	Open();
	player.Wait(0.6);
	player.Tap("btnClose");
	player.Wait(0.3);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
}

TEST(MapPopupsTest, WhoHasWonEverythingIsToldOnce) {
	ScriptedPlayer player;
	player.WaitForMap();
	const MapData& last = HotelDataManager::GetListMapData().back();
	player.Restart();
	// One past the last level of the last hotel.
	player.WaitForMap(last.hotel_id, last.total_level + 1);
	player.WaitFor("UIComingSoon(Clone)", 3);
	player.Wait(1);
	player.Tap("UIComingSoon(Clone)/btnOk");
	player.Restart();
	player.WaitForMap();
	player.Wait(2);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
}
