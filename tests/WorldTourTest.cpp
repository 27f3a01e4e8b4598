/*
 * Plays the tour event through the game's own popups and checks what it leaves in the save, on the
 * ladder and in the player's balances. The tests share one global save, the global tables and the
 * static EventManagers, and a scripted player taps through the screens while a test server says
 * which event is on. A test sets up the save or the table first and then has the tour asked for or
 * the game started again, for that is when the change is noticed. Levels count from 1, but the
 * stops and the claims on them count from 0.
 */
#include "engine/Files.h"
#include "engine/Localisation.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "game/collections/worldtour/DataWorldTour.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/collections/worldtour/TableWorldTour.h"
#include "game/collections/worldtour/UIWorldTour.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/net/APIServerManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/player/RewardKinds.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/chapters/TableChapter.h"
#include "game/ui/PopupManager.h"
#include "tests/EventTest.h"

using namespace EventWT;

// A reference, so what a test assigns lands in the one save the game itself reads.
static DataWorldTour& Save() { return dataWorldTour; }

struct WorldTourTest : EventTest {
	WorldTourTest() : EventTest({"wt", EventManagers::Tour, 2, 5}) {}
};

// The whole week of somebody whose game keeps dying.
struct AWeek : WorldTourTest {
	// A tap while preventTouch lies over the ladder would be lost, so this waits until it is gone.
	// The explanation in uiInfor comes up on some visits and not on others, hence the check before
	// Escape.
	void OpenLadder() {
		OpenEvent<UIWorldTour>("btnWorldTour");
		player.WaitUntil([&] { return !player.Sees("UIWorldTour(Clone)/preventTouch"); });
		if (player.Sees("uiInfor")) player.Hit(Key::Escape);
		player.Wait(.2);
	}
	// Returns once the level runs, so a caller may end it at once with HandleGameWin or
	// HandleGameLose.
	void GoToWork() {
		OpenLadder();
		player.Tap("UIWorldTour(Clone)/btnPlay");
		player.WaitFor("UILevelGoal(Clone)");
		player.Wait(1);
		player.Tap("UILevelGoal(Clone)/btnPlay");
		player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
	}
	// Takes what can be had at the stops already passed: at level 3 these are stops[0] and
	// stops[1]. It ends as soon as Stumble reports a break, because `stops` refers into the popup
	// that was open before. Some gifts may then still be waiting, so whoever needs all of them
	// calls it again.
	void TakeGifts() {
		OpenLadder();
		auto& stops = PopupManager::Find<UIWorldTour>()->stops;
		for (int i = 0; i < EventManagers::GetCurrentLevel() - 1; ++i)
			for (auto& gift : {stops[i]->btnClaimFree, stops[i]->btnClaimVip}) {
				// A gift counts as ready when `now` is shown and no buckle holds it; a gift may
				// have no buckle at all, so the pointer is checked first.
				if (!gift->now->Active() || (gift->buckle && gift->buckle->Active())) continue;
				gift->Get<Button>()->Tap();
				if (Stumble()) return;
			}
	}
};

