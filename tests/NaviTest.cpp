/*
 * Plays the way through the list of hotels as a player would, by taps, hands to follow and texts
 * on the screen. A test first brings the save into some state, mostly through ArriveWith, then
 * waits for the map and checks what opens there and which hotel is the current one. The save, the
 * tables and the device clock are shared by the whole game. Errors logged during a test make it
 * fail at its end, unless the test clears them.
 */
#include <gtest/gtest.h>
#include <thread>
#include "engine/Files.h"
#include "game/base/InternetManager.h"
#include "game/base/TimeUtils.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/MapController.h"
#include "game/map/navi/NaviController.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/FocusHole.h"
#include "game/ui/PopupManager.h"
#include "tests/HttpServer.h"
#include "tests/ScriptedPlayer.h"
#include "tests/ZipFile.h"

// The list of hotels, and the way from one hotel to the next.
struct NaviTest : testing::Test {
	int64_t now = 1'800'000'000; // on the clock of tests that set it; the game looks at it until its end
	ScriptedPlayer player;
	void SetUp() override { Log::ClearErrors(); }
	void TearDown() override {
		EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
		InternetManager::SetCheck({});
	}

	// The tutorial marks are set first, so that no lesson stands in the way of the taps. The
	// tables are changed once the map scene is there, and the short wait lets the game meet the
	// change.
	void ArriveWith(
		int levelsWon, const std::function<void()>& changeTables = [] {}) {
		DataManager::Get().tutorial.SetInt("mtut_deco", 1);
		DataManager::Get().currency.SetLevelMap(1, levelsWon);
		for (const char* seen : {"mtut_navi", "mtut_lv7", "mtut_lv28", "mtut_lv30", "mtut_spin", "fashion_unlock"})
			DataManager::Get().tutorial.SetInt(seen, 1);
		player.WaitUntil(GameUtils::InSceneMap);
		player.ForgoOffers();
		changeTables();
		player.Wait(0.3);
	}
	void TapTwice(const std::string& name) {
		// The place is worked out before the first tap, since that tap may take the button away,
		// and a second search by name would then find nothing.
		Vec2 place = player.Find(name).WorldAt() * 100;
		player.Tap(name);
		player.TapAt(place);
	}
	void Follow(const std::string& step) { // the hand that points at something in a popup
		player.WaitFor(step);
		player.WaitUntil([&] {
			player.Wait(0.5);
			return player.FollowHand();
		});
	}
	// Tells hotels 1 and 2 apart: at hotel 1 the second must still be locked, at hotel 2 it must
	// be unlocked.
	void ExpectAtHotel(int hotel) {
		EXPECT_EQ(GamePlayManager::currentHotel, hotel);
		EXPECT_EQ(HotelDataManager::IsUnLock(2), hotel == 2);
	}
};

TEST_F(NaviTest, CoinsAreTakenOnceInSomeHours) {
	ArriveWith(8);
	// From here the game's time stands still unless the test moves it.
	TimeUtils::SetDeviceClock([this] { return now; });
	player.WaitFor("btnWorldMap/redDot");
	player.Tap("btnWorldMap");
	player.Wait(1);
	TapTwice("hotel1/btnClaim");
	EXPECT_EQ(CurrencyManager::GetCoin(1), 120);
	player.Wait(1);
	EXPECT_EQ(player.Read("hotel1/txtTimeLeft"), "04:00:00");
	// This is 14399 seconds, one short of the four hours, so there may be no button and no red dot
	// yet.
	now += 4 * 3600 - 1;
	player.Wait(1.1);
	EXPECT_FALSE(player.Sees("hotel1/btnClaim"));
	EXPECT_FALSE(player.Sees("btnWorldMap/redDot"));
	// Goes past the missing button: the claim itself has to refuse, or the coins would already be
	// 240.
	PopupManager::Find<NaviController>()->GetNaviItem(1)->Claim();
	EXPECT_EQ(CurrencyManager::GetCoin(1), 120);
	// The missing second makes 14400, and the next 120 coins are due.
	now += 1;
	player.Wait(1.1);
	player.Tap("hotel1"); // anywhere on its card
	EXPECT_EQ(CurrencyManager::GetCoin(1), 240);
	player.Wait(1);
	player.Tap("hotel1/btnEnter");
	player.Wait(1);
	EXPECT_FALSE(PopupManager::Find<NaviController>());
}

