/*
 * Plays the running game through a scripted player and checks when films may interrupt, what a
 * watched one pays, and what remains if it is left, fails or is cut off. A film is seen from
 * outside as PracticeFilm(Clone), whose btnClose is waited for and tapped; then balances, popups
 * and sound are compared. The rules for interruptions are asked directly on a prepared save, and
 * again by winning fifteen levels in a row. Tests change shared tables, stored values and the game
 * clock as they go, so the order of steps within each one matters.
 */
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
#include "game/level/GamePlayManager.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/services/AllAdsManager.h"
#include "game/services/CheatManager.h"
#include "game/services/PracticeFilms.h"
#include "game/services/WatchAdsManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeController.h"
#include "game/videos/UIBubbleAds.h"
#include "game/videos/UIDoubleReward.h"
#include "game/videos/UIRewardBubbleInfor.h"
#include "game/videos/UIWatchAds.h"
#include "tests/ScriptedPlayer.h"
#include "tests/WithFilms.h"

// A player who has a film to watch.
struct VideoTest : WithFilms, testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		// Every test here runs as if online, whatever the machine's own connection is.
		InternetManager::SetCheck([] { return true; });
	}

	// Takes a film from the tapped button to its end. The close button may take up to 20 s to
	// appear, and the short pause after it lets the reward arrive, since callers compare balances
	// right afterwards.
	void Watch(const std::string& button) {
		player.Tap(button);
		player.WaitFor("PracticeFilm(Clone)/btnClose", 20);
		player.Tap("PracticeFilm(Clone)/btnClose");
		player.Wait(.3);
	}
};

// One row is a state of the save and the answer expected from each set of rules. Rows are filled
// by position, so one that sets a late field must spell out all fields before it.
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
	// Many rows stand in pairs around a limit. With the built-in rules level 20 is refused and 21
	// allowed, 119 s refused and 120 s allowed, 59 s after a video refused and 60 s allowed. The
	// game's own table is stricter: it still refuses at 120 s and agrees at 600 s.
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
	// Static, so that the lambda below can read it without a capture while the loop changes it.
	static bool taught;
	player.WaitForMap();
	auto isTaught = std::exchange(AllAdsManager::isTutorialRunning, [] { return taught; });
	// A copy, because the loop overwrites the table it comes from.
	const AdsConfig own = TableManager::Get().tableAds->adsConfig;
	// Writes a moment that lies the given seconds in the past; -1 becomes an empty text, which
	// stands for never.
	auto stamp = [](const char* entry, int ago) {
		Preferences::SetText(entry, ago < 0 ? "" : ToText(TimeUtils::GetGameClockTime() + -ago));
	};
	for (auto& c : cases) {
		DataCurrency& save = DataManager::Get().currency;
		save.SetUnLock(2, c.hotel == 2);
		// The save holds the levels already won, one less than the next to play: a row with hotel
		// 2, level 7 stores 30 for the first hotel and 6 for the second.
		save.SetLevelMap(1, c.hotel == 2 ? 30 : c.level - 1);
		save.SetLevelMap(2, c.hotel == 2 ? c.level - 1 : 0);
		save.TotalBuyIAP = c.purchases;
		taught = c.taught;
		Preferences::SetInt("count_lv_ads", c.played);
		stamp("LAST_TIME_SHOW_INTERSTITIAL", c.sinceLast);
		stamp("LAST_TIME_SHOW_REWARDED", c.sinceVideo);
		// The own table comes last, so the loop also leaves it in place for whatever runs next.
		for (bool isOwn : {false, true}) {
			TableManager::Get().tableAds->adsConfig = isOwn ? own : AdsConfig();
			EXPECT_EQ(AllAdsManager::CheckShowInterstitialByAdsPlace(c.place), isOwn ? c.own : c.builtIn) << c.what << isOwn;
		}
	}
	AllAdsManager::isTutorialRunning = isTaught;
}

