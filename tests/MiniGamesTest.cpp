/*
 * Plays the Night Bell through its panels and checks what the games have in common: tickets,
 * second chances, boosters, prizes and the pause. A run goes from OpenRoom over a tap on the game
 * to Begin, and then board by board through Solve or Fail, which look up the right windows in the
 * game's own board. Some tests skip the room and start a game directly. Tickets, gems and rubies
 * are read from the saved data, also after the game was killed.
 */
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/common/MiniGameGeneralData.h"
#include "game/minigames/common/MiniGameLevels.h"
#include "game/minigames/hub/MiniGamePromote.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIMiniGame.h"
#include "game/minigames/memorygrid/GameController.h"
#include "game/player/CurrencyManager.h"
#include "tests/GamesRoomVisit.h"

// The games room, and what its games share, with the Night Bell as the game.
struct MiniGamesTest : GamesRoomVisit {
	static MemoryGrid::GameController& Game() { return dynamic_cast<MemoryGrid::GameController&>(*IMiniGame::Instance()); }
	void OpenRoom() {
		TapRoom();
		player.WaitFor("UIMiniGame(Clone)/btnPlay");
		player.Wait(.6);
	}
	void Begin() {
		player.WaitUntil([&] { return player.Sees("NightBell(Clone)"); });
		PassHelp();
	}
	// TapLit and Fail wait here before they touch a window, as the board is out of reach until
	// both covers are gone.
	void WaitForDark() {
		player.WaitUntil([&] { return !player.Sees("blurStartPlay") && !player.Sees("blockTouch"); });
	}
	// The player taps by name, so the window gets one from its number on the board, which is also
	// its place among the grid's children.
	void TapWindow(int number) {
		Object& window = *Game().myGrid->object->Children()[number];
		window.name = "window" + std::to_string(number);
		player.Tap(window.name);
	}
	void TapLit() {
		WaitForDark();
		for (int window : std::vector(Game().board.Lit())) TapWindow(window);
	}
	void Solve() {
		TapLit();
		player.Wait(1);
	}
	void Fail() {
		WaitForDark();
		// Finds the first window that isn't lit: with 0, 1 and 3 lit that is 2. At least one has
		// to be dark for the search to end.
		int wrong = 0;
		while (Game().board.IsLit(wrong)) ++wrong;
		TapWindow(wrong);
		player.WaitFor("UIContinue(Clone)");
		player.Wait(1.7);
	}
};

TEST_F(MiniGamesTest, AnEveningAtTheNightBell) {
	CurrencyManager::SetGem(100);
	int tickets = TicketMiniGameManager::GetHeart();
	EXPECT_TRUE(player.Sees("btnMiniGame/redDot"));
	OpenRoom();
	player.Tap("MemoryGrid/btnPlay");
	Begin();
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets - 1);
	EXPECT_EQ(Save().GetInt("tut_grid"), 1);
	for (int round = 1; round <= 8; ++round) {
		EXPECT_EQ(player.Read("txtLevel"), "Night " + std::to_string(round));
		Solve();
	}
	EXPECT_EQ(player.Read("txtCurrentScore"), "35");

	// The same guests ring again after a second chance, and the points stay.
	std::vector<int> rang = Game().board.Lit();
	// The ninth night fails twice. The first second chance costs 10 of the 100 gems, the next one
	// would cost 20.
	Fail();
	player.Tap("btnGem");
	EXPECT_EQ(CurrencyManager::GetGem(), 90);
	EXPECT_EQ(Game().board.Lit(), rang);
	Fail();
	EXPECT_EQ(player.Read("UIContinue(Clone)/txtPrice"), "20");
	player.Tap("UIContinue(Clone)/btnClose");
	player.WaitFor("UIFinish(Clone)");
	EXPECT_EQ(Save().Ruby, 10) << "he has it before he claims it";
	player.Wait(.6);
	EXPECT_EQ(player.Read("txtScore"), "35 points: your best!");
	for (int i = 0; i < 3; ++i) player.Hit(Key::Escape);
	player.Wait(2);
	EXPECT_EQ(Save().Ruby, 10);

	player.Tap("btnReplay");
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets - 2);
	WaitForDark();
	EXPECT_EQ(player.Read("txtLevel"), "Night 1");
	EXPECT_EQ(player.Read("txtCurrentScore"), "0");
	player.Tap("btnPause");
	player.Wait(.6);
	player.Tap("btnQuit");
	player.WaitFor("UIFinish(Clone)/btnQuit");
	player.Wait(.6);
	EXPECT_EQ(player.Read("txtBestScore"), "Your best: 35");
	player.Tap("btnQuit");
	player.Wait(.6);
	EXPECT_EQ(player.FrontPopup(), "UIMiniGame");
	EXPECT_FALSE(MiniGameController::IsPlaying());
	EXPECT_EQ(Save().Ruby, 10);
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_FALSE(player.Sees("btnMiniGame/redDot"));
}

