/*
 * Plays an ocean event against a test server and checks that goods are paid out once, whether the
 * game dies, the run ends or the tables are wrong. Tasks bring seashells and fish cards, shells
 * open clams, cards pay for swaps, and what is left at the end turns into gems. Save and Table
 * reach the game's live state, which the tests change directly. Time passes on the server, so a
 * test moves its clock and then lets the game come back to notice it.
 */
#include "engine/Localisation.h"
#include "engine/Painter.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/collections/pearls/ExchangeManager.h"
#include "game/collections/pearls/GameBoardManager.h"
#include "game/collections/pearls/MissionManager.h"
#include "game/collections/pearls/OceanController.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/ShopManager.h"
#include "game/collections/pearls/TableOcean.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelResult.h"
#include "game/level/popups/UISecondChance.h"
#include "game/net/APIServerManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"
#include "game/services/AllAdsManager.h"
#include "game/ui/PopupManager.h"
#include "tests/EventTest.h"

using namespace EventOcean;
using namespace EventOcean::ExchangeTab;
using namespace EventOcean::GameTab;
using namespace EventOcean::MissionTab;

static DataOcean& Save() { return dataOcean; }
// The pointer is followed at each call, so a table put in its place would be found; a reference
// kept from before would not follow.
static TableOcean& Table() { return *tableOcean; }

struct PearlsTest : EventTest {
	PearlsTest() : EventTest({"ocean", OceanManager::Divers, 1, 29}) {}
	// A day is 86400 seconds. The clock is the server's, so the tests restart the game afterwards.
	void LetDaysPass(int days) { server.Ask("test/clock", Json{{"seconds", days * 86400}}.dump()); }
};

// A whole run of somebody whose game keeps dying.
struct ADive : PearlsTest {
	// LookAround comes first, so that no popup lies over the map's button. The popup belongs to
	// the running game: callers open it anew in each round and stop using their pointers once
	// Stumble returns true.
	OceanController* OpenAt(OceanTab tab) {
		player.LookAround();
		player.Tap("btnOcean");
		auto* popup = PopupManager::Find<OceanController>();
		popup->Get<Tabs>()->Choose(static_cast<int>(tab));
		player.Wait(.5);
		return popup;
	}
	void ClaimTasks() {
		// Each claim changes the rows, so the tab is opened and searched again. The search runs
		// through all rows and keeps the last one with a live button.
		while (MissionManager::HasUnclaimedMission()) {
			Button* claim = nullptr;
			OpenAt(OceanTab::Mission)->missionTab->scrollView->content->EachBelow<QuestRow>([&](auto& row) {
				if (row.btnClaim->object->Live()) claim = row.btnClaim.Get();
			});
			ASSERT_TRUE(claim);
			claim->Tap();
			claim->Tap(); // twice
			if (Stumble(10)) return;
		}
	}
	void OpenClams() {
		auto& board = GameBoardManager::Board();
		while (board.CanFlip()) {
			auto* tab = OpenAt(OceanTab::Game)->gameTab->board.Get();
			// Goes from the current reef back to the first. btnBack keeps the tab in step with
			// reef, so that the grid shows the clams that board.Tiles names.
			for (int reef = tab->GetCurrentStageIndex(); reef >= 0 && board.CanFlip(); --reef) {
				auto clams = board.Tiles(reef);
				// place counts in both lists: the clam at place 3 is drawn by child 3 of the grid.
				for (int place = 0; place < std::ssize(clams) && board.CanFlip(); ++place) {
					if (board.IsTurned(reef, clams[static_cast<size_t>(place)])) continue;
					tab->tileGrid->Children()[static_cast<size_t>(place)]->Get<Button>()->Tap();
					if (Stumble(10)) return;
					player.Wait(.1);
					player.Hit(Key::Escape); // too early
					// A clam either gives the touch back or brings a gift box that waits for a
					// tap.
					player.WaitUntil(
						[&] { return !player.Sees("board/preventTouch") || player.Sees("UIGiftBox(Clone)/txtTap"); });
					if (player.Sees("UIGiftBox(Clone)")) player.TakePresent();
				}
				if (reef > 0) player.Tap("gameTab/btnBack");
			}
			player.LookAround();
		}
	}
	void Swap() {
		// As with the tasks, the last live offer is taken and the tab searched again, since a swap
		// changes what can still be paid.
		while (ExchangeManager::HasEnoughFishCards()) {
			Button* swap = nullptr;
			OpenAt(OceanTab::Exchange)->exchangeTab->offers->EachBelow<ExchangeItem>([&](auto& item) {
				if (item.btnExchange->object->Live()) swap = item.btnExchange.Get();
			});
			ASSERT_TRUE(swap);
			swap->Tap();
			if (Stumble(10)) return;
			player.TakePresent();
		}
	}
};

