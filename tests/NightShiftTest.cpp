/*
 * Plays nights of the weekend contest against a test server and compares what the game shows with
 * what the server has counted. BeginNight leads from the board into the running level, Earn sets
 * the score, and the test then ends the night in some way. Ask and Me put questions to the server
 * past the game, while planned answers and a movable clock bring about losses and later days. The
 * score and the current hour are static in GamePlayManager, so they outlive a single call and
 * tests change them directly.
 */
#include "engine/Files.h"
#include "engine/Painter.h"
#include "game/base/GameManager.h"
#include "game/base/InternetManager.h"
#include "game/contests/endless/TableEndless.h"
#include "game/contests/endless/UIFinishEndless.h"
#include "game/contests/endless/UILeader.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UISecondChance.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/player/RewardKinds.h"
#include "game/players/MyProfile.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"
#include "tests/EventTest.h"
#include "tests/LevelBot.h"
#include "tests/WithFilms.h"

using namespace EventEndless;
namespace Shift = EventEndless::APIManager;

struct NightShift : WithFilms, EventTest {
	NightShift() : EventTest({"event-endless", Shift::Weekend, 1, 28}) {}
	void SetUp() override {
		// The connection has to count as present before the event's own preparations begin.
		InternetManager::SetCheck([] { return true; });
		EventTest::SetUp();
	}
	void Prepare() override { MyProfile::Settle(); }
	// Uses the player's own token, so the server answers for the same account that the game plays
	// with.
	Json Ask(const std::string& path, Json body) {
		return server.Ask("event-endless/" + path, body.dump(), DataLoginUtils::SyncToken.Get());
	}
	Json Me(int event) { return Ask("get_me", {{"event_id", event}})["data"]; }

	static void Earn(int points) { // whatever counts
		// The contest may count any of these, so all get the same number and the tests needn't
		// know which. The count is replaced, not added to: Earn(2) means 2 points in all.
		GamePlayManager::dataCount = {.gold = points, .likes = points, .smiles = points, .keys = points, .match_keys = points};
		GamePlayManager::onScoreChange(points);
	}
	void BeginNight() {
		// Each round closes a message that is in the way, opens the board if nothing else is open,
		// and looks whether it is there.
		player.PlayUntil([this] { // a busy server may be late
			if (player.FrontPopup() == "UIMsgBox") player.Hit(Key::Escape);
			if (PopupManager::IsNoActivePopup()) UILeader::OpenCurrent();
			return PopupManager::Find<UILeader>();
		});
		player.Wait(1);
		player.Tap("UILeaderEndless(Clone)/btnPlay");
		player.WaitFor("UILevelGoalEndless(Clone)/btnPlay");
		player.Wait(1);
		player.Tap("UILevelGoalEndless(Clone)/btnPlay");
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
	}
};

TEST_F(NightShift, ANightEndsInSixWaysAndCountsTheSame) {
	HeartManager::SetFullHeart();
	// Kept for the end: six nights may cost neither a heart nor a coin.
	int hearts = HeartManager::GetHeart(), coins = CurrencyManager::GetCoin(1), event = Shift::GetCurrentEvent()->id, total = 0;
	auto& level = *GamePlayManager::Instance();
	for (std::string end : {"key", "order", "trash", "called", "closed", "killed"}) {
		SCOPED_TRACE(end);
		player.LookAround();
		BeginNight();
		Earn(2);
		if (end == "key") level.HandleMissKey();
		if (end == "order") level.HandleMissOrder();
		if (end == "trash") level.HandleTrashItem();
		// Calling it a night goes through the pause menu, while the three mistakes lead to the
		// offer of a second chance, which is declined here.
		if (end == "called") {
			level.PauseGame(true);
			player.Wait(1);
			player.Tap("btnQuit");
		} else if (end != "closed" && end != "killed") {
			player.WaitFor("UISecondChance(Clone)");
			player.Wait(3);
			player.Tap("btnClose");
		}
		total += 2;
		// These two nights have no final screen. Their points must have been kept on the device
		// and reach the server after the restart.
		if (end == "closed" || end == "killed") {
			player.Wait(.1);
			if (end == "killed")
				player.Kill();
			else
				GameManager::quitting.Run();
			player.Restart();
			Arrive();
		} else {
			player.WaitFor("UIFinishEndless(Clone)/btnContinue");
			player.Wait(1);
			EXPECT_EQ(player.Read("txtScore"), "2");
			// The first night sets the record of 2. The later ones merely equal it, and that is no
			// new high score.
			EXPECT_EQ(player.Sees("panelHighScore"), end == "key");
			player.Tap("btnContinue");
			player.PlayUntil([] { return PopupManager::Find<UILeader>(); });
			EXPECT_EQ(Painter::Find("coin"), Painter::Find("coin1")) << "the hotel's own";
		}
		// The total grows 2, 4, 6 and so on up to 12, so a night that is lost or counted twice
		// shows at once. The best stays 2.
		player.PlayUntil([&] { return Me(event)["total_score"] == total; });
		EXPECT_EQ(Me(event)["best_score"], 2);
	}
	EXPECT_EQ(HeartManager::GetHeart(), hearts);
	EXPECT_EQ(CurrencyManager::GetCoin(1), coins);
}

