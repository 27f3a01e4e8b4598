/*
 * Checks what is paid, saved, said and offered once a level is won, lost or left. Reach sets how
 * far the player has come, Begin starts a level without its popups, and Show opens a result popup
 * as if a level had just ended. The tests then tap through the real popups with ScriptedPlayer and
 * compare the texts with the global state in GamePlayManager, CurrencyManager and HeartManager.
 * Reach belongs before Begin or the opening of a popup, because progress decides which coins count
 * and which buttons appear.
 */
#include <gtest/gtest.h>
#include "engine/Localisation.h"
#include "engine/Preferences.h"
#include "game/base/GameManager.h"
#include "game/base/GamePreviousState.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIGameLose.h"
#include "game/level/popups/UIGameWin.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// What stands before and after a level.
struct ResultPopupsTest : testing::Test {
	// gtest builds a new fixture for each test, so every test gets a player of its own.
	ScriptedPlayer player;
	// The instance is asked for on each call, so no test holds a reference to it across a restart.
	static GamePlayManager& Level() { return *GamePlayManager::Instance(); }

	void SetUp() override {
		player.WaitForMap();
		Localisation::SetLanguage("en");
	}
	void TearDown() override { Level().RefreshLevel(); }

	// The levels before this one are won.
	void Reach(int number) { DataManager::Get().GetDataHotel(1)->SetLevel(number - 1); }
	// SetUpLevel takes no number, so currentLevel has to be set before it. A failed ASSERT leaves
	// only this function, and the test that called it runs on.
	void Begin(int number) {
		Level().RefreshLevel();
		GamePlayManager::currentLevel = number;
		ASSERT_TRUE(Level().SetUpLevel());
		Level().StartLevel();
		PopupManager::CloseAllPopups();
	}
	// Sets the flag by hand in place of HandleGameWin or HandleGameLose, for tests that care about
	// the popup and not about how the level ended.
	template <class T> void Show() { // as after the end of a level
		GamePlayManager::hasGameResult = true;
		T::Open();
	}
	// A level can be played once it runs and its opening popups are gone, so both are awaited.
	void WaitForLevel() {
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
	}
	int Coins() { return CurrencyManager::GetCoin(1); }
};

TEST_F(ResultPopupsTest, CoinsForAWin) {
	LevelDataCount count{.gold = 120, .likes = 5, .smiles = 3, .match_keys = 2};
	LevelData rule{.no_trash = 1}, hard{.no_trash = 1, .is_hard = 1}, all{.no_expire = 1, .no_banished = 1, .no_trash = 1};
	Reach(1); // nothing but money counts yet
	EXPECT_EQ(WinReward::For({}, count).Total(), 120);
	// A like brings 2, a smile 4 and a kept rule 25, which makes 120 + 10 + 12 + 25 = 167. The two
	// matched keys add nothing yet.
	Reach(7);
	EXPECT_EQ(WinReward::For(rule, count).Total(), 120 + 5 * 2 + 3 * 4 + 25);
	// A hard level doubles the whole sum, 167 to 334, not just the money.
	EXPECT_EQ(WinReward::For(hard, count).Total(), 2 * 167);
	// Now the keys count 4 each, and three rules bring 75: 120 + 10 + 12 + 8 + 75 = 225.
	Reach(9);
	EXPECT_EQ(WinReward::For(all, count).Total(), 120 + 5 * 2 + 3 * 4 + 2 * 4 + 3 * 25);
}

TEST_F(ResultPopupsTest, AWinCountsForWhoLeavesBeforeItIsShown) {
	Begin(1);
	GamePlayManager::dataCount.gold = 70;
	Level().HandleGameWin();
	// Leaving stands in for the popup here: the coins must be there although nobody has seen the
	// win.
	GameManager::quitting.Run();
	EXPECT_EQ(Coins(), 70);
	// The restart shows that level and coins were saved and not just held in memory.
	player.Restart();
	EXPECT_EQ(DataManager::Get().GetDataHotel(1)->Level(), 1);
	EXPECT_EQ(Coins(), 70);
}

// What the steps after the latest level heard.
static std::string heard;