TEST_F(VideoTest, ARemoteDocumentTakesTheTablesPlace) {
	// Stores the document as the value of config_ads_android, lets the tables load again and
	// returns the rules that result. Without the call of Init the new file would not be looked at.
	auto read = [](const std::string& document) {
		Files::Write(App::DataFolder() + "remote_config.json", "{\"config_ads_android\": " + document + "}");
		TableManager::Get().Init();
		return AllAdsManager::GetRules();
	};
	// The country's block wins over default_ads: 9 instead of 3. The place listed in default_ads
	// is not taken over either, hence 20 ignored places here and 21 in the next case.
	auto rules = read(R"({"default_ads": {"min_level": 3, "place_ignore": ["UIShop(Clone)_Close"]}, "country_iap": ["US"],
		"country_iap_ads": {"min_level": 9}})");
	EXPECT_EQ(rules.min_level, 9);
	EXPECT_EQ(rules.place_ignore.size(), 20u);
	// Without a country list default_ads counts. Its single place is added to the 20 others and
	// doesn't replace them, while a value it leaves out comes from the model's defaults.
	rules = read(R"({"default_ads": {"min_level": 3, "place_ignore": ["UIShop(Clone)_Close"]}})");
	EXPECT_EQ(rules.min_level, 3);
	EXPECT_EQ(rules.min_seconds, InterstitialConditionModel().min_seconds); // not the table's
	EXPECT_EQ(rules.place_ignore.size(), 21u);
	// A number where an object belongs gives no rules, so the table stays in force.
	rules = read(R"({"default_ads": 7})");
	EXPECT_EQ(rules.min_seconds, 600); // the table's
	// The last document is broken on purpose, so whatever it left in the log is dropped.
	Log::ClearErrors();
}

// Hearts for a video, however it ends.
TEST_F(VideoTest, EachEndGivesItsRewardOnceOrNotAtAll) {
	player.WaitForMap(1, 9);
	player.Wait(2);
	// Brings the hearts down to one, so that a reward of two shows as 3 and a missing one as 1. It
	// only takes hearts away and relies on at least one being there.
	auto open = [&] {
		while (HeartManager::GetHeart() > 1) HeartManager::Minus();
		BuyHeartController::Open();
		player.Wait(.6);
		player.Tap("btnWatch");
	};
	// Hearts, popup, film and sound are checked before the popups are closed, because closing them
	// would hide whether the heart popup was still open. Closing then gives the next case a clean
	// start.
	auto expect = [&](const char* what, int hearts, bool isOpen) {
		EXPECT_EQ(HeartManager::GetHeart(), hearts) << what;
		EXPECT_EQ(!!PopupManager::Find<BuyHeartController>(), isOpen) << what;
		EXPECT_FALSE(player.Sees("PracticeFilm(Clone)")) << what;
		EXPECT_FALSE(AudioManager::IsSilent()) << what;
		PopupManager::CloseAllPopups();
		player.Wait(1);
	};

	open();
	player.WaitFor("PracticeFilm(Clone)", 1);
	player.Wait(4);
	player.Picture("film");
	EXPECT_TRUE(AudioManager::IsSilent());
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
	// The popup that asked for the film goes away while it plays. The reward must still arrive, so
	// it can't depend on that popup being alive.
	PopupManager::CloseAllPopups();
	player.WaitFor("PracticeFilm(Clone)/btnClose", 17);
	EXPECT_FALSE(PopupManager::IsNoActivePopup()); // nothing opens behind it
	player.Tap("PracticeFilm(Clone)/btnClose");
	player.Wait(.5);
	expect("watched, and the popup is gone", 3, false);

	open();
	player.WaitFor("PracticeFilm(Clone)", 2);
	// A day fills the hearts to heartMax during the film. The two from the film come on top of
	// that and are not cut off at the maximum.
	player.LetTimePass(86400); // all hearts grow
	player.WaitFor("PracticeFilm(Clone)/btnClose", 17);
	player.Tap("PracticeFilm(Clone)/btnClose");
	player.Wait(.5);
	expect("watched while the last heart grew", TableManager::Get().tableGlobal->heartMax + 2, false);

	PracticeFilms::next = FilmEnd::Fails;
	open();
	player.WaitFor("UITips(Clone)", 2);
	expect("fails to show", 1, true);

	PracticeFilms::next = FilmEnd::NoneReady;
	open();
	// With no film ready the game goes on trying for a while: no message after 11 s, but one
	// within the next 2 s.
	player.Wait(11);
	EXPECT_FALSE(player.Sees("UITips(Clone)"));
	player.WaitFor("UITips(Clone)", 2);
	expect("none ready", 1, true);
	// Now a film could be had, but the request has already been given up. It must not start by
	// itself over a minute later.
	PracticeFilms::next = FilmEnd::AsPlayed;
	player.Wait(70); // it is asked again
	EXPECT_FALSE(player.Sees("PracticeFilm(Clone)"));

	open();
	player.WaitFor("PracticeFilm(Clone)", 2);
	// Cut off in the middle of the film, so nothing is owed after the new start.
	player.Restart(); // somebody ended the game
	player.WaitForMap();
	player.Wait(2);
	expect("killed", 1, false);

	open();
	player.WaitFor("PracticeFilm(Clone)/btnClose", 20);
	// Here the film had ended and only the tap on its close button was missing. The reward is kept
	// through the restart and paid on the next start: 1 + 2 = 3.
	player.Kill();
	player.Restart();
	player.WaitForMap();
	player.Wait(2);
	expect("killed after the film", 3, false);

	// An ordinary film after the two broken ones pays two hearts again, so nothing left over from
	// them is added.
	open();
	player.WaitFor("PracticeFilm(Clone)/btnClose", 20);
	player.Tap("PracticeFilm(Clone)/btnClose");
	player.Wait(.5);
	expect("the next one", 3, false);
}