TEST_F(NightShift, IntroducesItselfOnceAndAsksForAName) {
	// Marks the name as not yet chosen, so that the profile opens after the introduction.
	DataManager::Get().currency.SetInt("change_name", 0);
	player.WaitFor("UIEndlessIntro(Clone)/btnStart");
	player.Wait(1);
	player.Tap("btnStart");
	player.WaitFor("UIUserProfile(Clone)/inputName");
	player.Wait(1);
	player.Tap("inputName");
	player.Type("Mia");
	player.Tap("btnOke");
	player.PlayUntil([] { return PopupManager::Find<UILeader>(); });
	player.Wait(1);
	EXPECT_TRUE(player.Sees("scrollLeaderBest")); // on Friday nobody has played yet
	player.Hit(Key::Escape);
	player.Restart();
	Arrive();
	// LookAround tells what it came across, and the introduction may not be among it a second
	// time.
	EXPECT_EQ(player.LookAround().find("UIEndlessIntro"), std::string::npos);
}

TEST_F(NightShift, EachPrizeComesOnceWhateverGetsLost) {
	std::map<RewardType, int> owned, expected;
	auto types = {RewardType::Gem, RewardType::Coin, RewardType::SuperStaff, RewardType::Rocket, RewardType::Genie,
		RewardType::DoubleIncome};
	// What the player has before the contest is taken off later, so that just the prizes are
	// compared.
	for (auto type : types) owned[type] = RewardKinds::Of(type).balance(-1);
	// Adds to a running sum and compares every kind with it. With an empty list it checks that
	// nothing more has come since the last call.
	auto expect = [&](const std::vector<GameRewardItem>& rewards) {
		for (auto& reward : rewards) expected[reward.type] += reward.number;
		for (auto type : types) EXPECT_EQ(RewardKinds::Of(type).balance(-1) - owned[type], expected[type]) << ToName(type);
	};
	player.LookAround();
	int event = Shift::GetCurrentEvent()->id;
	// A copy, which stays as it is through all the restarts below.
	const auto forHimself = Shift::GetRewardsMe(Shift::GetCurrentEvent()->count_by);
	// The goals rise, so reaching the second one earns the first present as well.
	int points = forHimself[1].goal;

	BeginNight();
	Earn(points);
	server.Plan("event-endless/add_score", R"({"drop": "answer"})");
	GamePlayManager::Instance()->PauseGame(true);
	player.Wait(1);
	player.Tap("btnQuit");
	player.WaitFor("UIFinishEndless(Clone)/btnContinue");
	player.Kill(); // the server knows, the game doesn't
	player.Restart();
	Arrive();
	// The night is reported again after the restart. The total must be the points once, not twice.
	player.PlayUntil([&] { return Shift::GetMeData(event) && Shift::GetMeData(event)->total_score == points; });
	player.LookAround();
	// Plans are used up in order: the first claim is answered as usual, and the answer to the
	// second gets lost.
	server.Plan("event-endless/claim_reward_me", "{}");
	server.Plan("event-endless/claim_reward_me", R"({"drop": "answer"})"); // of the second one
	UILeader::OpenCurrent();
	player.PlayUntil([&] { return player.FrontPopup() == "UIGiftBox"; });
	player.TakePresent();
	expect(forHimself[0].rewards);
	// The server has already given the second present, though the game never heard of it. After
	// the restart it has to be shown all the same.
	player.PlayUntil([&] { return Me(event)["level_me"] == 2; });
	player.Restart();
	Arrive();
	player.PlayUntil([&] { return player.FrontPopup() == "UIGiftBox"; });
	player.TakePresent();
	expect(forHimself[1].rewards);

	// Four days of 86400 seconds after the start on Friday.
	server.Ask("test/clock", R"({"seconds": 345600})"); // Tuesday
	server.Plan("event-endless/claim_reward_event", R"({"drop": "answer"})");
	player.Restart();
	Arrive();
	// An empty list means that the server takes the prizes for claimed, while the game still waits
	// for the lost answer.
	player.PlayUntil([&] { return Ask("get_reward_events", Json::object())["data"].empty(); });
	Json me = Me(event);
	// A copy, as the prize for the total is appended to it and the table must stay unchanged.
	auto prize = Shift::GetBand(Shift::bestRank, me["best_rank"])->rewards;
	auto& second = Shift::GetBand(Shift::totalRank, me["total_rank"])->rewards;
	prize.insert(prize.end(), second.begin(), second.end());
	// Nothing may have been added yet, or the check after the next restart would prove little.
	expect({});
	player.Restart();
	player.WaitForMap(about.hotel, about.level); // Arrive could close it unseen
	player.PlayUntil([&] { return player.Sees("uiReward"); });
	player.Picture("night-prizes");
	expect(prize);
	player.Hit(Key::Escape);
	player.Wait(2);
	EXPECT_FALSE(player.Sees("uiReward"));
	player.LookAround();
	player.Restart();
	Arrive();
	player.LookAround();
	expect({});

	// A device that was away wins the choice between the two saves. It hasn't got the prizes yet. Then the first one goes on after all.
	player.PlayUntil([] { return !APIServerManager::Instance()->HasUnsent(); });
	const auto first = DataManager::Get().currency.GetIntValuesDict();
	for (bool isOther : {false, true, false, true, false}) {
		auto save = first;
		// The values that begin with prize_ are the receipts in a save. Without them the server
		// must offer the prizes again.
		if (isOther) std::erase_if(save, [](auto& value) { return value.first.starts_with("prize_"); });
		server.Ask("player/set_client_data_force", Json{{"cr_i", save}}.dump(), DataLoginUtils::SyncToken.Get());
		// One prize is open for the other save and none for the first, and so it must stay however
		// often they change places.
		EXPECT_EQ(Ask("get_reward_events", Json::object())["data"].size(), isOther);
		EXPECT_EQ(Me(event)["level_me"], isOther ? 0 : 2);
		if (!isOther) continue;
		// The other device claims under a number of its own and writes the receipt into its save.
		// The next round puts the first save back, whose own receipts must count again.
		Json claim{{"event_id", event}, {"claim_id", "7"}};
		EXPECT_EQ(Ask("claim_reward_event", claim)["success"], 1);
		server.Ask("player/merge_client_data", R"({"cr_i": {"ch": {"prize_7": 1}}})", DataLoginUtils::SyncToken.Get());
	}
	Json lost; // they came to a save that another one replaced before anything was sent
	for (auto& [name, value] : first)
		if (name.starts_with("prize_")) lost[name] = 0;
	// The loop ended with the first save. With its receipts set to 0 the prize has to be open once
	// more.
	server.Ask("player/merge_client_data", Json{{"cr_i", {{"ch", lost}}}}.dump(), DataLoginUtils::SyncToken.Get());
	EXPECT_EQ(Ask("get_reward_events", Json::object())["data"].size(), 1);
}