TEST_F(NaviTest, ThePlayerLearnsWhereCoinsWait) {
	// No tutorial marks are set here, unlike in ArriveWith, as the hands of the lesson are what
	// this test follows.
	DataManager::Get().currency.SetLevelMap(1, 8);
	player.WaitUntil([] { return !TableManager::Get().tableMap->datas.empty(); });
	player.ForgoOffers();
	for (const char* place : {"btnWorldMap", "UINavi(Clone)"}) Follow(place);
	player.Wait(1);
	// The face in the speech bubble must not cover the texts that the lesson is about.
	for (const char* text : {"hotel1/txtTimeLeft", "hotel2/txtLocked"})
		EXPECT_FALSE(FocusModel::Around({}, {&player.Find(text)}).Touches(FocusModel::Around({}, {&player.Find("bubble/face")})))
			<< text;
	Follow("UINavi(Clone)");
	player.Wait(1);
	EXPECT_EQ(CurrencyManager::GetCoin(1), 120);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
}

TEST_F(NaviTest, ALockedHotelIsNotEntered) {
	// One level short of the 30 that finish the hotel.
	ArriveWith(29);
	auto* list = NaviController::Open();
	player.Wait(1);
	player.Tap("hotel2");
	player.WaitFor("UIMsgBox(Clone)");
	// Asks the list directly, so that the refusal doesn't depend on the card alone.
	list->GoTo(2);
	player.Wait(2);
	ExpectAtHotel(1);
}

TEST_F(NaviTest, FromTheLastLevelToTheNextHotel) {
	ArriveWith(30);
	player.WaitFor("UICompletedHotel(Clone)");
	player.Restart(); // closed too early, it comes again
	Follow("UICompletedHotel(Clone)");
	player.WaitFor("UITutorial(Clone)");
	EXPECT_TRUE(player.FollowHand()); // as soon as somebody asks for it
	player.WaitFor("UIGiftBox(Clone)/txtTap");
	ExpectAtHotel(2);
	EXPECT_GT(CurrencyManager::GetGem(), 0);
	player.TapAt({});
	player.Wait(2);
	player.Tap("btnPlay2");
	player.WaitFor("UILevelGoal(Clone)");
	player.Wait(1);
	player.Tap("UILevelGoal(Clone)/btnPlay");
	player.WaitUntil([] { return GamePlayManager::inGame; });
	EXPECT_EQ(GamePlayManager::currentLevel, 1);

	// By now the move is saved: the second hotel stays the current one and nothing is announced
	// again.
	player.Restart();
	player.WaitForMap();
	player.Wait(1);
	ExpectAtHotel(2);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
}

TEST_F(NaviTest, AHotelThatIsAddedLaterIsAnnounced) {
	// With a single hotel in the table there is no next one to lead to.
	ArriveWith(30, [] { TableManager::Get().tableMap->datas.resize(1); });
	player.WaitFor("UIComingSoon(Clone)");
	// After the first restart the finished hotel is announced. After the second the map must be
	// free, with the play button of the next hotel.
	for (const char* expected : {"UICompletedHotel(Clone)", "btnPlay2"}) {
		player.Restart();
		player.WaitUntil(GameUtils::InSceneMap);
		TableManager::Get().tableMap->datas.resize(2);
		player.WaitForMap();
		player.WaitFor(expected);
		EXPECT_EQ(PopupManager::IsNoActivePopup(), expected == std::string("btnPlay2"));
	}
}

TEST_F(NaviTest, WhoHadFinishedAHotelThatGrewIsLedOnAfterItsNewLevels) {
	player.WaitForMap(2, 11);
	// The mark of the earlier celebration is still in the save. With 10 levels won nothing may
	// open, with 20 the popup has to come in spite of the mark.
	DataManager::Get().GetDataHotel(2)->ShowCompleted = 1;
	for (int won : {10, 20}) {
		DataManager::Get().GetDataHotel(2)->SetLevel(won);
		player.Restart();
		player.WaitForMap();
		player.Wait(3);
		EXPECT_EQ(player.Sees("UICompletedHotel(Clone)"), won == 20);
	}
}