// Adds up what the table promises, plays the tour to its end with breaks in between, and compares
// the balances with that sum. A gift paid twice after a break would show as too much, a lost one
// as too little.
TEST_F(AWeek, EachGiftComesOnceFromTheRoadsideToTheLastSticker) {
	const auto gifts = tableWorldTour->reward_data;
	std::map<RewardType, int> before, expected;
	DataManager::Get().currency.TotalBuyIAP = 1; // or there is a present for the first purchase
	auto balance = [](RewardType type) { return RewardKinds::Of(type).balance(-1); };
	for (auto& [stop, stage] : gifts)
		for (auto* rewards : {&stage.reward_free, &stage.reward_buy})
			for (auto& reward : *rewards) expected[reward.type] += reward.number;
	// Needs `expected` to be complete, since only the types found there are looked up.
	for (auto& [type, number] : expected) before[type] = balance(type);
	// The tour must leave the hearts, the coins and the progress of his own hotel alone; these
	// three are compared at the end.
	int ownHearts = HeartManager::GetHeart(), coins = CurrencyManager::GetCoin(2), level = LevelManager::GetNextLevelPlay(2);

	player.WaitFor("UIWorldTourIntro(Clone)/btnStart");
	player.Wait(1);
	player.Tap("btnStart");
	player.WaitFor("UIWorldTour(Clone)/uiInfor");

	GoToWork();
	GamePlayManager::Instance()->HandleGameLose();
	// The lost evening costs one of the tour's own hearts. That it costs none of the others is
	// seen from ownHearts further down.
	EXPECT_EQ(EventManagers::TravelHearts().GetHeart(), 4);
	player.WaitFor("UIWorldTourLose(Clone)/btnPlay");
	player.Wait(1);
	player.Hit(Key::Escape);
	player.WaitUntil(GameUtils::InSceneMap);
	EXPECT_EQ(GamePlayManager::currentHotel, 2) << "he is back where he came from";

	// The keys of `gifts` are stop numbers in rising order, so rbegin() is the last stop. If that
	// is 6, the loop ends when the level reaches 7.
	while (EventManagers::GetCurrentLevel() <= gifts.rbegin()->first) {
		int stop = EventManagers::GetCurrentLevel();
		GoToWork();
		// Nothing has been won yet, so the level is unchanged and the next round tries the same
		// stop again.
		if (Stumble()) continue;
		GamePlayManager::Instance()->HandleGameWin();
		// The win is booked before its popup is seen, so a break from here on can't take it back.
		EXPECT_EQ(EventManagers::GetCurrentLevel(), stop + 1);
		player.Wait(.02);
		// After a break there may be no win popup left to tap. Either way the ladder has to open
		// by itself afterwards.
		if (!Stumble()) {
			player.WaitFor("UIWorldTourWin(Clone)/btnContinue");
			player.Wait(2);
			player.Tap("btnContinue");
			player.WaitUntil(GameUtils::InSceneMap);
		}
		player.WaitFor("UIWorldTour(Clone)"); // by itself
		EXPECT_EQ(GamePlayManager::currentHotel, 2);
		// The pass is bought no earlier than after the third stop, when second gifts of passed
		// stops are already waiting for it. A break can come in the middle of paying, so this is
		// tried again after each further stop until IsVipUser says yes.
		if (stop > 2 && !EventManagers::IsVipUser()) {
			OpenLadder();
			player.Tap("UIWorldTour(Clone)/btnGetMore");
			player.Wait(2);
			player.Picture("tour-second-suitcase");
			// Closes the offer once without buying, then opens it again: looking at it must not
			// spoil the purchase.
			player.Tap("btnCloseBuy");
			EXPECT_FALSE(player.Sees("uiBuy"));
			player.Tap("UIWorldTour(Clone)/btnGetMore");
			player.Wait(2);
			player.Tap("uiBuy/btnBuy");
			player.Wait(.6);
			player.Tap("btnPay");
			if (!Stumble()) player.Wait(1);
		}
		TakeGifts();
	}
	// TakeGifts gives up at a break, so it is repeated until nothing is left to take.
	do TakeGifts();
	while (EventManagers::HasGift());
	EXPECT_TRUE(EventManagers::IsVipUser());
	for (auto& [type, number] : expected)
		if (type != RewardType::HEART_WT) { EXPECT_EQ(balance(type) - before[type], number) << ToName(type); }
	// HEART_WT isn't held to the exact sum as the other types are; a lower bound must do.
	EXPECT_GT(balance(RewardType::HEART_WT), 3600);
	EXPECT_EQ(HeartManager::GetHeart(), ownHearts);
	EXPECT_EQ(CurrencyManager::GetCoin(2), coins);
	EXPECT_EQ(LevelManager::GetNextLevelPlay(2), level);
	OpenLadder();
	EXPECT_TRUE(player.Sees("finished"));
	EXPECT_FALSE(player.Sees("UIWorldTour(Clone)/btnPlay"));

	// The next tour has to start from nothing: first stop, no pass, and no gift carried over from
	// the finished one.
	server.GoToNext("wt"); // and it is Tuesday
	APIServerManager::Instance()->DoLogin();
	player.Wait(1);
	player.Hit(Key::Escape);
	player.PlayUntil([&] { return player.Sees("UIWorldTourIntro(Clone)"); });
	EXPECT_EQ(EventManagers::GetCurrentLevel(), 1);
	EXPECT_FALSE(EventManagers::IsVipUser());
	EXPECT_FALSE(EventManagers::HasGift());
}

// Two stops are passed and the pass is there, so four gifts are due. One is taken, and the other
// three have to come when the tour ends.
TEST_F(WorldTourTest, WhatStillLiesAtTheStopsComesWithItsEnd) {
	for (int stop = 0; stop < 2; ++stop) EventManagers::LevelUp();
	Save().HasPass = 1;
	EXPECT_TRUE(EventManagers::SetClaimFree(0));
	std::map<RewardType, int> expected;
	for (auto* rewards : {&EventManagers::RewardsOf(0).reward_buy, &EventManagers::RewardsOf(1).reward_free,
			 &EventManagers::RewardsOf(1).reward_buy})
		for (auto& gift : *rewards)
			if (gift.type != RewardType::HEART_WT) expected[gift.type] += gift.number;
	ASSERT_FALSE(expected.empty());
	// From here `number` is the balance he should end up with. It is read after the claim above,
	// so the gift already taken isn't expected a second time.
	for (auto& [type, number] : expected) number += RewardKinds::Of(type).balance(-1);
	// The first week pays what was left. The second expects the same numbers again, so a second
	// payment would be noticed.
	for (int week = 1; week < 3; ++week) {
		ComeBackAfter(7);
		player.LookAround();
		for (auto& [type, number] : expected)
			EXPECT_EQ(RewardKinds::Of(type).balance(-1), number) << ToName(type) << " in week " << week;
	}
}