TEST_F(NightShift, WhatArrivesDuringANightWaitsForTheMap) {
	player.LookAround();
	int event = Shift::GetCurrentEvent()->id;
	// The first present is enough here, as its goal is reached exactly.
	auto& present = Shift::GetRewardsMe(Shift::GetCurrentEvent()->count_by)[0];
	auto owned = [type = present.rewards[0].type] { return RewardKinds::Of(type).balance(-1); };
	auto& level = *GamePlayManager::Instance();
	auto callItANight = [&] {
		level.PauseGame(true);
		player.Wait(1);
		EXPECT_TRUE(player.Sees("superStaff"));
		EXPECT_FALSE(player.Sees("doubleIncome")) << "nobody pays coins here";
		player.Tap("btnQuit");
		player.WaitFor("UIFinishEndless(Clone)/btnContinue");
		player.Wait(1);
		player.Tap("btnContinue");
	};
	BeginNight();
	Earn(present.goal);
	// Planned before the night ends, so that the present is claimed on the server and the game
	// doesn't learn of it.
	server.Plan("event-endless/claim_reward_me", R"({"drop": "answer"})");
	callItANight();
	player.PlayUntil([&] { return Me(event)["level_me"] == 1; });
	player.LookAround();
	BeginNight();
	int before = owned();
	// Claims the same present again in the middle of the next night. It is booked at once, but its
	// popup may not open over the level.
	Shift::SetClaimRewardMe(
		event, 1, {}, [] {}, [] {});
	player.PlayUntil([&] { return owned() > before; });
	UIUtils::NoInternetConnection(); // to an old question
	player.Wait(1);
	// Both the present and the message must wait, and the level must run on meanwhile.
	EXPECT_EQ(player.FrontPopup(), "");
	EXPECT_FALSE(level.IsPause());
	callItANight();
	// Back on the map they come one after the other, the present first.
	player.WaitFor("UIGiftBox(Clone)/txtTap");
	player.TakePresent();
	player.WaitFor("UIMsgBox(Clone)");
	// The present was claimed on the server twice and is booked once.
	EXPECT_EQ(owned(), before + present.rewards[0].number);
}