TEST_F(ResultPopupsTest, WhoCountsHearsHowALevelEnded) {
	// The first argument sets the order, not the time of adding: 10 runs before 20 and 1000. That
	// matters because the first one assigns the text and this one appends to it.
	LevelManager::Won.Add(1000, [](const LevelResult& result) {
		heard += std::to_string(result.reward.Total()) + " coins for " + std::to_string(result.count.likes) + " likes in level " +
			std::to_string(result.hotel) + "-" + std::to_string(result.level);
	});
	// The one at 1000 must still be heard after this failure.
	LevelManager::Won.Add(20, [](const LevelResult&) { throw std::runtime_error("the second one fails"); });
	LevelManager::Won.Add(10, [](const LevelResult& result) {
		// Holds only if the player had no coins before, which is why the test sets them to 0.
		bool paid = CurrencyManager::GetCoin(1) == result.reward.Total();
		bool saved = DataManager::Get().GetDataHotel(1)->Level() == result.level;
		bool shown = PopupManager::Find<UIGameWin>();
		heard = std::string(paid ? "paid, " : "") + (saved ? "saved, " : "") + (shown ? "shown, " : "");
	});
	LevelManager::Lost.Add(10, [](const LevelResult& result) {
		heard = "lost by " + ToName(result.reason) + " with " + std::to_string(result.reward.Total()) + " coins and " +
			std::to_string(HeartManager::GetHeart()) + " hearts";
	});
	LevelManager::GivenUp.Add(10, [](const LevelResult& result) {
		heard = "left after " + std::to_string(result.count.gold) + " coins with " + std::to_string(HeartManager::GetHeart()) +
			" hearts";
	});

	Reach(3);
	Begin(3);
	CurrencyManager::SetCoin(1, 0);
	GamePlayManager::dataCount = {.gold = 120, .likes = 5}; // likes count from the next level on
	Level().HandleGameWin();
	player.WaitFor("btnGreat");
	EXPECT_EQ(heard, "paid, saved, shown, 120 coins for 5 likes in level 1-3");
	player.Wait(2);
	EXPECT_EQ(player.Read("txtTotalCoin"), "120");

	Begin(4);
	GamePlayManager::dataCount.gold = 80;
	// The loss takes its reason from this field, so it has to be set before HandleGameLose.
	GamePlayManager::previousState = GamePreviousState::MissKey;
	Level().HandleGameLose();
	// The 80 coins earned in the level are lost with it, and one of five hearts is gone.
	EXPECT_EQ(heard, "lost by MissKey with 0 coins and 4 hearts");
	player.WaitFor("UIGameLose(Clone)");

	Begin(4);
	GamePlayManager::dataCount.gold = 70;
	Level().PauseGame(true);
	player.Wait(.6);
	// Leaving has to be confirmed twice before the level counts as given up. It costs a heart like
	// a loss, 4 to 3.
	player.Tap("btnQuit");
	player.Wait(.6);
	player.Tap("btnYes");
	player.Wait(1);
	player.Tap("btnYes");
	EXPECT_EQ(heard, "left after 70 coins with 3 hearts");
}

TEST_F(ResultPopupsTest, AWinIsPaidOnceWhateverThePlayerDoes) {
	Begin(1);
	int before = Coins();
	Level().AddCoin(90);
	Level().HandleGameWin();
	// HandleGameWin has left the payment for later or made it already; either way, asking for it
	// must end at 90 and not 180.
	Level().PayNow();
	EXPECT_EQ(Coins(), before + 90); // before anything is shown
	player.Hit(Key::Escape);
	player.WaitFor("btnNext");
	player.Wait(2);
	EXPECT_EQ(player.Read("txtTotalCoin"), "90");
	// The tap and the Escape that follow come while the popups change, and must neither pay again
	// nor skip the next level's goal.
	player.Tap("btnNext");
	player.TapAt({116, -400});
	player.Hit(Key::Escape);
	player.WaitFor("UILevelGoal(Clone)", 3);
	player.Wait(3);
	EXPECT_EQ(player.Read("txtTitle"), "Level 2");
	EXPECT_FALSE(player.Sees("UIGameWin(Clone)"));
	EXPECT_EQ(Coins(), before + 90);

	player.Tap("btnPlay");
	EXPECT_EQ(GamePlayManager::currentLevel, 2);
	EXPECT_TRUE(GamePlayManager::inGame);
	EXPECT_FALSE(GamePlayManager::hasGameResult);
	player.Restart();
	EXPECT_EQ(Coins(), before + 90);
}