TEST_F(ADive, EverythingComesOnceUntilTheRestIsGems) {
	player.WaitFor("UIOcean(Clone)/uiInfo");
	player.Wait(2);
	EXPECT_EQ(player.LookAround(), "UIOcean ");
	EXPECT_TRUE(player.Sees("btnOcean"));

	// What the table promises is added up beforehand by kind; the map starts a new kind at 0.
	std::map<RewardType, int> before, expected;
	auto balance = [](RewardType type) { return RewardKinds::Of(type).balance(-1); };
	auto expect = [&](const GameRewardItem& reward, int times = 1) { expected[reward.type] += times * reward.number; };
	int price = 0, cards = 0;
	for (auto& reef : Table().gameStage) {
		// The comma puts both parts into the loop, so each clam adds its reward and its price: ten
		// clams at 5 shells would add 50 to price.
		for (auto& tile : reef.tileReward) expect(tile.reward[0]), price += reef.seashellRequired;
		for (auto& reward : reef.pearlReward) expect(reward);
	}
	// An offer can be taken chance times: with a chance of 3 and a price of 4 cards it counts
	// three rewards and 12 cards.
	for (auto& item : Table().exchange) expect(item.exchangedItem[0], item.chance), cards += item.chance * item.requiredFishCard;
	// Shells and cards are missing here because they are spent on the way; they get their own sums
	// below.
	for (auto type : {RewardType::Gem, RewardType::Coin, RewardType::SuperStaff, RewardType::Rocket, RewardType::Genie})
		before[type] = balance(type);

	// Three wins with 40 each, 120 smiles and 120 keys a round, feed the tasks until clams and
	// swaps are used up. A helper that Stumble cut short is simply called again in the next round.
	while (!GameBoardManager::Board().HasFlipAllTiles() || !ExchangeManager::HasExchangedAllItems()) {
		LevelData level;
		LevelResult won{1, 28, level};
		won.count.smiles = 40;
		won.count.match_keys = 40;
		for (int i = 0; i < 3; ++i) MissionManager::OnGameWinEvent(won);
		CurrencyManager::BoosterUsed(BoostType::Genie, 2);
		ClaimTasks();
		OpenClams();
		Swap();
	}
	// Starts with what clams and swaps gave. cls is the number of steps claimed, so a task with
	// cls 2 adds the rewards of steps 0 and 1. What isn't shells is counted as cards, so the sum
	// holds only while tasks give just these two.
	int shellsEarned = expected[RewardType::SEASHELL], cardsEarned = expected[RewardType::FISH_CARD];
	for (auto& task : Table().mission)
		for (int step = 0; step < Save().GetMissionDataById(task.id).cls; ++step)
			for (auto& reward : task.rewards[static_cast<size_t>(step)])
				(reward.type == RewardType::SEASHELL ? shellsEarned : cardsEarned) += reward.number;
	// A reward or a price that a death lost or doubled would show here.
	EXPECT_EQ(Save().Seashell, shellsEarned - price);
	EXPECT_EQ(Save().FishCard, cardsEarned - cards);
	for (auto& [type, had] : before) EXPECT_EQ(balance(type) - had, expected[type]) << ToName(type);

	int gems = CurrencyManager::GetGem();
	// TheEnd gets 10 gems for 50 shells, so a gem takes 5: 12 shells bring 2, and the 13 cards
	// bring the other 3.
	Save().Seashell = 12;
	Save().FishCard = 13;
	player.Wait(.1);
	LetDaysPass(13);
	player.Kill();
	player.Restart();
	Arrive();
	player.WaitFor("UIConvertSeashell(Clone)");
	EXPECT_EQ(player.LookAround(), "UIConvertSeashell UIGiftBox ");
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 2 + 3);
	EXPECT_FALSE(player.Sees("btnOcean"));
	// Starting once more must not settle the run again: no popup, and the same 5 gems as before.
	player.Restart();
	Arrive();
	EXPECT_EQ(player.LookAround(), "");
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 5);

	// The next run begins with no shells and its first reef unfinished.
	server.GoToNext("ocean");
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil([&] { return player.Sees("UIOcean(Clone)"); });
	EXPECT_EQ(Save().Seashell, 0);
	EXPECT_FALSE(GameBoardManager::Board().IsFinished(0));
}