TEST_F(VideoTest, AWinIsDoubledFiveTimesADay) {
	player.WaitForMap(1, 9);
	// Wins 1 to 5 can be doubled, the sixth has no button, and a day passes before the seventh,
	// which has it again.
	for (int win = 1; win <= 7; ++win) {
		if (win == 7) player.LetTimePass(86400);
		PopupManager::CloseAllPopups();
		// Each round starts with full hearts, whatever the earlier ones used up.
		HeartManager::SetFullHeart();
		GamePlayManager::LoadToGameplay(9);
		player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
		player.Wait(3);
		// Gives the level a known sum. The win may pay more than that, so the check below asks for
		// at least 100.
		GamePlayManager::dataCount.gold = 100;
		int coins = CurrencyManager::GetCoin(1);
		ASSERT_TRUE(CheatManager::Run("btnWin"));
		player.WaitFor("UIGameWin(Clone)/btnGreat");
		player.Wait(4);
		int earned = CurrencyManager::GetCoin(1) - coins;
		EXPECT_GE(earned, 100);
		EXPECT_EQ(player.Sees("btnWatchAd"), win != 6) << win;
		if (win != 6) {
			Watch("btnWatchAd");
			// The film pays the earned sum a second time: with 120 earned, the balance ends 240
			// above where it began. The button is then gone, so the same win can't be doubled
			// again.
			EXPECT_EQ(CurrencyManager::GetCoin(1), coins + 2 * earned);
			EXPECT_FALSE(player.Sees("btnWatchAd"));
		}
		player.Tap("UIGameWin(Clone)/btnGreat");
		player.WaitUntil(GameUtils::InSceneMap);
		player.Wait(1);
	}
}