TEST_F(NightShift, EachHourHasLessPatienceAndOneFilmANightForgives) {
	player.LookAround();
	BeginNight();
	auto& level = *GamePlayManager::Instance();
	// Leaves the offer of a second chance open, for the caller to choose how to go on.
	auto makeMistake = [&] {
		level.HandleTrashItem();
		player.WaitFor("UISecondChance(Clone)");
		player.Wait(3);
	};
	Earn(7);
	makeMistake();
	player.Tap("btnWatch");
	player.WaitFor("PracticeFilm(Clone)/btnClose", 30);
	EXPECT_TRUE(level.IsPause()) << "nobody loses his patience behind the film";
	player.Tap("PracticeFilm(Clone)/btnClose");
	player.WaitUntil([&] { return !level.IsPause() && PopupManager::IsNoActivePopup(); });
	// Going on after the film keeps the points of the night.
	EXPECT_EQ(player.Read("txtCurrentScore"), "7");
	makeMistake();
	// The film was for the first mistake. For the second there is just the way by gems, which are
	// given here to be sure there are enough.
	EXPECT_FALSE(player.Sees("btnWatch"));
	CurrencyManager::AddGem(100, true, {});
	player.Tap("btnBuy");
	player.WaitUntil([&] { return !level.IsPause(); });
	player.Wait(15); // the rocket is over, and everybody is happy again

	// Lets the guests wait until one of them ends the night. If nobody does, it gives up after
	// about 100 seconds, and the limit of 12 below fails.
	auto waitInVain = [&] {
		double seconds = 0;
		for (; GamePlayManager::previousState == GamePreviousState::None && seconds < 100; seconds += .2) player.Wait(.2);
		return seconds;
	};
	// Puts the night at the end of hour 9, so that InitCus has to go on to hour 10.
	GamePlayManager::currentLevel = 9;
	GamePlayManager::dataCount.num_cus = 1000; // all guests of that hour have come
	level.InitCus();
	EXPECT_EQ(GamePlayManager::currentLevel, 10);
	EXPECT_LT(waitInVain(), 12) << "who waits already notices, too";
	// The change of the hour may not touch the 7 points earned before.
	EXPECT_EQ(GamePlayManager::dataCount.match_keys, 7);
}