// What was reached and taken stays; the rest is drawn anew.
TEST_F(WorldTourTest, ADamagedLadderIsMended) {
	// `taken` has two digits for each of the six stops. In the third case hotel 9 and level 999
	// can't stay, but their claims do: 11 for the first stop, 10 for the second. In the last case
	// the list can't be read at all, and level 4 alone tells that three stops were passed; their
	// gifts count as taken, giving 111111, so that none is paid twice.
	struct {
		const char* saved;
		int level;
		std::string taken; // free and second gift of each stop
	} cases[]{
		{"", 1, "000000000000"},
		{R"([{"hotelId":1,"level":7,"claimFree":1},{"hotelId":1,"level":8}])", 2, "100000000000"},
		{R"([{"hotelId":9,"level":1,"claimFree":1,"claimVip":1},{"hotelId":1,"level":999,"claimFree":1},{"hotelId":1,"level":8}])",
			3, "111000000000"},
		{R"([{"hotelId":1,"lev)", 4, "111111000000"},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.saved);
		Save().SetString("level_play", c.saved);
		Save().Level = c.level;
		EventManagers::Tour().Ask();
		player.PlayUntil(EventManagers::IsOn);
		std::string taken;
		// A set, so an evening that was drawn twice leaves fewer than six entries.
		std::set<std::pair<int, int>> evenings;
		for (auto& stop : EventManagers::GetLevels()) {
			taken += std::to_string(stop.claimFree) + std::to_string(stop.claimVip);
			evenings.emplace(stop.hotelId, stop.level);
			EXPECT_LE(stop.hotelId, 2) << "he doesn't know it yet";
		}
		EXPECT_EQ(taken, c.taken);
		EXPECT_EQ(evenings.size(), 6u);
		EXPECT_EQ(EventManagers::GetCurrentLevel(), c.level);
	}
	// Damage has to be reported as well as mended. The errors are expected here and are cleared
	// once they have been seen.
	EXPECT_FALSE(Log::Errors().empty());
	Log::ClearErrors();
}

TEST_F(WorldTourTest, WhoThinksBetterOfAStopIsBackInHisTown) {
	player.LookAround();
	auto stops = EventManagers::GetLevels();
	// A drawn stop might lie in hotel 2, where he already is, and then coming back would prove
	// nothing. So the first stop is put into hotel 1.
	stops[0].hotelId = 1;
	stops[0].level = 9;
	Save().SetString("level_play", ToJson(stops));
	player.Tap("btnWorldTour");
	player.Wait(1);
	player.Tap("UIWorldTour(Clone)/btnPlay");
	player.WaitFor("UILevelGoal(Clone)");
	// The hotel changes as soon as the goal is shown, before he agrees to play; Escape therefore
	// has to undo it.
	EXPECT_EQ(GamePlayManager::currentHotel, 1);
	player.Wait(1);
	player.Hit(Key::Escape);
	player.Wait(2);
	EXPECT_EQ(player.LookAround(), "UIWorldTour ");
	EXPECT_EQ(GamePlayManager::currentHotel, 2);
}

// A tour is over when the server says so, not when it can't know.
TEST_F(WorldTourTest, ADamagedListOnTheServerEndsNoTour) {
	player.LookAround();
	Save().Level = 3;
	Save().HasPass = 1;
	// Kept whole, to cut the first damaged list from it and to put it back at the end.
	std::string file = server.folder.path + "/events.json", good = *Files::Read(file);
	for (std::string damaged :
		{good.substr(0, good.size() / 2), std::string(R"([{"type": "wt", "first": "today", "days": 7}])")}) {
		SCOPED_TRACE(damaged);
		server.Stop(); // else it may remember what was there
		Files::Write(file, damaged);
		server.Start();
		player.Restart();
		player.WaitForMap();
		// `n` grows only while he is logged in, so the list gets some 200 more looks to arrive
		// before the test decides that the tour stays unknown.
		player.PlayUntil([n = 0]() mutable { return APIServerManager::IsLoggedIn() && ++n > 200; });
		EXPECT_FALSE(EventManagers::Tour().IsKnown());
		EXPECT_EQ(Save().Level, 3);
		EXPECT_TRUE(EventManagers::IsVipUser());
	}
	Files::Write(file, good);
	EventManagers::Tour().Ask();
	player.PlayUntil(EventManagers::IsOn);
	EXPECT_EQ(EventManagers::GetCurrentLevel(), 3);
}

