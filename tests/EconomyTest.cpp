/*
 * Checks the player's belongings: gems, coins, boosts, hearts, rewards and the levels that open
 * features. The fixture gives each test an empty folder for its saved data and a device clock that
 * stands still until the test moves `now`, so waiting for hours or setting the clock back is one
 * addition. Hearts are tested twice over, for the hotels' own and for an event's, because both
 * follow the same rules with different storage. Time texts are checked at the end without the
 * fixture.
 */
#include <gtest/gtest.h>
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "engine/World.h"
#include "game/base/TimeUtils.h"
#include "game/collections/worldtour/DataWorldTour.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/player/HotelDataManager.h"
#include "game/player/RewardKinds.h"
#include "tests/TemporaryFolder.h"

struct Economy : testing::Test {
	TemporaryFolder folder;
	World world;
	DataManager& data = DataManager::Get();
	int64_t now = 1'798'000'000;
	std::string report;
	// Keeps just the latest event, as its name followed by the values before, change and after. A
	// missing value or one that isn't an int throws here.
	void OnTracked(const std::string& name, const AnalyticsData& values) {
		report = name;
		for (const char* key : {"value_before", "value_change", "value_after"})
			report += " " + std::to_string(std::get<int>(values.at(key)));
	}
	void SetUp() override {
		// The folder has to be open before the data is reloaded, or the data would not come from
		// it.
		Preferences::Open(folder.path);
		data.ReloadAll();
		TimeUtils::SetDeviceClock([this] { return now; });
		GameAnalytics::Tracked.Add<&Economy::OnTracked>(this);
		*TableManager::Get().tableGlobal = {.heartInterval = 1800, .heartUnlimitMax = 8000};
		TableManager::Get().tableMap->datas = {{.hotel_id = 1}, {.hotel_id = 2}};
	}
	void TearDown() override {
		// The handler points to this fixture, which is about to go, so it must be removed first.
		GameAnalytics::Tracked.Remove<&Economy::OnTracked>(this);
		Preferences::Close();
	}
};

TEST_F(Economy, ChangesAreReported) {
	CurrencyManager::SetGem(120);
	CurrencyManager::CostGem(30);
	EXPECT_EQ(report, "GemChange 120 30 90");
	// A negative cost is not paid out as a gift: it is reported under another name and takes the
	// whole balance, here all 90.
	CurrencyManager::CostGem(-5);
	EXPECT_EQ(report, "GemChange_Cheat 90 90 0");
	CurrencyManager::AddBoostUnlimit(BoostType::SuperStaff, 600);
	// After 100 of the 600 seconds 500 are left, and 3600 more make 4100.
	now += 100;
	CurrencyManager::AddBoostUnlimit(BoostType::SuperStaff, 3600);
	EXPECT_EQ(report, "BoostEarn 500 3600 4100");
	CurrencyManager::AddBooster(BoostType::DoubleCandy, 1); // isn't counted, only reported
	EXPECT_EQ(report, "BoostEarn 0 1 0");
}

TEST_F(Economy, CoinsOfTheFirstRegionMoveToItsHotel) {
	data.GetDataRegion(1)->Coins = 300;
	data.currency.SetHotelCoin(1, 50);
	EXPECT_EQ(CurrencyManager::GetCoin(1), 350);
	// The second read must give 350 again: the 300 are moved, not added at each call.
	EXPECT_EQ(CurrencyManager::GetCoin(1), 350);
	EXPECT_EQ(CurrencyManager::GetEnoughCoinHotelId(300), -1); // hotel 1 isn't saved as open yet
	HotelDataManager::SetUnlockHotel1();
	EXPECT_EQ(CurrencyManager::GetEnoughCoinHotelId(300), 1);
}

static bool isEventOn = true;
// The hotels', and those of an event.
static std::vector<Hearts*> AllHearts() {
	// The rules read a global flag, so a test can switch the event off; it has to be switched on
	// again for the tests that follow.
	Hearts ladder{.counter = TopBarItem::HeartWT,
		.store = []() -> DataItemBase& { return dataWorldTour; },
		.rules = [] { return Hearts::Rules{.unlimitMax = 8000}; },
		.isOn = [] { return isEventOn; }};
	return {&HeartManager::Own(), &Hearts::Add(ladder)};
}