TEST_F(MiniGamesTest, NothingPassesWhileAPanelIsOpen) {
	OpenRoom();
	player.Tap("MemoryGrid/btnPlay");
	Begin();
	WaitForDark();
	player.Wait(1);
	// Read once for both buttons, so the .3 also has to cover the moment in which the clock runs
	// after the first panel closes. Without the pause 30 seconds would be gone.
	float left = Game().clock->SecondsLeft();
	for (auto button : {"btnPause", "btnHelp"}) {
		player.Tap(button);
		player.Wait(30);
		EXPECT_NEAR(Game().clock->SecondsLeft(), left, .3) << button;
		while (IMiniGame::IsCovered()) {
			player.Hit(Key::Escape);
			player.Wait(.2);
		}
	}
	// A wrong tap just before the pause: the second chance waits, too.
	int wrong = 0;
	while (Game().board.IsLit(wrong)) ++wrong;
	TapWindow(wrong);
	player.Tap("btnPause");
	player.Wait(10);
	EXPECT_EQ(player.FrontPopup(), "UIPause");
	player.Tap("UIPause(Clone)/btnQuit");
	player.Wait(10);
	EXPECT_EQ(player.FrontPopup(), "UIFinish") << "the end of the run forgets the second chance";
}

TEST_F(MiniGamesTest, ASolvedBoardCountsAlsoForWhoLeavesAtOnce) {
	Open(2);
	// Solve would wait another second. Here the pause follows the last tap at once, so the points
	// must count with that tap.
	TapLit();
	player.Tap("btnPause");
	player.Wait(.6);
	player.Tap("UIPause(Clone)/btnQuit");
	player.WaitFor("UIFinish(Clone)");
	EXPECT_EQ(player.Read("txtScore"), "3 points: your best!");
	EXPECT_EQ(player.Read("txtReach"), "Rounds solved: 1");
}

TEST_F(MiniGamesTest, TimeRunsOutAndBoostersHelp) {
	OpenRoom();
	player.Tap("MemoryGrid/btnPlay");
	Begin();
	WaitForDark();
	Save().MiniGameHint = 1;
	Save().MiniGameReset = 0;
	player.Tap("btnHint");
	// Must neither use a second hint, as there is just one, nor open the shop.
	player.Tap("btnHint"); // in a hurry
	EXPECT_FALSE(player.Sees("UIBuyBooster(Clone)"));
	EXPECT_EQ(Game().board.Found(), 1);
	EXPECT_EQ(Save().MiniGameHint, 0);
	// Exactly the price of three hints. Nothing is left for the second chance after the clock has
	// run out, so that one ends at UISmallIAP.
	CurrencyManager::SetGem(9);
	player.Wait(.5);
	player.Tap("btnHint"); // none left
	player.Wait(.6);
	player.Tap("UIBuyBooster(Clone)/btnBuy");
	player.Wait(.6);
	EXPECT_EQ(CurrencyManager::GetGem(), 0);
	EXPECT_EQ(Save().MiniGameHint, 3);
	EXPECT_EQ(Game().board.Found(), 1) << "it isn't used by itself";
	player.WaitFor("UIContinue(Clone)", 60);
	player.Wait(1.7);
	player.Tap("UIContinue(Clone)/btnGem"); // too dear
	player.Wait(.6);
	EXPECT_EQ(player.FrontPopup(), "UISmallIAP");
}