TEST_F(WorldTourTest, ATableThatCantFillTheLadderMakesNoTour) {
	const TableWorldTour good = *tableWorldTour;
	std::function<void(TableWorldTour&)> faults[]{[](auto& table) { table.maxLevel = 7; },
		[](auto& table) { table.reward_data.erase(6); },
		[](auto& table) {
			// Six entries, but only four different numbers: 7, 8, 9 and 999. Six different
			// evenings can't be drawn from them.
			table.dicLevelData = {{"hotel1", {7, 8, 9, 9, 9, 999}}};
		}};
	player.LookAround();
	for (auto& spoil : faults) {
		// Cleared before each fault, for the wait below takes the first error in the log as the
		// answer to this one.
		Log::ClearErrors();
		*tableWorldTour = good;
		spoil(*tableWorldTour);
		Save().SetString("level_play", "");
		// With the intro unseen it would normally be due, so IsIntroDue below is false because of
		// the table and not because he has seen it.
		Save().HasSeenIntro = 0;
		EventManagers::Tour().Ask();
		player.PlayUntil([] { return !Log::Errors().empty(); });
		player.LookAround();
		player.Wait(1);
		EXPECT_FALSE(player.Sees("btnWorldTour"));
		EXPECT_FALSE(EventManagers::Tour().IsIntroDue());
	}
	Log::ClearErrors();
}

TEST_F(WorldTourTest, QuestsCountItsStops) {
	QuestItem quest{.quest_id = 900,
		.config_count = {.count_type = {"event_complete_level"}, .goal = 2, .event_type = 1},
		.reward_quest = {{.number = 1}}};
	tableChapter->configs[0].list_quest.push_back(quest);
	ChapterManager::DropUnknown();
	auto score = [&] { return ChapterManager::GetProgress(quest).score; };
	EventManagers::LevelUp();
	EXPECT_EQ(score(), 1);
	// The goal is 2 and one stop was counted, so the quest is unfinished when the event ends and
	// loses its score.
	ChapterManager::ResetScoreOnEventEnd(EventTypeIngame::world_tour);
	EXPECT_EQ(score(), 0);
	EventManagers::LevelUp();
	ChapterManager::ResetScoreOnEventEnd(EventTypeIngame::world_tour);
	EXPECT_EQ(score(), 2) << "it is finished";
}

// Looks at the data of every hotel instead of playing, so that a new hotel without its sticker,
// figures, farewell or levels is noticed here.
TEST_F(WorldTourTest, EachHotelHasWhatTheTourNeeds) {
	auto& table = *tableWorldTour;
	PopupManager::CloseAllPopups();
	auto* ladder = UIWorldTour::Open();
	auto goodbye = Templates::Build("prefabs/ui/worldtour/UIWorldTourWin");
	for (auto& hotel : HotelDataManager::GetListMapData()) {
		std::string id = std::to_string(hotel.hotel_id);
		SCOPED_TRACE("hotel " + id);
		EXPECT_TRUE(Painter::Has("sticker-" + id));
		EXPECT_TRUE(ladder->fly->Find(id)) << "nobody takes him along";
		EXPECT_TRUE(goodbye->Find("goodbye")->Find(id)) << "nobody says goodbye";
		EXPECT_TRUE(Localisation::HasTerm("WorldTour/bye_" + id + "_1"));
		// An assertion, because at() below would throw for a hotel that has no levels.
		ASSERT_TRUE(table.dicLevelData.contains("hotel" + id));
		auto& levels = table.dicLevelData.at("hotel" + id);
		// Different levels are counted, not entries. Somebody who knows only one hotel gets his
		// whole ladder from it, so each hotel must be able to fill one alone.
		EXPECT_GE(std::set(levels.begin(), levels.end()).size(), static_cast<size_t>(table.maxLevel));
		for (int level : levels) {
			SCOPED_TRACE("level " + std::to_string(level));
			EXPECT_LE(level, hotel.total_level);
			auto data = GamePlayDataManager::GetLevelData(hotel.hotel_id, level);
			EXPECT_NE(data->is_hard, 1);
			if (hotel.hotel_id > 1) { EXPECT_EQ(data->gold, 0) << "it can't be won without upgrades"; }
		}
	}
	for (auto& chapter : tableChapter->configs)
		for (auto& quest : chapter.list_quest)
			EXPECT_NE(quest.config_count.count_type.text, "event_complete_level") << "without a server nobody could finish it";
}
