#include <gtest/gtest.h>
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Preferences.h"
#include "game/base/InternetManager.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/player/HeartManager.h"
#include "game/services/AllAdsManager.h"
#include "game/services/PracticeFilms.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// A player who has a film to watch.
struct VideoTest : testing::Test {
	VideoTest() { AllAdsManager::newService = PracticeFilms::Make; }
	~VideoTest() override {
		AllAdsManager::newService = nullptr;
		PracticeFilms::next = FilmEnd::AsPlayed;
	}
	ScriptedPlayer player;
	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
	}
};

struct Interruption {
	const char* what;
	int hotel, level; // the next one to play
	int played;       // levels since the last interruption
	bool builtIn, own;
	int purchases = 0;
	bool taught = false; // a tutorial runs
	std::string place = "UIGameWin(Clone)_Close";
	int sinceLast = -1, sinceVideo = -1; // seconds; -1: never
};

// Once with the rules that are built in, once with the game's own table.
TEST_F(VideoTest, InterruptionsAreRare) {
	const Interruption cases[]{
		{"a beginner", 1, 5, 30, false, false},
		{"just before the built-in level", 1, 20, 30, false, false},
		{"at the built-in level", 1, 21, 0, true, false},
		{"second hotel, too early", 2, 6, 30, true, false},
		{"second hotel, too few levels", 2, 7, 3, true, false},
		{"second hotel", 2, 7, 4, true, true},
		{"who has bought something", 2, 9, 30, false, false, 1},
		{"who is being taught", 2, 9, 30, false, false, 0, true},
		{"a loss", 2, 9, 30, true, false, 0, false, "UIGameLose(Clone)_Open"},
		{"the win popup opens", 2, 9, 30, false, false, 0, false, "UIGameWin(Clone)_Open"},
		{"any popup", 2, 9, 30, false, false, 0, false, "UISetting(Clone)_Close"},
		{"119 s after the last one", 2, 9, 30, false, false, 0, false, "UIGameWin(Clone)_Close", 119},
		{"120 s", 2, 9, 30, true, false, 0, false, "UIGameWin(Clone)_Close", 120},
		{"ten minutes", 2, 9, 30, true, true, 0, false, "UIGameWin(Clone)_Close", 600},
		{"59 s after a video", 2, 9, 30, false, false, 0, false, "UIGameWin(Clone)_Close", -1, 59},
		{"60 s", 2, 9, 30, true, false, 0, false, "UIGameWin(Clone)_Close", -1, 60},
		{"half an hour", 2, 9, 30, true, true, 0, false, "UIGameWin(Clone)_Close", -1, 1800},
	};
	static bool taught;
	player.WaitForMap();
	auto isTaught = std::exchange(AllAdsManager::isTutorialRunning, [] { return taught; });
	const AdsConfig own = TableManager::Get().tableAds->adsConfig;
	auto stamp = [](const char* entry, int ago) {
		Preferences::SetText(entry, ago < 0 ? "" : ToText(TimeUtils::GetGameClockTime() + -ago));
	};
	for (auto& c : cases) {
		DataCurrency& save = DataManager::Get().currency;
		save.SetUnLock(2, c.hotel == 2);
		save.SetLevelMap(1, c.hotel == 2 ? 30 : c.level - 1);
		save.SetLevelMap(2, c.hotel == 2 ? c.level - 1 : 0);
		save.TotalBuyIAP = c.purchases;
		taught = c.taught;
		Preferences::SetInt("count_lv_ads", c.played);
		stamp("LAST_TIME_SHOW_INTERSTITIAL", c.sinceLast);
		stamp("LAST_TIME_SHOW_REWARDED", c.sinceVideo);
		for (bool isOwn : {false, true}) {
			TableManager::Get().tableAds->adsConfig = isOwn ? own : AdsConfig();
			EXPECT_EQ(AllAdsManager::CheckShowInterstitialByAdsPlace(c.place), isOwn ? c.own : c.builtIn) << c.what << isOwn;
		}
	}
	AllAdsManager::isTutorialRunning = isTaught;
}