TEST_F(MiniGamesTest, WhatIsBrokenOffLeavesNoTrace) {
	auto play = [&](int rounds) {
		OpenRoom();
		player.Tap("MemoryGrid/btnPlay");
		Begin();
		for (int i = 0; i < rounds; ++i) Solve();
	};
	int tickets = TicketMiniGameManager::GetHeart();
	play(8);
	// The run never came to its end, so it brings no rubies, but its ticket stays spent.
	player.Kill();
	player.Restart();
	player.WaitForMap(2, 10);
	EXPECT_EQ(Save().Ruby, 0);
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets - 1);

	play(0);
	EXPECT_EQ(player.Read("txtCurrentScore"), "0");
	for (int i = 0; i < 8; ++i) Solve();
	player.Tap("btnPause");
	player.Wait(.6);
	player.Tap("btnQuit");
	player.WaitFor("UIFinish(Clone)");
	player.Kill(); // in the frame in which he sees it
	player.Restart();
	player.WaitForMap(2, 10);
	EXPECT_EQ(Save().Ruby, 10);

	// A game that can't be opened costs nothing.
	tableMiniGame->config[1].download_path = "prefabs/ui/minigame/MiniGameItem";
	tickets = TicketMiniGameManager::GetHeart();
	OpenRoom();
	player.Tap("MemoryGrid/btnPlay");
	player.Wait(.6);
	EXPECT_EQ(player.FrontPopup(), "UIMsgBox");
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets);
	EXPECT_FALSE(Log::Errors().empty());
	Log::ClearErrors();
}

TEST_F(MiniGamesTest, AGiftCanBeTappedBeforeTheRunBegins) {
	ASSERT_TRUE(MiniGameController::InitGame(tableMiniGame->config[1], false));
	StageBar& bar = *Game().stageBar;
	// There is nothing to compare: the test passes if the taps do no harm while no run has begun.
	for (auto& gift : {bar.btnSmallGift, bar.btnBigGift}) gift->Tap();
}

TEST_F(MiniGamesTest, AHelpingHandIsOneBoard) {
	// With no gems at the start, the 5 at the end are the prize, and the retry was free. They are
	// there before the claim, which adds nothing.
	CurrencyManager::SetGem(0);
	ASSERT_TRUE(MiniGameController::InitGame(tableMiniGame->config[1], true));
	player.Wait(.5);
	EXPECT_FALSE(player.Sees("stageBar"));
	EXPECT_FALSE(player.Sees("boosters"));
	WaitForDark();
	int wrong = 0;
	while (Game().board.IsLit(wrong)) ++wrong;
	TapWindow(wrong);
	player.WaitFor("UIPromoteRetry(Clone)");
	player.Wait(.6);
	player.Tap("btnRetry");
	player.Wait(.3);
	Solve();
	player.WaitFor("UIPromoteWin(Clone)");
	EXPECT_EQ(CurrencyManager::GetGem(), 5);
	player.Wait(.6);
	player.Tap("btnClaim");
	player.Wait(3);
	EXPECT_EQ(player.FrontPopup(), "");
	EXPECT_FALSE(MiniGameController::IsPlaying());
	EXPECT_EQ(CurrencyManager::GetGem(), 5);

	// The table names a board that doesn't exist. That leads back to the map, not into the room, which isn't open yet.
	tableMiniGame->config[1].start_lvl_promote = 99;
	ASSERT_TRUE(MiniGameController::InitGame(tableMiniGame->config[1], true));
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "");
	EXPECT_FALSE(MiniGameController::IsPlaying());
}