// Everything that an end depends on, and what the player sees of it.
TEST_F(PearlsTest, TheEnd) {
	player.LookAround();
	// The order matters: answer <= None means that the server has told how things stand, and just
	// then the run gets settled.
	enum { Run, None, Refusal, Silence };
	// A row holds the state before the end, then what the player sees and gets. 52 shells bring
	// the same 10 gems as 50, and 2 bring none, since a gem takes 5.
	struct {
		const char* what;
		bool opened, swapped;
		int shells, introduced, answer;
		const char* seen;
		int gems, smiles = 0;
	} ends[]{{"much is left to do", false, false, 50, 1, Run, "UIOcean UIMsgBox UIOcean ", 0},
		{"nothing can be done", false, false, 2, 1, Run, "", 0},
		{"the swaps are too dear", true, false, 50, 1, Run, "UIConvertSeashell UIGiftBox ", 10},
		{"all is done", true, true, 52, 1, Run, "UIConvertSeashell UIGiftBox ", 10},
		{"only a task's reward waits", true, true, 50, 1, Run, "UIOcean UIMsgBox UIOcean UIConvertSeashell UIGiftBox ", 10, 15},
		{"nothing worth a gem is left", true, true, 2, 1, Run, "", 0},
		{"he comes late", false, false, 50, 1, None, "UIOcean UIMsgBox UIOcean ", 0},
		{"he comes late, and all is done", true, true, 50, 1, None, "UIConvertSeashell UIGiftBox ", 10},
		{"he never saw it", false, false, 50, 0, Run, "", 0}, {"the server is silent", false, false, 50, 1, Silence, "", 0},
		{"the server refuses", true, true, 50, 1, Refusal, "", 0}};
	for (auto& end : ends) {
		SCOPED_TRACE(end.what);
		server.GoToNext("ocean");
		player.Restart();
		Arrive();
		player.LookAround();
		// Written after arriving in the new run, because a new run begins with an emptied save.
		Save().FirstTimeShow = end.introduced;
		Save().Seashell = end.shells;
		// 15 smiles reach the goal of the first step, so a reward waits to be claimed.
		if (end.smiles) Save().AddScore(1, end.smiles, false);
		if (end.opened) GameBoardManager::SetFull();
		if (end.swapped) ExchangeManager::SetFull();
		int gems = CurrencyManager::GetGem();

		LetDaysPass(end.answer == None ? 22 : 13);
		for (int i = 0; i < 50 && end.answer == Refusal; ++i) // all events ask
			server.Plan("event/get_current_with_type", R"({"answer": {"success": 0}})");
		if (end.answer == Silence) server.Stop();
		player.Restart();
		player.WaitForMap();
		if (end.answer <= None) player.PlayUntil([] { return OceanManager::Divers().IsKnown(); });
		// An empty seen makes this true at once, as there is no popup to wait for; LookAround then
		// checks that none is there.
		player.PlayUntil([&] { return !*end.seen || !player.FrontPopup().empty(); });
		EXPECT_EQ(player.LookAround(), end.seen);
		EXPECT_EQ(CurrencyManager::GetGem(), gems + end.gems);
		bool isSettled = end.answer <= None;
		// Without an answer the shells stay for a later start. With one they go to 0, even where
		// they were too few for a gem.
		EXPECT_EQ(Save().Seashell, isSettled ? 0 : end.shells);
		if (end.answer == Silence) server.Start();
	}
	Log::ClearErrors();
}

