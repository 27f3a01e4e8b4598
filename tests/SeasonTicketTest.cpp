/*
 * Plays the golden ticket season through the real screens and checks the player's save and
 * balances afterwards. SeasonTicketTest opens the event; ASeason travels through a whole season
 * with interruptions and goes on to the next, and SteamTest wins and loses levels to see what they
 * earn. The tests share the game's global save and table, so several of them write a score there
 * directly and reopen the popup to have it shown. Steam is what the save counts as TotalScores,
 * and the reached level follows from it.
 */
#include "engine/Scenes.h"
#include "game/base/DateTime.h"
#include "game/contests/ticket/DataGoldenTicket.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/contests/ticket/TableGoldenTicket.h"
#include "game/contests/ticket/UIGoldenTicket.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/net/APIServerManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"
#include "game/ui/PopupManager.h"
#include "tests/EventTest.h"

using namespace GoldenTicket;

static DataGoldenTicket& Save() { return dataGoldenTicket; }

// Endless boosters are measured by what is left of them, the other kinds by their ordinary
// balance. What has run out counts as 0, so that a negative rest can't distort a difference
// between two balances.
static int Balance(RewardType type) {
	static const std::map<RewardType, BoostType> endless{{RewardType::SUPER_STAFF_UNLIMIT, BoostType::SuperStaff},
		{RewardType::SUPER_MACHINE_UNLIMIT, BoostType::SuperMachines},
		{RewardType::DOUBLE_INCOME_UNLIMIT, BoostType::DoubleIncome}};
	if (auto helper = endless.find(type); helper != endless.end())
		return std::max(CurrencyManager::GetBoosterUnlimit(helper->second), 0);
	return RewardKinds::Of(type).balance(-1);
}

struct SeasonTicketTest : EventTest {
	SeasonTicketTest() : EventTest({"golden_pass", GoldenTicketManager::Season, 2, 5}) {}
	void OpenLine() {
		OpenEvent<UIGoldenTicket>("btnGoldenTicket");
		// The info panel may lie over the line, and one Escape takes it away.
		if (player.Sees("uiInfo")) player.Hit(Key::Escape);
	}
	void WatchTheTrain() {
		// While the train runs, preventTouch covers the line. A tap before it is gone would fail
		// as covered.
		player.WaitUntil([&] { return !player.Sees("UIGoldenTicket(Clone)/preventTouch"); });
	}
};

// A whole season of somebody whose game keeps dying, and the beginning of the next one. He leaves what lies at the last stops.
struct ASeason : SeasonTicketTest {
	void BuyFirstClass(bool inShop) {
		// Both ways lead to the same purchase popup; they differ in where it is opened and in what
		// is in front after paying.
		if (inShop) {
			player.LookAround();
			ShopController::Open();
			player.Wait(1);
			player.Tap("GoldenTicketBundle(Clone)/btnBuy");
		} else {
			OpenLine();
			WatchTheTrain();
			player.Tap("UIGoldenTicket(Clone)/btnBuy");
		}
		player.Wait(2);
		player.Tap("UIGoldenTicketPurchase(Clone)/btnBuy");
		player.Wait(.6);
		player.Tap("btnPay");
		// An interruption ends this attempt, paid or not. Travel asks IsFirstClass afterwards and
		// comes back here if it is needed.
		if (Stumble()) return;
		player.Wait(2);
		EXPECT_EQ(player.FrontPopup(), inShop ? "UIGoldenTicketBuySuccess" : "UIGoldenTicket");
		player.Hit(Key::Escape);
		player.Wait(1);
		if (inShop) { EXPECT_EQ(player.FrontPopup(), ""); }
	}
	void TakePresents(int upto) {
		OpenLine();
		if (Stumble()) return;
		WatchTheTrain();
		auto& stops = PopupManager::Find<UIGoldenTicket>()->stops->Children();
		// Both bounds are included: with 25, at most the stops 0 to 25 are visited, and presents
		// further on stay where they are.
		for (int i = 0; i <= std::min(upto, GoldenTicketManager::GetReachedLevel()); ++i)
			for (auto& present : {stops[i]->Get<TicketItemCol>()->free, stops[i]->Get<TicketItemCol>()->golden}) {
				if (!present->imgHighlight->Active()) continue;
				// The second tap follows at once, before a frame has passed, and must not bring
				// the present again. Travel would find it in the sums.
				present->Get<Button>()->Tap();
				present->Get<Button>()->Tap();
				// The loop has to end here, because stops and present belong to a popup that
				// doesn't outlive the game.
				if (Stumble()) return;
			}
	}