TEST_F(NightShift, TheServerCountsOnlyWhatItShould) {
	int event = Shift::GetCurrentEvent()->id;
	// Requests the server must turn down: a score with a made-up hash, one that is text, an
	// unknown event, a page below zero, a present not yet earned, a prize while the contest still
	// runs, and a rest that isn't due.
	struct {
		const char* path;
		Json body;
	} refused[] = {
		{"add_score",
			{{"event_id", event}, {"score", 500}, {"score_win", 1}, {"t", "1.5"}, {"hash", "0123456789abcdef0123456789abcdef"}}},
		{"add_score", {{"event_id", event}, {"score", "500"}}},
		{"get_me", {{"event_id", event + 1}}},
		{"get_leaderboard", {{"event_id", event}, {"rank_type", 0}, {"page", -1}}},
		{"claim_reward_me", {{"event_id", event}, {"level_me", 1}, {"claim_id", "1"}}},
		{"claim_reward_event", {{"event_id", event}, {"claim_id", "1"}}},
		{"set_rest_play", {{"event_id", event}, {"rest_id", "2"}}},
	};
	for (auto& [path, body] : refused) EXPECT_EQ(Ask(path, body)["success"], 0) << path << body;
	// A refusal may leave no trace in the points, either.
	EXPECT_EQ(Me(event)["total_score"], 0);

	server.Ask("test/clock", R"({"seconds": 200000})"); // on Sunday
	std::set<int> users;
	int place = 0;
	// Goes on until a page is empty. The places must run on from one page to the next without a
	// gap, and no player may appear twice.
	for (int page = 0;; ++page) {
		Json rows = Ask("get_leaderboard", {{"event_id", event}, {"rank_type", 1}, {"page", page}})["data"];
		if (rows.empty()) break;
		for (auto& row : rows) {
			EXPECT_EQ(row["rank_id"], ++place);
			EXPECT_TRUE(users.insert(row["user_id"].get<int>()).second);
		}
	}
	// A page has 20 rows, so this makes sure that more than one was read.
	EXPECT_GT(place, 30);
}

// Everybody has his heading, and nobody comes twice, though others overtake between two pages.
TEST_F(NightShift, TheBoardGrowsPageByPage) {
	server.Ask("test/clock", R"({"seconds": 200000})");
	player.LookAround();
	UILeader::OpenCurrent();
	player.PlayUntil([] { return PopupManager::Find<UILeader>(); });
	player.Wait(1);
	auto& list = *player.Find("scrollLeaderBest").GetBelow<ListView>();
	Json rows = Ask("get_leaderboard", {{"event_id", Shift::Weekend().Id()}, {"rank_type", 0}, {"page", 0}})["data"];
	ASSERT_EQ(rows.size(), 20);
	// Keeps the rows of places 15 to 20, which the list already shows, and adds the 14 new places
	// 21 to 34. The planned page thus has 20 rows again.
	rows.erase(rows.begin(), rows.begin() + 14); // six have been overtaken
	for (int place = 21; place <= 34; ++place) rows.push_back({{"user_id", 2000 + place}, {"rank_id", place}, {"score", 1}});
	server.Plan("event-endless/get_leaderboard", Json{{"answer", {{"success", 1}, {"data", rows}}}}.dump());
	// The pulls come faster than any answer. The page may be added once, as the row numbers below
	// count on it.
	for (int pull = 0; pull < 3; ++pull) list.pulledAtEnd();
	// The first page takes rows 0 to 24 with its 5 headings, places 21 to 30 take 25 to 34, then
	// comes a heading at 35, and places 31 to 34 end at 39.
	constexpr int Last = 20 + 5 + 14 + 1 - 1; // rows and headings
	// A row has an object when the list has been moved to it, so each round moves there again
	// until the page has arrived.
	player.PlayUntil([&] {
		list.MoveTo(Last);
		player.Wait(.1);
		return list.RowOf(Last) && list.RowOf(Last)->Find("txtRank");
	});
	EXPECT_EQ(list.RowOf(Last)->Find("txtRank")->Get<Text>()->text, "34");
	EXPECT_EQ(list.RowOf(Last - 4)->Find("txtHeading")->Get<Text>()->text, "Dormice");
}