TEST_F(VideoTest, ADeliveryComesFiveMinutesSooner) {
	player.WaitForMap(1, 20);
	player.Wait(2);
	DataManager::Get().GetDataHotel(1)->upgrade.SaveModel(std::make_shared<UpgradeModel>(UpgradeModel{1, 3, "", 1}));
	CurrencyManager::SetCoin(1, 9000);
	UpgradeController::Open()->AutoSelectItem(1);
	player.Wait(1);
	player.Tap("upgradeDetail/btnUpgrade");
	player.Wait(1.5);
	// Read before the film, as the film takes 300 s off this number. The tolerance of 20 below
	// covers the time that runs on while it is watched.
	int left = UpgradeSteps(1, 1).secondsLeft;
	EXPECT_EQ(player.Read("upgradeDetail/btnSpeedUpAds/txtReward"), "-5 min");
	Watch("upgradeDetail/btnSpeedUpAds");
	EXPECT_NEAR(UpgradeSteps(1, 1).secondsLeft, left - 300, 20);
	EXPECT_EQ(player.Read("upgradeDetail/btnSpeedUpAds/txtReward"), "At once");
	// The second film doesn't take off another five minutes but ends the delivery, which shows by
	// the claim popup.
	Watch("upgradeDetail/btnSpeedUpAds");
	player.WaitFor("UIUpgradeClaim(Clone)", 3);
}

// ---- the ladder

TEST_F(VideoTest, TheLadderRestsAfterFiveAndBeginsAnewEachDay) {
	using namespace WatchAdsManager;
	player.WaitForMap(1, 14);
	// Takes steps directly, without films. TakeStep doesn't hold to the rest between steps, so
	// whole stretches can be taken in a row.
	auto take = [](int count) {
		while (count-- > 0) TakeStep();
	};
	take(4);
	EXPECT_TRUE(CanWatchAds());
	take(1);
	EXPECT_EQ(GetTimeCoolDownWatch(), 600);
	UIWatchAds::Open();
	player.Wait(1);
	// The text is hidden while the ladder rests. The popup stays open and must bring it back by
	// itself once the 600 s are over.
	EXPECT_FALSE(player.Sees("btnWatchAds/txtReward"));
	player.LetTimePass(600);
	player.Wait(1.1);
	EXPECT_TRUE(player.Sees("btnWatchAds/txtReward"));
	EXPECT_TRUE(CanWatchAds());

	// Five steps are taken already, so these are steps 5 to 18, counted from 0. The next is 19,
	// the last one; it can be taken again, but the progress stays at 20.
	take(14);
	EXPECT_EQ(TakeStep().step, 19);
	EXPECT_EQ(TakeStep().step, 19); // once more
	EXPECT_EQ(GetWatchAdsProgress(), 20);

	// Stops two seconds before the reset, to look once on each side of it.
	player.LetTimePass(GetTimeRemaingReset() - 2);
	player.Wait(1);
	EXPECT_EQ(GetWatchAdsProgress(), 20);
	player.Wait(2.5); // the popup stays open over midnight
	EXPECT_FALSE(player.Find("scrollRect/content").Children()[0]->Find("taken")->Active());
	// One step on the new day must survive a restart, which shows that the progress is stored.
	take(1);
	player.Restart();
	player.WaitForMap();
	EXPECT_EQ(GetWatchAdsProgress(), 1);

	// A day 31 days later can have the same number in its month, so that number alone can't tell a
	// new day.
	player.LetTimePass(31 * 86400);
	EXPECT_EQ(GetWatchAdsProgress(), 0);
	EXPECT_TRUE(CanWatchAds());
	take(5);
	// The fifth step has begun a rest. With the clock 40 days back, its stored time lies far in
	// the future, yet the wait must not exceed the usual 600 s.
	player.LetTimePass(-40 * 86400); // the clock is set back
	EXPECT_LE(GetTimeCoolDownWatch(), 600);
}