	void Travel(int buyAt, bool inShop) {
		DataManager::Get().currency.TotalBuyIAP = 1; // or there is a present for the first purchase
		// Rewards of one type are added up over both rows: 50 at one stop and 30 at another make
		// 80. The balances before are read ahead of the first present, so the difference at the
		// end has to match that sum.
		std::map<RewardType, int> before, expected;
		for (auto& stop : GoldenTicketManager::Table().level_rewards)
			for (auto& present : stop.rewards) expected[present.type] += present.number;
		for (auto& [type, number] : expected) before[type] = Balance(type);

		player.WaitFor("UIGoldenTicket(Clone)/uiInfo");
		while (GoldenTicketManager::GetReachedLevel() < 30) {
			// A buyAt of 0 buys before the first steam and 13 on the way. 30 never comes true
			// here, as the loop ends at 30, so the purchase is left to the loop below.
			if (GoldenTicketManager::GetReachedLevel() >= buyAt && !GoldenTicketManager::IsFirstClass()) BuyFirstClass(inShop);
			GoldenTicketManager::CheckAddScore(40 + 10 * Upto(9), {});
			TakePresents(25);
		}
		player.LookAround();
		while (!GoldenTicketManager::IsFirstClass()) { // the game may die before he has paid
			BuyFirstClass(inShop);
			player.LookAround();
		}
		// An interruption can cut a round short, so it is repeated until at most ten presents are
		// left. Those have to arrive when the season ends.
		do TakePresents(25);
		while (GoldenTicketManager::CanShowNotification().count > 10);
		EXPECT_TRUE(GoldenTicketManager::IsFirstClass());
		// The purchase is saved as the season's id, an underscore and a date. The id ties it to
		// this season, so the next one starts without first class.
		std::string bought = DataManager::Get().common.GoldenTicketTimeBuy,
					season = std::to_string(Save().GoldenTicketEventId) + "_";
		DateTime moment;
		EXPECT_TRUE(bought.starts_with(season) && FromText(bought.substr(season.size()), moment)) << bought;

		// The server moves on first, so that the login brings the new season and the old one has
		// to be settled.
		server.GoToNext("golden_pass");
		APIServerManager::Instance()->DoLogin();
		player.Wait(1);
		player.Hit(Key::Escape);
		// The login's answer takes real time, which Wait alone wouldn't give it.
		player.PlayUntil([&] { return player.Sees("UIGoldenTicketEnd(Clone)"); });
		Stumble();
		for (auto& [type, number] : expected) {
			// Endless boosters run down during the journey, so up to 800 may be missing; the other
			// kinds have to match exactly.
			bool runsOut = RewardKinds::Of(type).written == RewardText::Duration;
			EXPECT_NEAR(Balance(type) - before[type], number, runsOut ? 800 : 0) << ToName(type);
		}
		OpenLine(); // by itself, or the button is there
		EXPECT_EQ(Save().TotalScores, 0);
		EXPECT_FALSE(GoldenTicketManager::IsFirstClass());
		EXPECT_EQ(GoldenTicketManager::CanShowNotification().count, 1);
	}
};
TEST_F(ASeason, EachPresentComesOnceToWhoTravelsFirstClass) { Travel(0, false); }
TEST_F(ASeason, EachPresentComesOnceToWhoBuysItOnTheWay) { Travel(13, true); }
TEST_F(ASeason, EachPresentComesOnceToWhoBuysItAtTheLastStop) { Travel(30, false); }

TEST_F(SeasonTicketTest, WhoClosesTheLineWhileTheTrainRunsFindsItWhereItBelongs) {
	OpenLine();
	// Each amount of steam is tried with fourteen moments of closing, from 0 to 5.85 seconds.
	for (int steam : {30, 240, 1140, 1200})
		for (double seconds = 0; seconds < 6; seconds += .45) {
			SCOPED_TRACE(std::to_string(steam) + " steam, closed after " + std::to_string(seconds) + " s");
			// Puts the train back to the start, or only the first round would see it run.
			Save().AnimLevel = 1;
			Save().AnimCurrentScore = 0;
			Save().TotalScores = steam;
			// The first opening is cut short, and the second gets ten seconds to bring the train
			// to its place.
			for (double watched : {seconds, 10.}) {
				PopupManager::CloseAllPopups();
				UIGoldenTicket::Open();
				player.Wait(watched);
			}
			EXPECT_FALSE(player.Sees("UIGoldenTicket(Clone)/preventTouch"));
			// AnimLevel is one ahead of the reached level: it is 1 while no stop has been reached.
			EXPECT_EQ(Save().AnimLevel, GoldenTicketManager::GetReachedLevel() + 1);
		}
}