TEST_F(PearlsTest, WhatGetsMoreDaysEndsAgain) {
	player.LookAround();
	Save().Seashell = 50;
	ComeBackAfter(13);
	player.WaitFor("UIOcean(Clone)");
	// Five taps within 3 seconds must leave the popups of the end complete and in order.
	for (int i = 0; i < 5; ++i) {
		player.Wait(.6);
		player.TapAt({740, -460}); // he wants to play
	}
	EXPECT_EQ(player.LookAround(), "UIOcean UIMsgBox UIOcean ");
	EXPECT_FALSE(OceanManager::CanTakeGoods());
	GiveItMoreDays();
	ComeBackAfter(1);
	EXPECT_EQ(player.LookAround(), "") << "he knows it";
	EXPECT_EQ(Save().Seashell, 50) << "it goes on";
	EXPECT_TRUE(OceanManager::CanTakeGoods()) << "he can buy them";
	Save().Seashell = 50;
	// The run ends a second time, and its popups come again although he has seen them once.
	ComeBackAfter(8);
	EXPECT_EQ(player.LookAround(), "UIOcean UIMsgBox UIOcean ");
}

TEST_F(PearlsTest, TasksCountWhatIsDone) {
	auto score = [](int id) { return Save().GetMissionDataById(id).sc; };
	player.LookAround();
	CurrencyManager::AddGem(500);
	// With 0 the event hasn't been introduced to the player yet, and what he spends doesn't count.
	Save().FirstTimeShow = 0;
	CurrencyManager::CostGem(10);
	EXPECT_EQ(score(6), 0) << "before the introduction";
	Save().FirstTimeShow = 1;
	player.Tap("btnPlay2");
	player.WaitFor("UILevelGoal(Clone)");
	player.Wait(1);
	player.Tap("UILevelGoal(Clone)/btnPlay");
	player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
	CurrencyManager::CostGem(40);
	CurrencyManager::MinusBooster(BoostType::Rocket);
	CurrencyManager::MinusBooster(BoostType::CardRocket);
	AllAdsManager::Watched("WatchAds");
	UISecondChance::Open({.rewards = {{.type = RewardType::Genie, .number = 1}, {.type = RewardType::Rocket, .number = 1},
							  {.type = RewardType::NMT, .number = 10}}},
		1);
	player.Wait(3);
	// The price is taken from the purse, so the check holds whatever a second chance costs. The 10
	// gems spent before the introduction must not be in the score.
	int gems = CurrencyManager::GetGem();
	player.Tap("UISecondChance(Clone)/btnBuy");
	player.Wait(1);
	EXPECT_EQ(score(4), 3);
	EXPECT_EQ(score(5), 1);
	EXPECT_EQ(score(6), 40 + gems - CurrencyManager::GetGem());
	// These counts of the running level reach the tasks when it is won.
	GamePlayManager::dataCount.smiles = 27;
	GamePlayManager::dataCount.match_keys = 9;
	GamePlayManager::dataCount.no_expire = 1;
	GamePlayManager::Instance()->HandleGameWin();
	player.WaitFor("UIGameWin(Clone)");
	EXPECT_EQ(score(1), 27);
	EXPECT_EQ(score(2), 9);
	EXPECT_EQ(score(3), 0) << "somebody has waited in vain";

	auto& smiles = Table().mission[0];
	smiles.rewards.resize(2); // so it has two steps
	// The first step asks for 15, so 27 - 15 = 12 goes on to the second. That isn't enough for it,
	// and the next Take fails; 13 more make 25, and the task is done.
	EXPECT_TRUE(MissionManager::Take(smiles));
	EXPECT_FALSE(MissionManager::Take(smiles));
	EXPECT_EQ(score(1), 12) << "a surplus goes into the next step";
	Save().AddScore(1, 13, false);
	EXPECT_TRUE(MissionManager::Take(smiles));
	EXPECT_TRUE(MissionManager::GetStep(smiles).isDone);
	EXPECT_EQ(MissionManager::SortMissionItemsByCompletion().back().id, 1);
}