TEST_F(ResultPopupsTest, FromTheThirdWinOnOnlyTheMapLeadsOn) {
	Reach(3);
	Begin(3);
	GamePlayManager::hasGameResult = true;
	// Opened directly because this Open is given a result, which Show doesn't pass on.
	UIGameWin::Open({});
	player.WaitFor("btnGreat");
	EXPECT_FALSE(player.Sees("btnNext"));
	player.Wait(2);
	player.Tap("btnGreat");
	player.Wait(3);
	EXPECT_FALSE(player.Sees("UILevelGoal(Clone)"));
	EXPECT_FALSE(GamePlayManager::inGame);
}

// Choosing a booster is free and can be undone; the price falls due when play begins or goes on.
// Follow SuperStaff: 2 after closing the popup, 2 after choosing it twice, 1 after the next
// attempt, and still 1 after a tap in the pause.
TEST_F(ResultPopupsTest, ChosenBoostersArePaidWhenTheLevelBegins) {
	Reach(20);
	CurrencyManager::SetBooster(BoostType::SuperStaff, 2);
	CurrencyManager::SetBooster(BoostType::SuperMachines, 5);
	CurrencyManager::SetBooster(BoostType::DoubleIncome, 0);
	CurrencyManager::AddBoostUnlimit(BoostType::SuperMachines, 600);
	CurrencyManager::SetGem(25);
	auto choose = [&](const char* booster) {
		player.Tap(booster);
		player.Wait(0.6);
	};
	LevelGoalController::Open(20);
	player.Wait(0.6);
	choose("superStaff");
	choose("superMachine"); // unlimited: on anyway
	choose("doubleIncome"); // none left: a pack is offered
	// The pack costs 20 of the 25 gems. It holds three, since two are left after one is played
	// below.
	player.Tap("btnBuy");
	player.Wait(0.6);
	EXPECT_EQ(CurrencyManager::GetGem(), 5);
	player.Tap("btnClose");
	player.Wait(0.6);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff), 2); // not played, not paid

	LevelGoalController::Open(20);
	player.Wait(0.6);
	choose("superStaff");
	// The second tap takes the choice back, so SuperStaff is neither paid nor active.
	choose("superStaff");
	choose("doubleIncome");
	player.Tap("btnPlay");
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff), 2);
	// An unlimited booster works without drawing on the stock, which stays at 5.
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperMachines), 5);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::DoubleIncome), 2);
	EXPECT_FALSE(GamePlayManager::boostData.superStaff);
	EXPECT_TRUE(GamePlayManager::boostData.superMachines);
	EXPECT_TRUE(GamePlayManager::boostData.doubleIncome);

	// The next attempt chooses anew.
	WaitForLevel();
	Show<UIGameLose>();
	player.Wait(0.6);
	choose("superStaff");
	player.Tap("btnPlay");
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff), 1);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::DoubleIncome), 2);
	EXPECT_TRUE(GamePlayManager::boostData.superStaff);
	// DoubleIncome was active in the attempt before, and must not carry over unless it is chosen
	// and paid again.
	EXPECT_FALSE(GamePlayManager::boostData.doubleIncome);

	// More of them may be turned on while the level rests.
	WaitForLevel();
	Level().PauseGame(true);
	player.Wait(0.6);
	choose("superStaff"); // works already
	choose("doubleIncome");
	player.Tap("btnContinue");
	// The tap on the booster that works already costs nothing, while DoubleIncome goes from 2 to
	// 1.
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff), 1);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::DoubleIncome), 1);
	EXPECT_TRUE(GamePlayManager::boostData.superStaff);
	EXPECT_TRUE(GamePlayManager::boostData.doubleIncome);
}