TEST_F(VideoTest, AWholeLadderGivesWhatItPromises) {
	player.WaitForMap(1, 14);
	std::map<std::string, int> all;
	for (int i = 0; i < 20; ++i)
		for (auto& reward : WatchAdsManager::TakeStep().rewards) {
			// Boosters are told by a text such as x1 and summed under one name, so the total
			// doesn't depend on which kinds were given.
			bool isBooster = GameUtils::GetRewardText(reward)[0] == 'x';
			all[isBooster ? "boosters" : ToName(reward.type)] += reward.number;
		}
	// Whole maps are compared, so a kind of reward that isn't listed here fails the test too.
	EXPECT_EQ(all, (std::map<std::string, int>{{"Gem", 20}, {"Coin", 700}, {"boosters", 6}, {"InfiniteLives", 2700}}));
}

TEST_F(VideoTest, EachStepIsPaidAndShown) {
	player.WaitForMap(1, 14);
	player.Wait(2);
	int coins = CurrencyManager::GetCoin(1);
	player.Tap("btnWatchAds");
	for (int step = 1; step <= 2; ++step) {
		player.Wait(1);
		Watch("UIWatchAds(Clone)/btnWatchAds");
		EXPECT_EQ(CurrencyManager::GetCoin(1), coins + 50 * step);
		player.Wait(4);
	}
	auto& cells = player.Find("scrollRect/content").Children();
	// Cells count from 0: after two films the second cell is marked as taken and the third is the
	// current one.
	EXPECT_TRUE(cells[1]->Find("taken")->Active());
	EXPECT_TRUE(cells[2]->Find("now")->Active());
}

// ---- the bubble, and doubled rewards

TEST_F(VideoTest, NothingIsOfferedFromEmptyTables) { // by quests that lead there
	player.WaitForMap(1, 14);
	player.Wait(2);
	// Emptied after the map has loaded, so that both ways of opening meet the empty tables
	// themselves.
	TableManager::Get().tableWatchAds->data.clear();
	TableManager::Get().tableBubbleAds->rewards.clear();
	UIWatchAds::OpenOnMap();
	UIBubbleAds::Open();
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "");
}

TEST(Odds, AddUpToAHundred) {
	auto coins = [](int number) { return GameRewardItem{.number = number}; };
	GameRewardItem gem{.type = RewardType::Gem, .number = 100};
	// Equal rewards are put together: two of three being 100 coins gives 66.67 and 33.33. Three
	// different ones give 33.33 twice and 33.34 for the last, which takes what rounding left over.
	// No rewards give no rows.
	struct {
		std::vector<GameRewardItem> rewards;
		std::vector<double> rates;
	} cases[]{{{coins(100), gem, coins(100)}, {66.67, 33.33}}, {{coins(1), coins(2), coins(3)}, {33.33, 33.33, 33.34}},
		{{coins(1), coins(2), coins(3), gem}, {25, 25, 25, 25}}, {{gem}, {100}}, {{}, {}}};
	for (auto& c : cases) {
		std::vector<double> rates;
		for (auto& row : UIRewardBubbleInfor::GetPercentValue(c.rewards)) rates.push_back(row.appearRate);
		// Must stop here on a difference, as the loop below reads both lists by the same index.
		ASSERT_EQ(rates.size(), c.rates.size());
		for (size_t i = 0; i < rates.size(); ++i) EXPECT_NEAR(rates[i], c.rates[i], 1e-9);
	}
}

TEST_F(VideoTest, TheBubbleIsGoneOnceItsGiftWasOpened) {
	player.WaitForMap(1, 14);
	EXPECT_FALSE(player.Sees("btnBubble"));
	// The bubble wasn't there before; it comes after this progress is stored and the map entered
	// anew.
	DataManager::Get().currency.SetLevelMap(1, 14);
	GamePlayManager::ReturnToMap();
	player.Wait(30);
	player.Tap("btnBubble");
	player.Wait(.6);
	// Closing the offer without a film must not use up the bubble.
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_TRUE(player.Sees("btnBubble"));
	player.Tap("btnBubble");
	player.Wait(.6);
	Watch("UIBubbleAds(Clone)/btnBox");
	player.WaitFor("UIGiftBox(Clone)/txtTap");
	player.TapAt({700, -300});
	player.Wait(3);
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
	EXPECT_FALSE(player.Sees("btnBubble"));
}