TEST_F(NightShift, TheBoardKnowsWhoHasOvertakenHimAndNeedsAConnection) {
	player.LookAround();
	int event = Shift::GetCurrentEvent()->id;
	BeginNight();
	Earn(11); // too little for a present
	GamePlayManager::Instance()->PauseGame(true);
	player.Wait(1);
	player.Tap("btnQuit");
	player.WaitFor("UIFinishEndless(Clone)/btnContinue");
	player.Wait(1);
	player.Tap("btnContinue");
	player.PlayUntil([&] { return PopupManager::Find<UILeader>() && Me(event)["best_score"] == 11; });
	player.LookAround();
	server.Ask("test/clock", R"({"seconds": 150000})"); // on Saturday
	// Asked after the clock has moved, when others have played too. The board must show this place
	// and not the one from the night.
	std::string place = std::to_string(Me(event)["best_rank"].get<int>());
	UILeader::OpenCurrent();
	player.PlayUntil([] { return PopupManager::Find<UILeader>(); });
	player.PlayUntil([&] { return player.Read("scrollLeaderBest/itemMe/txtRank") == place; });

	player.Wait(1);
	// Without its address the server can't be reached. It is put back at the end, as the whole
	// program shares it.
	std::string url = std::exchange(APIConstants::API_URL, "");
	player.Tap("UILeaderEndless(Clone)/btnPlay");
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIMsgBox");
	APIConstants::API_URL = url;
}

TEST_F(NightShift, WhatNobodyCanCountIsNoWeekend) {
	// Taken while the calendar is still whole.
	int event = Shift::Weekend().Id();
	// Once the entry doesn't say what counts, and once it names 9, while the table has goals for
	// the kinds 1 to 5.
	for (std::string counts : {"", R"(, "count_by": [9])"}) {
		Files::Write(server.folder.path + "/events.json",
			R"([{"type": "event-endless", "first": "2026/01/02", "every": 7, "days": 7)" + counts + "}]");
		player.Restart();
		Arrive();
		EXPECT_FALSE(Shift::Weekend().IsOn());
		EXPECT_FALSE(player.Sees("btnEndless"));
		EXPECT_FALSE(Log::Errors().empty());
		// The error was expected. Clearing it also makes the second round bring its own.
		Log::ClearErrors();
		// The server must go on answering, whatever the game makes of the entry.
		EXPECT_EQ(Ask("get_leaderboard", {{"event_id", event}, {"rank_type", 0}, {"page", 0}})["success"], 1);
	}
}

TEST_F(NightShift, TheTableFitsTheServersGoals) {
	auto& table = *tableEndless;
	for (auto* bands : {&table.reward_best, &table.reward_total}) {
		// A band ends before its rank_to, which is where the next one begins. So there is neither
		// a gap nor an overlap from rank 1 on.
		int next = 1;
		for (auto& band : *bands) {
			EXPECT_EQ(band.rank_from, next);
			next = band.rank_to;
		}
		EXPECT_GT(next, 1000);
	}
	// The server keeps its goals in its own source, which is searched here as text. The path
	// counts from the folder the tests are run in.
	std::string server = *Files::Read("tools/server/endless.py");
	ASSERT_EQ(table.reward_me.size(), 5);
	for (int kind = 1; kind <= 5; ++kind) {
		std::string goals;
		// Starting from 0, each goal must be higher than the one before it.
		for (int last = 0; auto& reward : Shift::GetRewardsMe(kind)) {
			EXPECT_GT(reward.goal, std::exchange(last, reward.goal));
			EXPECT_FALSE(reward.rewards.empty());
			goals += (goals.empty() ? "" : ", ") + std::to_string(reward.goal);
		}
		// Goals of 10 and 20 for kind 1 would be looked for as "1: (10, 20)", so even the spaces
		// in the server's source matter.
		EXPECT_NE(server.find(std::to_string(kind) + ": (" + goals + ")"), server.npos) << goals;
	}
}