TEST_F(ResultPopupsTest, WhoLosesIsToldWhy) {
	// The time limit alone doesn't decide the text: MissOrder keeps its own words when time is up,
	// whereas NotEnoughCoin then says so.
	struct Case {
		GamePreviousState reason;
		bool isTimeUp;
		const char* text;
	} cases[] = {{GamePreviousState::MissKey, false, "A guest has left!"},
		{GamePreviousState::MissOrder, true, "A guest waited in vain!"},
		{GamePreviousState::Trash, false, "That was still good!"}, {GamePreviousState::NotEnoughCoin, true, "Time is up!"},
		{GamePreviousState::NotEnoughKey, false, "All guests have left!"}};
	for (auto& test : cases) {
		Begin(5);
		if (test.isTimeUp) Level().currentLevelData.time_limit = 0;
		GamePlayManager::previousState = test.reason;
		Level().HandleGameLose();
		Level().HandleMissKey(); // the reason that stands stays
		player.WaitFor("UIGameLose(Clone)");
		EXPECT_EQ(player.Read("txtReason"), test.text);
		PopupManager::CloseAllPopups();
	}
}

TEST_F(ResultPopupsTest, TryingAgainNeedsAHeart) {
	Begin(5);
	while (HeartManager::GetHeart() > 0) HeartManager::Minus();
	// Refilling costs 30, as the step from 100 to 70 shows below, so 29 is the largest amount that
	// must fail.
	CurrencyManager::SetGem(29);
	GamePlayManager::previousState = GamePreviousState::MissKey;
	Show<UIGameLose>();
	player.Wait(0.6);
	EXPECT_EQ(player.Read("txtReason"), "A guest has left!");
	player.Tap("btnPlay");
	player.Wait(0.6);
	player.Tap("btnBuy"); // a gem is missing
	player.Wait(0.6);
	player.Hit(Key::Escape); // the offer of gems
	player.Wait(0.6);
	EXPECT_EQ(HeartManager::GetHeart(), 0);
	CurrencyManager::SetGem(100);
	// The offer of hearts has stayed open beneath the offer of gems, so the same button works once
	// there are enough.
	player.Tap("btnBuy");
	player.Wait(0.6);
	EXPECT_EQ(HeartManager::GetHeart(), 5);
	EXPECT_EQ(CurrencyManager::GetGem(), 70);
	BuyHeartController::Open(); // full hearts aren't sold
	player.Wait(0.6);
	player.Tap("btnBuy");
	EXPECT_EQ(CurrencyManager::GetGem(), 70);
	player.Tap("btnClose");
	player.Wait(0.6);
	player.Tap("btnPlay");
	EXPECT_FALSE(GamePlayManager::hasGameResult);
	EXPECT_EQ(HeartManager::GetHeart(), 5); // the lost level cost one already
}

TEST_F(ResultPopupsTest, FromLevelToLevelAndBackToTheMap) {
	Reach(1);
	LevelGoalController::Open(1);
	player.Wait(0.6);
	player.Tap("btnPlay");
	WaitForLevel();
	Level().AddCoin(50);
	Level().HandleGameWin();
	player.WaitFor("btnNext");
	player.Wait(4);
	player.Tap("btnNext");
	player.WaitFor("UILevelGoal(Clone)");
	player.Wait(0.6);
	player.Tap("btnPlay");
	WaitForLevel();
	EXPECT_EQ(GamePlayManager::currentLevel, 2);
	// Coins of the won level must not count again in the next one.
	EXPECT_EQ(GamePlayManager::dataCount.gold, 0);

	int hearts = HeartManager::GetHeart();
	// Each loss takes one heart, and trying again takes none. The first pass plays on, the second
	// leaves for the map.
	for (int attempt = 1; attempt <= 2; ++attempt) {
		Level().HandleGameLose();
		player.WaitFor("UIGameLose(Clone)");
		player.Wait(0.6);
		EXPECT_EQ(HeartManager::GetHeart(), hearts - attempt);
		player.Tap(attempt == 1 ? "btnPlay" : "btnClose");
		if (attempt == 1) WaitForLevel();
	}
	player.WaitForMap();
	player.Wait(2);
	EXPECT_FALSE(GamePlayManager::inGame);
	EXPECT_EQ(HeartManager::GetHeart(), hearts - 2);
	// Level 2 was lost twice, so progress and coins are still those of the win in level 1.
	EXPECT_EQ(DataManager::Get().GetDataHotel(1)->Level(), 1);
	EXPECT_EQ(Coins(), 50);
}