// Whatever the player and the film do, exactly one answer comes, and once.
TEST_F(VideoTest, ARewardIsTakenOnceOrDoubledOnce) {
	player.WaitForMap();
	player.Wait(2);
	// In dldw the first film is left early, which gives no answer yet; the offer stays open, the
	// second film is watched and the answer is 2. In cc the second Escape must not answer again.
	struct {
		std::string steps,
			answer; // d: double, w: watches to the end, l: leaves early, n: none ready, c: closes, t: takes it as it is
	} cases[]{{"c", "1"}, {"t", "1"}, {"cc", "1"}, {"dw", "2"}, {"dlc", "1"}, {"dldw", "2"}, {"dlt", "1"}, {"dwc", "2"}};
	for (auto& c : cases) {
		// Each callback appends its digit, so a double answer shows as 11 or 21 instead of passing
		// unnoticed.
		std::string answers;
		UIDoubleReward::Open(
			{{.number = 150}}, "ClaimX2Achievement", [&] { answers += "2"; }, [&] { answers += "1"; });
		player.Wait(.6);
		for (char step : c.steps) {
			if (step == 'd') {
				player.Tap("btnX2");
				player.WaitFor("PracticeFilm(Clone)", 5);
				player.Wait(.1);
			}
			if (step == 'w') {
				player.WaitFor("PracticeFilm(Clone)/btnClose", 20);
				player.Tap("PracticeFilm(Clone)/btnClose");
			}
			if (step == 'l') player.Tap("btnLeave");
			if (step == 't') player.Tap("btnNoX2");
			if (step == 'c') player.Hit(Key::Escape);
		}
		// Leaves time for a late second answer before the text is compared.
		player.Wait(2);
		EXPECT_EQ(answers, c.answer) << c.steps;
		EXPECT_TRUE(PopupManager::IsNoActivePopup()) << c.steps;
	}
}

// ---- the long road

// Wins one level after the other, and goes home after each.
TEST_F(VideoTest, NothingInterruptsBeforeTheSecondHotelAndThenItIsRare) {
	player.WaitForMap(2, 2);
	player.Wait(2);
	std::string films;
	for (int level = 2; level <= 16; ++level) {
		PopupManager::CloseAllPopups();
		HeartManager::SetFullHeart();
		GamePlayManager::LoadToGameplay(level);
		player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
		player.Wait(3);
		// Spaces the wins so that the table's 600 s count: three levels with their short waits
		// stay below it, while four pass it with 680 s from this line alone.
		player.LetTimePass(170);
		ASSERT_TRUE(CheatManager::Run("btnWin"));
		player.WaitFor("UIGameWin(Clone)/btnGreat");
		player.Wait(3);
		// The film may come after the win popup is closed, not on top of it.
		EXPECT_FALSE(player.Sees("PracticeFilm(Clone)"));
		player.Tap("UIGameWin(Clone)/btnGreat");
		player.WaitUntil(GameUtils::InSceneMap);
		player.Wait(1);
		if (!player.Sees("PracticeFilm(Clone)")) continue;
		films += std::to_string(level) + " ";
		// A film that interrupts can be closed early, so it gets 6 s where the rewarded ones get
		// up to 20.
		player.WaitFor("PracticeFilm(Clone)/btnClose", 6);
		player.Tap("PracticeFilm(Clone)/btnClose");
		player.Wait(.2);
	}
	// After winning level 6 the next is 7, the first at which the own table allows a film in the
	// second hotel. From there one comes after every fourth win.
	EXPECT_EQ(films, "6 10 14 ");
}
