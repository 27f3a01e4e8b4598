/*
 * Checks how the four small tasks of a day are drawn, done and paid, and how days in a row add up
 * to stages. Some tests talk to the manager and the saved data alone, others go through the panel
 * as a player would, and LetTimePass moves the clock to bring on a new day. CheckResetDayStreak
 * has to come before a day's tasks are read or finished, since it draws them and settles whether
 * the row goes on.
 */
#include <gtest/gtest.h>
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/quests/moments/DailyHappinessManager.h"
#include "game/quests/moments/TableDailyHappiness.h"
#include "game/quests/moments/UIDailyHappiness.h"
#include "game/quests/moments/UIReadAloudTask.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

using namespace DailyHappinessManager;

// The moments for the player himself.
struct MomentsTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override { player.WaitForMap(2, 3); }
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }
	static constexpr double Day = 86400;
	static DataCommon& Save() { return DataManager::Get().common; }
	static const TaskConfig& Task(int id) { return *std::ranges::find(tableDailyHappiness->taskConfigs, id, &TaskConfig::id); }
	static void FinishTasks(int count) {
		for (auto& task : GetTasks())
			if (count-- > 0) Finish(task);
	}
	void Open(const std::vector<int>& tasks) { // which are drawn today
		// The day begins before the list is set, or its own draw would replace the chosen tasks.
		CheckResetDayStreak();
		Save().ListRandomTask.Set(tasks);
		UIDailyHappiness::Open();
		player.Wait(1);
	}
	void Begin(int row) {
		// Each row has a btnGo, so the right one is reached by its place in the list and not by
		// name alone.
		player.Find("list").Children()[row]->Find("btnGo")->Get<Button>()->Tap();
		player.Wait(1);
	}
};

TEST_F(MomentsTest, EachDayHasFourThingsOfAllKinds) {
	for (int day = 0; day < 60; ++day, player.LetTimePass(Day)) {
		CheckResetDayStreak();
		auto tasks = GetTasks();
		ASSERT_EQ(tasks.size(), 4u);
		EXPECT_EQ(tasks[0].type, TaskType::WAIT);
		EXPECT_EQ(tasks[2].type, TaskType::READ_ALOUD);
		EXPECT_LE(std::ranges::count(tasks, TaskType::WAIT_LONG, &TaskConfig::type), 1);
		// Sorted only after the checks of the places above. Now a task drawn twice would stand
		// beside itself.
		std::ranges::sort(tasks, {}, &TaskConfig::id);
		EXPECT_EQ(std::ranges::adjacent_find(tasks, {}, &TaskConfig::id), tasks.end());
	}
}

TEST_F(MomentsTest, DaysInARowCount) {
	// On the third visit only three things are done, so the day stays 2, and the next visit starts
	// again at 1. Stage 1 ends with day 3, stage 2 with day 7, stage 3 with day 14. A gap within
	// stage 2 leads back to its first day, 4, and after day 14 everything begins anew.
	struct {
		double later; // days since the last visit
		int done;     // things in this one
		int day, stage;
	} visits[]{{0, 4, 1, 1}, {1, 4, 2, 1}, {1, 3, 2, 1}, {1, 4, 1, 1}, {2, 4, 1, 1}, {1, 4, 2, 1}, {1, 4, 3, 1},
		{5, 4, 4, 2}, // a stage that is complete stays so
		{1, 4, 5, 2}, {2, 4, 4, 2}, {-3, 4, 4, 2}, {1, 4, 5, 2}, {1, 4, 6, 2}, {1, 4, 7, 2}, {1, 4, 8, 3}, {1, 4, 9, 3},
		{1, 4, 10, 3}, {1, 4, 11, 3}, {1, 4, 12, 3}, {1, 4, 13, 3}, {1, 4, 14, 3}, {1, 4, 1, 1}};
	int number = 0;
	for (auto& visit : visits) {
		SCOPED_TRACE(number++);
		player.LetTimePass(visit.later * Day);
		// A clock that was set back, as by the -3, brings no new day.
		EXPECT_EQ(CanShowNoti(), visit.later >= 0);
		CheckResetDayStreak();
		FinishTasks(visit.done);
		EXPECT_EQ(GetDay(), visit.day);
		EXPECT_EQ(Save().CurrentStageHappiness, visit.stage);
		EXPECT_EQ(CanShowNoti(), visit.done < 4);
	}
	Save().CurrentStageHappiness = 9; // a newer table had more
	Save().LastClaimedDayHappiness = 40;
	player.LetTimePass(Day);
	CheckResetDayStreak();
	EXPECT_EQ(GetDay(), 0);
	EXPECT_EQ(Save().CurrentStageHappiness, 1);
}

TEST_F(MomentsTest, ALongWaitMayEndTomorrow) {
	CheckResetDayStreak();
	Save().ListRandomTask.Set({1, 21, 31, 11});
	for (int task : {1, 31, 11}) Finish(Task(task));
	StartWaitLong(Task(21));
	player.LetTimePass(590);
	EXPECT_FALSE(IsWaitLongOver());
	player.Restart();
	player.WaitForMap();
	player.LetTimePass(Day);
	// Not through the helper Open, which would begin the new day first, while yesterday's long
	// wait is still to be claimed.
	UIDailyHappiness::Open();
	player.Wait(1);
	player.Tap("btnClaim");
	player.Wait(3);
	EXPECT_EQ(player.Read("txtCurrentDay"), "Days in a row: 1 of 3");
	EXPECT_FALSE(IsDone(21)); // today's are there
	EXPECT_EQ(GetDay(), 1);
}