TEST_F(Economy, HeartsGrowBack) {
	for (Hearts* hearts : AllHearts()) {
		SCOPED_TRACE(ToName(hearts->counter));
		for (int i = 0; i < 3; ++i) hearts->Minus();
		EXPECT_EQ(hearts->GetHeart(), 2);
		// 4000 seconds hold two intervals of 1800, so two hearts return. The other 400 count
		// towards the next, which leaves 1400 to wait.
		now += 4000;
		Hearts::RegenerateAll();
		EXPECT_EQ(hearts->GetHeart(), 4);
		EXPECT_EQ(hearts->GetTimeRecoverTimeLeft(), 1400);
		now -= 3600; // the clock was set back
		Hearts::RegenerateAll();
		// A clock set back takes no hearts away.
		EXPECT_EQ(hearts->GetHeart(), 4);
		now += 10000;
		Hearts::RegenerateAll();
		EXPECT_TRUE(hearts->IsFull());
		hearts->AddHeart(3);
		// Five is the limit, however many are added.
		EXPECT_EQ(hearts->GetHeart(), 5);
		hearts->store().SetInt("heart", 1);
		// An unreadable time must not leave the player waiting forever: the hearts are filled up.
		hearts->store().SetString("time_recovery", "nonsense");
		Hearts::RegenerateAll();
		EXPECT_TRUE(hearts->IsFull());
	}
}

TEST_F(Economy, UnlimitedHeartsNeverGetShorter) {
	struct {
		int left, added, result;
	} cases[] = {{3000, 7200, 8000}, {0, 20000, 20000}, {20000, 600, 20000}, {100, 600, 700}};
	for (Hearts* hearts : AllHearts()) {
		for (auto& c : cases) {
			hearts->SetUnlimit(c.left);
			hearts->AddUnlimit(c.added);
			EXPECT_EQ(hearts->GetUnlimitTime(), c.result);
		}
		// While hearts are unlimited, losing one costs nothing.
		hearts->Minus();
		EXPECT_TRUE(hearts->IsFull());
	}
}

TEST_F(Economy, HeartsOfAnEventRestWhenItIsOver) {
	Hearts& hearts = *AllHearts().back();
	hearts.Minus();
	// With the event off, neither the passing day nor a loss changes its hearts: they stay at 4.
	isEventOn = false;
	now += 86400;
	Hearts::RegenerateAll();
	hearts.Minus();
	EXPECT_EQ(hearts.GetHeart(), 4);
	EXPECT_TRUE(HeartManager::IsFull()); // nobody touched the hotels'
	isEventOn = true;
	// The day that passed in between counts as soon as the event is on again.
	Hearts::RegenerateAll();
	EXPECT_TRUE(hearts.IsFull());
}

TEST_F(Economy, AClockSetBackMakesNothingUnlimitedForYears) {
	constexpr int Year = 365 * 86400;
	struct {
		int played, setBack, left;
	} cases[] = {{600, Year, 1800}, {600, 7200, 1800}, {600, 0, 1200}, {600, 1200, 2400}}; // up to an hour is daylight saving
	for (auto& c : cases) {
		HeartManager::SetUnlimit(1800);
		CurrencyManager::SetBoostUnlimit(BoostType::SuperStaff, 1800);
		now += c.played - c.setBack;
		EXPECT_EQ(HeartManager::GetUnlimitTime(), c.left) << c.setBack;
		EXPECT_EQ(CurrencyManager::GetBoosterUnlimit(BoostType::SuperStaff), c.left) << c.setBack;
		// The corrected time has to run on normally from there. It may go below zero: 1200 - 1800
		// is -600.
		now += 1800;
		EXPECT_EQ(HeartManager::GetUnlimitTime(), c.left - 1800) << c.setBack;
	}
}

TEST_F(Economy, AClockSetBackBringsNothingUnlimitedBack) {
	for (int setBack : {600, 7200, 365 * 86400}) {
		HeartManager::SetUnlimit(1800);
		CurrencyManager::SetBoostUnlimit(BoostType::SuperStaff, 1800);
		// The end is noticed at the first step, and setting the clock back afterwards must not
		// undo it, not even by the 600 seconds tolerated above.
		for (int step : {1801, -setBack}) {
			now += step;
			EXPECT_FALSE(HeartManager::IsUnLimit()) << setBack;
			EXPECT_LT(CurrencyManager::GetBoosterUnlimit(BoostType::SuperStaff), 1) << setBack;
		}
	}
}