TEST_F(VideoTest, ARemoteDocumentTakesTheTablesPlace) {
	auto read = [](const std::string& document) {
		Files::Write(App::DataFolder() + "remote_config.json", "{\"config_ads_android\": " + document + "}");
		TableManager::Get().Init();
		return AllAdsManager::GetRules();
	};
	auto rules = read(R"({"default_ads": {"min_level": 3, "place_ignore": ["UIShop(Clone)_Close"]}, "country_iap": ["US"],
		"country_iap_ads": {"min_level": 9}})");
	EXPECT_EQ(rules.min_level, 9);
	EXPECT_EQ(rules.place_ignore.size(), 20u);
	rules = read(R"({"default_ads": {"min_level": 3, "place_ignore": ["UIShop(Clone)_Close"]}})");
	EXPECT_EQ(rules.min_level, 3);
	EXPECT_EQ(rules.min_seconds, InterstitialConditionModel().min_seconds); // not the table's
	EXPECT_EQ(rules.place_ignore.size(), 21u);
	rules = read(R"({"default_ads": 7})");
	EXPECT_EQ(rules.min_seconds, 600); // the table's
	Log::ClearErrors();
}

// Hearts for a video, however it ends.
TEST_F(VideoTest, EachEndGivesItsRewardOnceOrNotAtAll) {
	player.WaitForMap(1, 9);
	player.Wait(2);
	auto open = [&] {
		while (HeartManager::GetHeart() > 1) HeartManager::Minus();
		BuyHeartController::Open();
		player.Wait(.6);
		player.Tap("btnWatch");
	};
	auto expect = [&](const char* what, int hearts, bool isOpen) {
		EXPECT_EQ(HeartManager::GetHeart(), hearts) << what;
		EXPECT_EQ(!!PopupManager::Find<BuyHeartController>(), isOpen) << what;
		EXPECT_FALSE(player.Sees("PracticeFilm(Clone)")) << what;
		PopupManager::CloseAllPopups();
		player.Wait(1);
	};

	open();
	player.WaitFor("PracticeFilm(Clone)", 1);
	player.Wait(4);
	player.Picture("film");
	player.Hit(Key::Escape); // before the end: without the reward
	player.Wait(.5);
	expect("left early", 1, true);

	open();
	player.WaitFor("PracticeFilm(Clone)/btnClose", 17);
	player.Picture("film-ended");
	player.Tap("PracticeFilm(Clone)/btnClose");
	player.Wait(.5);
	expect("watched", 3, false);

	open();
	player.WaitFor("PracticeFilm(Clone)", 2);
	PopupManager::CloseAllPopups();
	player.WaitFor("PracticeFilm(Clone)/btnClose", 17);
	EXPECT_FALSE(PopupManager::IsNoActivePopup()); // nothing opens behind it
	player.Tap("PracticeFilm(Clone)/btnClose");
	player.Wait(.5);
	expect("watched, and the popup is gone", 3, false);

	PracticeFilms::next = FilmEnd::Fails;
	open();
	player.WaitFor("UITips(Clone)", 2);
	expect("fails to show", 1, true);

	PracticeFilms::next = FilmEnd::NoneReady;
	open();
	player.Wait(11);
	EXPECT_FALSE(player.Sees("UITips(Clone)"));
	player.WaitFor("UITips(Clone)", 2);
	expect("none ready", 1, true);
	PracticeFilms::next = FilmEnd::AsPlayed;
	player.Wait(70); // it is asked again
	EXPECT_FALSE(player.Sees("PracticeFilm(Clone)"));

	open();
	player.WaitFor("PracticeFilm(Clone)", 2);
	player.Restart(); // somebody ended the game
	player.WaitForMap();
	player.Wait(2);
	expect("killed", 1, false);

	open();
	player.WaitFor("PracticeFilm(Clone)/btnClose", 20);
	player.Tap("PracticeFilm(Clone)/btnClose");
	player.Wait(.5);
	expect("the next one", 3, false);
}