// The second hotel comes from a server here.
struct HotelDownloadTest : NaviTest {
	// Atomic, because the server reads and counts while the test goes on and changes them.
	std::atomic<int> asked = 0, failures = 0;
	std::atomic<bool> isThere = false;
	std::string bytes = [this] {
		std::string archive = player.device.path + "/hotel.zip";
		WriteZip(archive, {{"hotels/2/navitest.txt", "welcome"}});
		return *Files::Read(archive);
	}();
	// Declared last, so it starts when the bytes are ready and stops before they go. With one
	// failure planned, request 1 gets the 404, and request 2 is held until isThere is set. A test
	// that lets a request through must set it, or the answer never comes.
	HttpServer server{[this](auto&) {
		if (++asked <= failures) return HttpServer::Answer("sorry", "404 Not Found");
		while (!isThere) std::this_thread::sleep_for(std::chrono::milliseconds(1));
		return HttpServer::Answer(bytes);
	}};

	void Arrive(int levelsWon) {
		InternetManager::SetCheck([] { return true; });
		ModelDownload bundle{.file_key = "hotel2", .file_name = "hotel2", .path_save = "files"};
		bundle.path_download = server.Url("/hotel2");
		bundle.version = 10205001;
		bundle.is_zip = 1;
		bundle.hotel_id = 2;
		// The bundle replaces the whole table, so hotel 2 is the one thing to download.
		ArriveWith(levelsWon, [&] { TableManager::Get().tableBundleGamePlay->configs = {bundle}; });
	}
	void WaitForServer(const std::string& name) {
		player.PlayUntil([&] { return player.Sees(name); });
	}
};

TEST_F(HotelDownloadTest, TheNewestOneOfAnotherSaveComesByItself) {
	Arrive(8);
	// The save says that hotel 2 is open while its files are still missing, as after choosing the
	// save of another device.
	DataManager::Get().currency.SetUnLock(2, 1);
	GameEventManager::Instance()->chooseServerData = true;
	MapController::Instance()->AskAgain(AutoPopup::ChosenHotel);
	player.WaitFor("UIMsgBox(Clone)");
	player.Wait(1);
	// The server still holds its answer, so the progress can't be over yet.
	EXPECT_TRUE(player.Sees("hotel2/txtDownloadProgress"));
	isThere = true;
	WaitForServer("hotel2/btnClaim");
	EXPECT_FALSE(player.Sees("UIMsgBox(Clone)"));
}

TEST_F(HotelDownloadTest, ADownloadBelongsToItsHotel) {
	// Set before the player arrives, so that the first request is sure to meet it.
	failures = 1;
	Arrive(30);
	Follow("UICompletedHotel(Clone)");
	player.Wait(1);
	player.Tap("hotel2/btnDownload");
	WaitForServer("UIMsgBox(Clone)");
	player.Wait(1);
	player.Tap("UIMsgBox(Clone)/btnYes");
	player.Wait(1);
	player.Tap("hotel2/btnDownload");
	WaitForServer("hotel2/txtDownloadProgress");
	// Neither a tap on the card nor closing the list may start the download anew or stop it. The
	// count of 2 requests below, one refused and one served, shows that.
	player.Tap("hotel2");
	player.Tap("UINavi(Clone)/btnClose");
	player.Wait(1);
	NaviController::Open();
	player.Wait(1);
	EXPECT_TRUE(player.Sees("hotel2/txtDownloadProgress"));
	EXPECT_FALSE(player.Sees("hotel1/txtDownloadProgress"));
	ExpectAtHotel(1);
	isThere = true;
	WaitForServer("hotel2/btnEnter");
	EXPECT_EQ(asked, 2);
	Follow("UINavi(Clone)");
	player.Wait(2);
	ExpectAtHotel(2);
	Log::ClearErrors(); // of the failed attempt
}