TEST_F(MiniGamesTest, TicketsGrowBack) {
	constexpr int hour = 3600;
	auto wait = [&](double hours) {
		player.LetTimePass(hours * hour);
		player.Wait(.6);
	};
	// Gives the tickets, then the minutes to the next one unless they are full. Adding 30 rounds
	// to the nearest minute, as the short waits eat some seconds: 3599 left gives 3629 / 60 = 60.
	auto state = [] {
		return std::to_string(TicketMiniGameManager::GetHeart()) +
			(TicketMiniGameManager::IsFull() ? ""
											 : " " + std::to_string((TicketMiniGameManager::GetTimeRecoverTimeLeft() + 30) / 60));
	};
	EXPECT_EQ(state(), "3");
	for (int i = 0; i < 5; ++i) TicketMiniGameManager::Minus();
	EXPECT_EQ(state(), "0 60");
	// Two whole hours bring two tickets, and the half hour counts towards the third.
	wait(2.5);
	EXPECT_EQ(state(), "2 30");
	TicketMiniGameManager::AddTicket(3); // more than fit
	EXPECT_EQ(state(), "3");
	// Time that passes while they are full isn't saved up: after the next Minus a whole hour lies
	// ahead.
	wait(5);
	TicketMiniGameManager::Minus();
	EXPECT_EQ(state(), "2 60");
	wait(.5);
	Save().AddTicket(4, true); // a prize may fill it beyond
	EXPECT_EQ(state(), "6");
	// Above the limit of three nothing grows and nothing is lost. Four taken from six leave two.
	wait(3);
	for (int i = 0; i < 4; ++i) TicketMiniGameManager::Minus();
	EXPECT_EQ(state(), "2 60") << "the next one grows from now on";
	// If the difference were simply taken, the next ticket would be 31 hours away.
	wait(-30); // the clock was set back
	EXPECT_EQ(state(), "2 60");
}

TEST(StageBarTest, ReachesAStageAtItsGoal) {
	std::vector<MiniGameStage> stages{{100}, {300}, {600}};
	// Pairs of a score and the index of the highest stage reached, -1 for none. A goal counts once
	// it is met exactly, and a score beyond the last goal stays at the last stage.
	constexpr std::pair<int, int> cases[]{{0, -1}, {99, -1}, {100, 0}, {300, 1}, {599, 1}, {700, 2}};
	for (auto [score, stage] : cases) EXPECT_EQ(StageBar::StageOf(stages, score), stage) << score;
}

TEST_F(MiniGamesTest, ItsFilesCanBePlayed) {
	auto levels = MiniGameLevels::Read<MemoryGrid::LevelModel>("minigames/nightbell");
	EXPECT_EQ(levels.size(), 30u);
	MiniGameGeneralData general = MiniGameGeneralData::Read("minigames/nightbell");
	EXPECT_FALSE(general.price_nsc.empty());
	int points = 0;
	for (auto& level : levels) points += level.Points();
	EXPECT_GE(points, general.reward_datas.back().goal_score);
	for (auto& stage : general.reward_datas) EXPECT_FALSE(stage.rewards.empty());
	for (auto& model : tableMiniGame->config) {
		EXPECT_TRUE(MiniGameController::CheckFileDownloaded(model)) << model.game_id;
		EXPECT_GE(model.end_lvl_promote, model.start_lvl_promote);
	}
	// What a server may send.
	MiniGameGeneralData bad{.price_nsc = {0, 5}, .reward_datas = {{10}, {5}, {20}}};
	bad.MakeSound("test");
	EXPECT_EQ(bad.price_nsc, std::vector{5});
	EXPECT_EQ(bad.reward_datas.size(), 2u);
	EXPECT_EQ(Log::Errors().size(), 2u);
	Log::ClearErrors();
}
