/*
 * Plays the game with a scripted player and checks which segment and spending rank it is given,
 * partly in the analytics log and partly by asking UserSegmentManager. The fixture remembers how
 * far the log was read, so a check sees what came after the one before it, and the order of checks
 * matters. Where play would take too long, tests write into the save directly.
 */
#include <gtest/gtest.h>
#include <sstream>
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Preferences.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/services/UserSegmentManager.h"
#include "tests/ScriptedPlayer.h"

// What the game finds out about a player, and writes down.
struct SegmentsTest : testing::Test {
	ScriptedPlayer player;
	size_t read = 0;
	// Each line of the log since the last call that holds one of the words, from the word on.
	std::string News(std::initializer_list<const char*> words) {
		std::string log = Files::Read(App::DataFolder() + "analytics.log").value_or(""), news;
		std::istringstream lines(log.substr(std::min(read, log.size())));
		read = log.size();
		for (std::string line; std::getline(lines, line);)
			for (std::string word : words)
				if (size_t at = line.find(" " + word); at != line.npos) news += line.substr(at + 1) + "\n";
		return news;
	}
};

TEST_F(SegmentsTest, DaysAndCheckInsAreCountedOnce) {
	auto words = {"attribution", "player login_day_count", "player USER_SEGMENT", "player USER_TRACK_NAME"};
	player.Wait(5);
	EXPECT_EQ(News(words), "player USER_TRACK_NAME=Organic\nattribution event=check_in_0_2\nplayer USER_SEGMENT=TIER_UNKNOWN\n");
	player.Restart();
	player.Wait(5);
	EXPECT_EQ(News(words), "");
	struct {
		int days;
		const char* news;
	} later[] = {{1, "player login_day_count=1\n"},
		{2, "attribution event=check_in_3_7\nplayer login_day_count=2\nplayer USER_SEGMENT=None-Value\n"},
		{30, "player login_day_count=3\n"}};
	for (auto& [days, news] : later) {
		// The steps add up: 1, then 2, then 30 days, so the last start comes 33 days after the
		// first. The count still ends at 3, because it counts later days with a start, not days
		// gone by.
		player.LetTimePass(days * 86400.);
		player.Restart();
		player.Wait(5);
		EXPECT_EQ(News(words), news) << days;
	}
}

TEST_F(SegmentsTest, TellWhatKindOfPlayerSomebodyIs) {
	// Neighbouring rows pin the limits: in 3 days 41 videos give SPAM_ADS and 40 give
	// ADDICTED_ADS, while 40 in 4 days give EXPLORE_GAME. One purchase outweighs 200 videos.
	struct {
		float spent;
		int bought, videos, days;
		const char* segment;
	} cases[] = {{80, 9, 0, 9, "IAP_WHALE"}, {60, 3, 0, 5, "IAP_WHALE"}, {60, 4, 0, 5, "IAP_DOPHIL"}, {40, 4, 0, 3, "IAP_WHALE"},
		{59.99f, 10, 0, 5, "IAP_MINNOW"}, {10, 1, 0, 3, "IAP_DOPHIL"}, {9, 1, 200, 3, "IAP_MINNOW"}, {0, 0, 41, 3, "SPAM_ADS"},
		{0, 0, 40, 3, "ADDICTED_ADS"}, {0, 0, 40, 4, "EXPLORE_GAME"}, {0, 0, 81, 7, "SPAM_ADS"}, {0, 0, 80, 7, "ADDICTED_ADS"},
		{0, 0, 100, 8, "ADDICTED_ADS"}, {0, 0, 59, 8, "EXPLORE_GAME"}, {0, 0, 29, 8, "None-Value"}, {0, 0, 19, 4, "None-Value"},
		{0, 0, 5, 0, "EXPLORE_GAME"}, {0, 0, 4, 2, "None-Value"}, {0, 0, 4, 1, "TIER_1"}};
	player.Wait(5);
	DataManager& save = DataManager::Get();
	Preferences::SetText("countryCode", "DE");
	for (auto& c : cases) {
		save.currency.TotalMoneySpent = c.spent;
		save.currency.TotalBuyIAP = c.bought;
		save.currency.TotalWatchAds = c.videos;
		save.common.SetInt("login_day_count", c.days);
		EXPECT_EQ(UserSegmentManager::GetCurrentUserSegment(), c.segment) << c.spent << " " << c.videos << " " << c.days;
	}
	// The last case above leaves a save that fits no spending or video segment, so the country
	// decides here. Another last row could hide that.
	for (auto& [code, segment] : {std::pair("PL", "TIER_3"), std::pair("XX", "TIER_4"), std::pair("", "TIER_UNKNOWN")}) {
		Preferences::SetText("countryCode", code);
		EXPECT_EQ(UserSegmentManager::GetCurrentUserSegment(), segment);
	}
}

TEST_F(SegmentsTest, TopSpendersAreToldOnce) {
	player.Wait(5);
	Preferences::SetText("country", "France");
	TableManager::Get().tableTopLTV->topLTVDatas = {{"iOS", "France", 1, 1, 1}, {"android", "france", 5, 10, 20}};
	TableManager::Get().tableEventTracking->configs = {
		{"Top_20_LTV", "spender", 1}, {"Top_10_LTV", "off", 0}, {"Top_10_LTV", "on", 1}};
	auto words = {"Top_", "player TOP_LTV", "attribution"};
	News(words);
	// 4.99 stays below 5, the lowest limit of the android row; the iOS row, with limits of 1,
	// would have brought news already. The next purchase makes 10, which passes two limits at
	// once.
	UserSegmentManager::CountIAPBuy(4.99f);
	EXPECT_EQ(News(words), "");
	UserSegmentManager::CountIAPBuy(5.01f);
	EXPECT_EQ(News(words),
		"Top_30_LTV country=France is_test=0 platform=android total_ltv=10\nplayer TOP_LTV=TOP_30\n"
		"Top_20_LTV country=France is_test=0 platform=android total_ltv=10\nattribution event=spender\nplayer TOP_LTV=TOP_20\n");
	// Income from ads joins the same total: 10 + 10 reaches 20. No attribution event is expected,
	// as the first row for Top_10_LTV is off.
	UserSegmentManager::CountAdsRewardView(10);
	EXPECT_EQ(News(words), "Top_10_LTV country=France is_test=0 platform=android total_ltv=20\nplayer TOP_LTV=TOP_10\n");
}