TEST_F(PearlsTest, TheTablePaysForEverything) {
	auto& table = Table();
	int shells = 0, cards = 0, clams = 0, swaps = 0; // what comes, and what is asked for
	auto earn = [&](const std::vector<GameRewardItem>& rewards, int times = 1) {
		for (auto& reward : rewards) {
			if (reward.type == RewardType::SEASHELL) shells += times * reward.number;
			if (reward.type == RewardType::FISH_CARD) cards += times * reward.number;
		}
	};
	for (auto& reef : table.gameStage) {
		SCOPED_TRACE("reef " + std::to_string(reef.stageId));
		EXPECT_TRUE(Localisation::HasTerm("Ocean/reef_" + std::to_string(reef.stageId)));
		EXPECT_EQ(reef.tileReward.size(), table.gameStage[0].tileReward.size());
		EXPECT_EQ(std::ssize(reef.tileReward), reef.numTile);
		EXPECT_EQ(reef.seashellRequired, table.gameStage[0].seashellRequired);
		int pearls = 0, next = 0;
		for (auto& tile : reef.tileReward) {
			// Clams are numbered from 1 without gaps. Each must hold one reward, since the code
			// reads reward[0].
			EXPECT_EQ(tile.tileId, ++next);
			ASSERT_EQ(tile.reward.size(), 1u);
			if (tile.reward[0].type == RewardType::PEARL) pearls += tile.reward[0].number;
			earn(tile.reward);
		}
		// The pearls that lie in a reef are exactly as many as its own reward asks for.
		EXPECT_EQ(pearls, reef.pearlRequired);
		clams += reef.numTile * reef.seashellRequired;
	}
	for (auto& item : table.exchange) {
		earn(item.exchangedItem, item.chance);
		swaps += item.chance * item.requiredFishCard;
	}
	for (auto& task : table.mission) {
		SCOPED_TRACE("task " + std::to_string(task.id));
		EXPECT_TRUE(Localisation::HasTerm("Ocean/mission_id_" + std::to_string(task.id)));
		EXPECT_EQ(task.goals.size(), task.rewards.size());
		// Used as a factor: 1 counts the rewards once, 0 leaves them out. So the sums below must
		// work out with the tasks that playing fulfils.
		bool isPlay = task.goActionType == MissionGoActionType::PLAY;
		for (auto& rewards : task.rewards) earn(rewards, isPlay);
	}
	EXPECT_GE(shells, clams) << "who plays and uses his helpers can't open every clam";
	EXPECT_GE(cards, swaps);
	PopupManager::CloseAllPopups();
	// Painter::Has knows only art that is loaded, so the popup is opened before the pictures of
	// the packs are looked for.
	auto* popup = OceanController::Open();
	ASSERT_TRUE(popup);
	for (auto& pack : table.shop) {
		EXPECT_TRUE(Localisation::HasTerm("Ocean/" + pack.productId));
		EXPECT_TRUE(Painter::Has(pack.productId));
	}
}