TEST_F(Economy, ARewardGoesWhereItBelongs) {
	data.currency.SetUnLock(2, 1);
	GameUtils::SaveGameRewardItem({.type = RewardType::Coin, .number = 4}); // the newest hotel's
	EXPECT_EQ(CurrencyManager::GetCoin(2), 4);
	EXPECT_EQ(CurrencyManager::GetGameRewardQuantity(RewardType::Coin), 4);
	EXPECT_EQ(CurrencyManager::GetGameRewardQuantity(RewardType::Coin, 1), 0);
	GameUtils::SaveForceGameReward({.type = RewardType::Gem, .number = 3});
	// Forcing a reward sets the amount instead of adding to it. A negative number is ignored and
	// leaves 3, while 0 is a valid amount.
	GameUtils::SaveForceGameReward({.type = RewardType::Gem, .number = -1});
	EXPECT_EQ(CurrencyManager::GetGem(), 3);
	GameUtils::SaveForceGameReward({.type = RewardType::Gem, .number = 0});
	EXPECT_EQ(CurrencyManager::GetGem(), 0);
}

TEST_F(Economy, AFeatureSaysWhatItsRewardsDo) {
	// Reward kinds are shared by the whole program. The old ones are put back at the end, as the
	// new one for pearls refers to a local variable.
	const RewardKind before[]{RewardKinds::Of(RewardType::Pumpkin), RewardKinds::Of(RewardType::PEARL)};
	int pearls = 0;
	GameUtils::AddRewardKind(
		{.type = RewardType::Pumpkin, .grant = [](auto&, bool, auto&) { throw std::runtime_error("no pumpkins"); }});
	GameUtils::AddRewardKind({.type = RewardType::PEARL, .grant = [&](auto& reward, bool, auto&) { pearls += reward.number; }});
	// The first reward fails, yet the second must still be granted; the failure shows up as one
	// logged error.
	GameUtils::SaveListGameRewardItem({{.type = RewardType::Pumpkin, .number = 1}, {.type = RewardType::PEARL, .number = 2}});
	EXPECT_EQ(pearls, 2);
	EXPECT_EQ(Log::Errors().size(), 1u);
	Log::ClearErrors();
	for (auto& kind : before) GameUtils::AddRewardKind(kind);
}

TEST_F(Economy, FeaturesOpenWithTheirLevel) {
	UnlockData five = UnlockData::At(1, 1, 5), elsewhere = UnlockData::At(1, 2, 1);
	data.currency.SetLevelMap(1, 3);
	EXPECT_FALSE(GameUtils::IsFeatureUnlocked(five));
	// Four levels done make the fifth playable, which is enough here; the stricter check below
	// wants the fifth finished.
	data.currency.SetLevelMap(1, 4);
	EXPECT_TRUE(GameUtils::IsFeatureUnlocked(five));
	EXPECT_FALSE(GameUtils::IsFeatureUnlockedCompleteLevel(five));
	data.currency.SetLevelMap(2, 9);
	// Levels done in a hotel don't help while the hotel itself is locked.
	EXPECT_FALSE(GameUtils::IsFeatureUnlocked(elsewhere));
	data.currency.SetUnLock(2, 1);
	EXPECT_TRUE(GameUtils::IsFeatureUnlocked(elsewhere));
	EXPECT_FALSE(GameUtils::IsFeatureUnlocked({}));
	five.level_btn = 8;
	EXPECT_TRUE(GameUtils::IsFeatureActiveBtn(five)); // without a hotel the button has no rule of its own
	// Now the button's own level 8 applies, and four levels done are too few.
	five.hotel_btn = 1;
	EXPECT_FALSE(GameUtils::IsFeatureActiveBtn(five));
}

TEST(Texts, TimesAreWritten) {
	struct {
		// 90061 seconds are 1 day, 1 hour, 1 minute and 1 second. The plain form has no days and
		// says 25h, and from a day on the colon form shows days and hours. Negative times are
		// written like zero.
		int seconds;
		std::string one, two, three, plain;
	} cases[] = {{90061, "1d 01h", "1d 01h", "01:01", "25h1m1s"}, {3725, "1h 02m", "1h 02m 05s", "01:02:05", "1h2m5s"},
		{125, "2m 05s", "2m 05s", "02:05", "2m5s"}, {7, "7s", "7s", "07", "7s"}, {0, "0s", "0s", "00", ""},
		{-1, "0s", "0s", "00", ""}};
	for (auto& c : cases) {
		EXPECT_EQ(GameUtils::GetTimeStringFormat(c.seconds), c.one);
		EXPECT_EQ(GameUtils::GetTimeStringFormat2(c.seconds), c.two);
		EXPECT_EQ(GameUtils::GetTimeStringFormat3(c.seconds), c.three);
		EXPECT_EQ(GameUtils::GetTimeString(c.seconds), c.plain);
	}
	// The largest unit in the pattern isn't wrapped: 3700 seconds are 61 minutes and 40 seconds.
	EXPECT_EQ(GameUtils::GetTimeString("%mm:%ss", 3700), "61:40");
	EXPECT_EQ(GameUtils::GetTimeString("%dd:%hh", 864000), "10:00");
}