// Who forgot the present in the bay would look for it in vain behind the mark on the map.
TEST_F(SeasonTicketTest, AButtonLeadsToPresentsThatWaitOutOfSight) {
	OpenLine();
	Save().TotalScores = 300;
	// The line has to be opened anew to show the score that was written behind its back.
	PopupManager::CloseAllPopups();
	UIGoldenTicket::Open();
	player.Wait(10);
	auto& line = *PopupManager::Find<UIGoldenTicket>();
	EXPECT_FALSE(player.Sees("btnAhead"));
	// The first count has to be below 12, and each tap has to lower it. Nine taps are the limit,
	// so a button that never goes away can't hang the test.
	int more = 12;
	for (int taps = 0; player.Sees("btnBack") && taps < 9; ++taps) {
		int left = std::stoi(line.txtBack->text);
		EXPECT_LT(left, more);
		more = left;
		player.Tap("btnBack");
		player.Wait(.5);
	}
	// The view has come back as far as the first stop, so what lies ahead is out of sight now.
	EXPECT_LT(line.scrollView->scrolled.x, line.stops->Children()[0]->at.x);
	EXPECT_TRUE(player.Sees("btnAhead"));
}

struct SteamTest : SeasonTicketTest {
	void SetUp() override {
		SeasonTicketTest::SetUp();
		// Popups of the map are closed before the scene changes, so that they can't get in front
		// of the level.
		player.LookAround();
		Scenes::Load("GamePlay");
		player.Wait(1);
	}
	void Play(int hotel, bool isHard, bool wins) {
		// exchange returns the hotel before, so the kitchen is cleared only when the hotel really
		// changes.
		if (std::exchange(GamePlayManager::currentHotel, hotel) != hotel) GamePlayManager::Instance()->CleanEveryThing();
		GamePlayManager::currentLevel = 5;
		// A failed ASSERT leaves only Play; the calling test goes on.
		ASSERT_TRUE(GamePlayManager::Instance()->SetUpLevel());
		// Set on the level that has been prepared, before it starts, so any level can serve as a
		// hard one.
		GamePlayManager::Instance()->currentLevelData.is_hard = isHard;
		GamePlayManager::Instance()->StartLevel();
		// The result is declared without playing the level.
		wins ? GamePlayManager::Instance()->HandleGameWin() : GamePlayManager::Instance()->HandleGameLose();
		player.WaitFor(wins ? "UIGameWin(Clone)" : "UIGameLose(Clone)");
		player.Wait(1);
		if (wins) {
			int steam = GoldenTicketManager::GetLastWin();
			// A missing label counts as "+0", so it may be absent only if the win brought no
			// steam.
			EXPECT_EQ(player.Sees("txtGoldenTicket") ? player.Read("txtGoldenTicket") : "+0", "+" + std::to_string(steam));
		}
		PopupManager::CloseAllPopups();
		GamePlayManager::Instance()->RefreshLevel();
	}
};

TEST_F(SteamTest, LostLevelsCoolTheBoilerUntilTheNextWin) {
	// The cases run in this order on one save. A normal win gives 10 and each loss before it takes
	// 2, but five losses still leave 5. The 10 after that shows that a win ends the count. A hard
	// level starts at 20 and loses 4 each time, so two losses leave 12.
	struct {
		bool isHard;
		int losses, steam;
	} cases[]{{false, 0, 10}, {false, 1, 8}, {false, 2, 6}, {false, 5, 5}, {false, 0, 10}, {true, 0, 20}, {true, 2, 12}};
	for (auto& c : cases) {
		SCOPED_TRACE(std::to_string(c.losses) + " losses");
		int before = Save().TotalScores;
		for (int i = 0; i < c.losses; ++i) Play(2, c.isHard, false);
		Play(2, c.isHard, true);
		EXPECT_EQ(Save().TotalScores - before, c.steam);
	}
	// Five below the top: of the 10 that are due, 5 fit. The next win adds nothing and reports 0.
	Save().TotalScores = 1195;
	Play(2, false, true);
	EXPECT_EQ(Save().TotalScores, 1200);
	Play(2, false, true);
	EXPECT_EQ(Save().TotalScores, 1200);
	EXPECT_EQ(GoldenTicketManager::GetLastWin(), 0);
	// Away from the top again, so that a win without steam can't be put down to the limit.
	Save().TotalScores = 0;
	Play(1, false, true);
	EXPECT_EQ(Save().TotalScores, 0) << "it isn't his newest hotel";
}