// The dot that draws players into the shop, a limit, and a purchase that comes when the run is settled.
TEST_F(PearlsTest, PacksWithALimit) {
	using namespace ShopTab;
	player.LookAround();
	EXPECT_FALSE(ShopManager::CanShowFakeNotification());
	// A limit of one purchase brings the dot and puts this pack first in the list; a visit to the
	// shop takes the dot away.
	Table().shop[2].chance = 1;
	EXPECT_TRUE(ShopManager::CanShowFakeNotification());
	EXPECT_EQ(ShopManager::SortIapItemsByChancesUsed()[0].id, 3);
	player.Tap("btnOcean");
	player.Wait(1);
	player.Tap("tabs/btnShop");
	player.Wait(.5);
	EXPECT_FALSE(ShopManager::CanShowFakeNotification());
	auto pay = [this] {
		player.Tap("shopTab/btnBuy");
		player.Wait(1);
		player.Tap("btnPay");
	};
	// Adds up three packs, so it doesn't matter which of them the first button sells.
	auto bought = [] { return Save().GetBuyChance(1) + Save().GetBuyChance(2) + Save().GetBuyChance(3); };
	pay();
	player.TakePresent();
	EXPECT_GT(Save().Seashell, 0);
	EXPECT_EQ(bought(), 1);

	auto& settled = DataManager::Get().common.OceanEventShowConvertGem;
	settled = OceanManager::Divers().Id() + 1;
	EXPECT_TRUE(OceanManager::CanTakeGoods()) << "the server's list was changed, and its runs have other numbers now";
	settled = OceanManager::Divers().Id();
	// Paid for in a settled run: the count stays 1 and the goods wait. They come with the next
	// run, whose own count then goes from 0 to 1.
	pay();
	player.Wait(2);
	EXPECT_EQ(bought(), 1);
	player.LookAround();
	server.GoToNext("ocean");
	APIServerManager::Instance()->DoLogin();
	player.TakePresent();
	EXPECT_EQ(bought(), 1) << "of the new run";
	EXPECT_GT(Save().Seashell, 0);
}

TEST_F(PearlsTest, WhatATableGetsWrong) {
	player.LookAround();
	auto& table = Table();
	// A goal below 1 counts as 1, so one smile is enough and 1 - 1 = 0 is left. Taken as it
	// stands, -3 would raise the score to 4.
	table.mission[0].goals[0] = -3;
	Save().AddScore(1, 1, false);
	EXPECT_EQ(MissionManager::GetStep(table.mission[0]).goal, 1);
	EXPECT_TRUE(MissionManager::Take(table.mission[0]));
	EXPECT_EQ(Save().GetMissionDataById(1).sc, 0);
	// This price counts as 1 too: 2 cards become 1, where a plain subtraction would make them 6.
	table.exchange[0].requiredFishCard = -4;
	EXPECT_FALSE(ExchangeManager::Exchange(table.exchange[0])) << "nothing is free";
	Save().FishCard = 2;
	EXPECT_TRUE(ExchangeManager::Exchange(table.exchange[0]));
	EXPECT_EQ(Save().FishCard, 1);
	table.exchange[1].exchangedItem.clear();
	EXPECT_FALSE(ExchangeManager::Exchange(table.exchange[1]));
	GameBoardManager::SetFull();
	ExchangeManager::SetFull();
	Save().Seashell = 100;
	// A ratio of 0 makes the 100 shells worth nothing instead of dividing by zero.
	table.convertSeashellRatio = 0;
	EXPECT_EQ(OceanManager::GetLeftovers().Gems(), 0);

	// Without reefs there is nothing to play, and the button leaves the map. Asking the server
	// again then logs an error, which is waited for and cleared.
	table.gameStage.clear();
	player.Wait(1.1);
	EXPECT_FALSE(player.Sees("btnOcean"));
	OceanManager::Divers().Ask();
	player.PlayUntil([] { return !Log::Errors().empty(); });
	Log::ClearErrors();
}