TEST_F(MomentsTest, EverythingIsPaidOnce) {
	for (std::string end : {"watched", "popups closed", "killed"}) {
		SCOPED_TRACE(end);
		ResetData();
		Save().LastClaimedDayHappiness = 2;
		Save().TimeStartNewTasks = "";
		CheckResetDayStreak();
		Save().LastClaimedDayHappiness = 2; // today completes the stage
		Open({1, 12, 31, 11});
		for (int task : {1, 12, 11}) Finish(Task(task));
		int gems = CurrencyManager::GetGem();
		Begin(2);
		player.WaitFor("UIReadAloudTask(Clone)/btnDone");
		auto* button = PopupManager::Find<UIReadAloudTask>()->btnDone.Get();
		button->Tap();
		button->Tap();
		player.Wait(.1);
		if (end == "killed") {
			player.Kill();
			player.Restart();
			player.WaitForMap();
		} else if (end == "popups closed") {
			PopupManager::CloseAllPopups();
			player.Wait(3);
		} else {
			player.TakePresent();
			EXPECT_EQ(player.FrontPopup(), "UIDailyHappiness");
			EXPECT_TRUE(player.Sees("imgTick"));
			player.Hit(Key::Escape);
			player.Wait(1);
		}
		// 1 for the task and 5 for the stage that it completes, just once in spite of the double
		// tap. The killed game has them too, so they are saved without waiting for the present.
		EXPECT_EQ(CurrencyManager::GetGem(), gems + 1 + 5);
		EXPECT_EQ(GetDay(), 3);
		EXPECT_FALSE(Finish(Task(31)).isNew);
	}
}

TEST_F(MomentsTest, EachThingIsDoneInItsWay) {
	Open({4, 11, 31, 22});
	Begin(0);
	player.Wait(10);
	player.Hit(Key::Escape); // too early
	player.Wait(10);
	EXPECT_FALSE(IsDone(4));
	Begin(0);
	// Begin has waited a second, so the full 15 run again: the time before the Escape isn't kept.
	EXPECT_EQ(player.Read("txtTime"), "0:14");
	player.Wait(16);
	EXPECT_TRUE(IsDone(4));

	Begin(1);
	auto* done = player.Find("UIFillTextTask(Clone)/btnDone").Get<Button>();
	EXPECT_FALSE(done->usable);
	player.Tap("inputField");
	player.Type("Ein Käse, süß!");
	EXPECT_EQ(player.Read("inputField"), "Ein Käse süß");
	player.Hit(Key::Enter);
	player.Wait(2);
	EXPECT_TRUE(IsDone(11));

	Begin(3);
	player.Hit(Key::Escape); // it goes on
	player.Wait(1);
	EXPECT_TRUE(player.Sees("txtTimeLeft"));
	player.LetTimePass(900);
	player.Wait(1.1);
	player.Tap("btnClaim");
	player.Wait(2);
	EXPECT_TRUE(IsDone(22));
	// The accent is a code point of its own but belongs to its e, so four code points make three
	// letters.
	EXPECT_EQ(UIReadAloudTask::SplitLetters("e\u0301a\u00DF"), (std::vector<std::string>{"e\u0301", "a", "\u00DF"}));
}

TEST_F(MomentsTest, ASentenceLeadsThere) {
	DataManager::Get().tutorial.SetInt("mtut_happiness", 0);
	GamePlayManager::currentHotel = 2;
	GamePlayManager::ReturnToMap();
	player.WaitUntil([] { return TutorialMapManager::IsRunning("mtut_happiness"); });
	player.Wait(1);
	EXPECT_TRUE(player.FollowHand());
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIDailyHappiness");
}

TEST_F(MomentsTest, TheTableHasWhatADayNeeds) {
	auto& table = *tableDailyHappiness;
	auto count = [&](TaskType type) { return std::ranges::count(table.taskConfigs, type, &TaskConfig::type); };
	EXPECT_GE(count(TaskType::WAIT), 2);
	EXPECT_GE(count(TaskType::FILL_TEXT), 2);
	EXPECT_EQ(count(TaskType::READ_ALOUD), 1);
	for (auto& task : table.taskConfigs) {
		// Both kinds of waiting need a time, and the other kinds must not have one.
		EXPECT_EQ(task.time > 0, task.type == TaskType::WAIT || task.type == TaskType::WAIT_LONG) << task.id;
		EXPECT_EQ(task.reward.size(), 1u) << task.id;
	}
	int last = 0;
	for (auto& stage : table.stageConfigs) {
		// Each stage starts where the one before ended: 3 - 3 = 0, 7 - 4 = 3, 14 - 7 = 7.
		EXPECT_EQ(stage.day - stage.numDay, last);
		last = stage.day;
	}
}