TEST_F(SeasonTicketTest, ATagBeforeTheLevelLeadsToTheLine) {
	player.LookAround();
	player.Tap("btnPlay2");
	player.WaitFor("UILevelGoal(Clone)");
	player.Wait(1);
	// The same 10 that a normal win without losses brings in SteamTest.
	EXPECT_EQ(player.Read("GoldenTicketDropdown(Clone)/txtScore"), "+10");
	player.Tap("GoldenTicketDropdown(Clone)/btnGoldenTicket");
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIGoldenTicket");
	player.Hit(Key::Escape);
	player.Wait(1);
	// A single Escape leads back to the map: the level's popup doesn't wait behind the line.
	EXPECT_EQ(player.FrontPopup(), "");
}

// It would be gone with the old season.
TEST_F(SeasonTicketTest, ThereIsNoSteamUntilTheSeasonHasBegunForThePlayer) {
	player.LookAround();
	EXPECT_TRUE(GoldenTicketManager::IsEventAvailable());
	// An id other than the running season's means that the player is still in an earlier one.
	// Earning steam, the icon and the first showing are then held back, and the closing of the old
	// season is what may be shown.
	DataManager::Get().common.GoldenTicketEventId = 999;
	EXPECT_FALSE(GoldenTicketManager::IsEventAvailable());
	EXPECT_FALSE(GoldenTicketManager::CanShowEventIcon());
	EXPECT_FALSE(GoldenTicketManager::CanShowFirstTime()) << "a present of the last one still lies there";
	EXPECT_TRUE(GoldenTicketManager::CanShowLastTime());
}

TEST_F(SeasonTicketTest, ATableThatCheatsTheTravellerMakesNoSeason) {
	player.LookAround();
	// A copy, not a reference: the table itself is spoilt below and restored from this in each
	// round, so the faults don't add up.
	const TableGoldenTicket good = GoldenTicketManager::Table();
	std::function<void(TableGoldenTicket&)> faults[]{[](auto& table) { table.maxPoints = 1000; },
		[](auto& table) { table.maxLevel = 31; }, [](auto& table) { table.level_rewards.clear(); },
		[](auto& table) { // the line has room for thirty
			// A further stop whose level and points agree with the totals, so that the number of
			// stops is the one thing wrong.
			table.level_rewards.push_back(table.level_rewards.back());
			table.level_rewards.back().level = ++table.maxLevel;
			table.maxPoints += table.level_rewards.back().points;
		},

		[](auto& table) { table.level_rewards[7].rewards.pop_back(); },
		[](auto& table) { table.level_rewards[7].rewards[1].number = 0; },
		[](auto& table) { std::swap(table.level_rewards[3], table.level_rewards[4]); },
		[](auto& table) { table.loss_points.pop_back(); }, [](auto& table) { table.loss_points[0].points[0].loss = 1; }};
	for (auto& spoil : faults) {
		// The trace shows the fault's index in the array, from 0.
		SCOPED_TRACE(std::to_string(&spoil - faults));
		// Errors of the round before would end the wait below at once.
		Log::ClearErrors();
		*tableGoldenTicket = good;
		// Shows that the good table does make a season; otherwise the checks below would pass
		// without the fault.
		EXPECT_TRUE(GoldenTicketManager::CanShowEventIcon());
		spoil(*tableGoldenTicket);
		// Asking again has the spoilt table examined. The logged error tells that this has
		// happened, and the button then gets 1.5 seconds to go.
		GoldenTicketManager::Season().Ask();
		player.PlayUntil([] { return !Log::Errors().empty(); });
		player.Wait(1.5);
		EXPECT_FALSE(player.Sees("btnGoldenTicket"));
		EXPECT_FALSE(UIGoldenTicket::Open());
		EXPECT_FALSE(GoldenTicketManager::IsEventAvailable());
	}
	// The last round's errors were provoked on purpose and shouldn't be left for what runs
	// afterwards.
	Log::ClearErrors();
}
