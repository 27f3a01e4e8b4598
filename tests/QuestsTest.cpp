/*
 * Covers chapters, achievements and the tasks of the day: what raises their scores, when they
 * reset, how rewards are paid, whether the shipped tables agree with each other, and what the
 * screens show. Many tests skip playing and run the events LevelManager::Won and
 * LevelManager::Lost with made-up results, then read the scores from the data stores. Others open
 * a list and tap through it as a player would. Stores, tables and the clock are global, so tests
 * that loop over cases put them back between rounds.
 */
#include <gtest/gtest.h>
#include <set>
#include "engine/Contains.h"
#include "engine/Localisation.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Screen.h"
#include "game/base/TimeUtils.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/HotelFiles.h"
#include "game/level/LevelManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/minigames/hub/PrizeCounter.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HotelDataManager.h"
#include "game/quests/achievements/AchievementController.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/achievements/DataAchievement.h"
#include "game/quests/achievements/TableAchievement.h"
#include "game/quests/chapters/ChapterController.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/quests/chapters/DataChapter.h"
#include "game/quests/chapters/GoQuest.h"
#include "game/quests/chapters/TableChapter.h"
#include "game/quests/today/DailyQuestController.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/quests/today/DataDailyQuest.h"
#include "game/quests/today/TableDailyQuest.h"
#include "game/services/AllAdsManager.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"
#include "game/upgrades/UpgradeShop.h"
#include "game/videos/UIDoubleReward.h"
#include "tests/ScriptedPlayer.h"

struct QuestsTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override { player.WaitForMap(1, 20); }

	static const TableChapter& Chapters() { return *tableChapter; }
	static int ScoreOf(int quest) { return dataChapter.GetQuestDataById(quest).cs; }
	static void Finish(int quest) { dataChapter.AddScoreForQuest(quest, 99999, true); }
	// No level is played: the listeners get the same event as after a real win, with counts and
	// coins chosen by the test.
	static void Win(int hotel, int level, const LevelDataCount& count = {}, int coins = 0) {
		static const LevelData data;
		LevelManager::Won.Run({hotel, level, data, count, {.gold = coins}});
	}
	static void Lose(int hotel, int level) {
		static const LevelData data;
		LevelManager::Lost.Run({hotel, level, data, {}, {}});
	}
};

// ---- what counts

// All scores that differ between two moments: "quest 12 +3, achievement 8 +1, today 1 +250".
static std::map<std::string, int> Scores() {
	// The map sorts its names as text, so "achievement 11" stands before "achievement 2". Expected
	// strings have to follow that order.
	std::map<std::string, int> scores;
	for (auto& [id, quest] : dataChapter.All()) scores["quest " + std::to_string(id)] = quest->cs;
	for (auto& [id, row] : dataAchievement.All()) scores["achievement " + std::to_string(id)] = row->score;
	for (auto& [id, quest] : dataDailyQuest.All()) scores["today " + std::to_string(id)] = quest->score;
	return scores;
}
static std::string Changes(const std::function<void()>& what) {
	auto before = Scores();
	what();
	std::string changes;
	// A score that did not exist before reads as 0 through operator[], so a newly created row
	// shows up with its full value. Rows without a difference are left out.
	for (auto& [name, score] : Scores())
		if (int change = score - before[name])
			changes += (changes.empty() ? "" : ", ") + name + (change > 0 ? " +" : " ") + std::to_string(change);
	return changes;
}

TEST_F(QuestsTest, WhatThePlayerDoesCountsOnce) {
	// Replaces the shipped chapters with a single one, so the quest numbers in the expected
	// strings come from the list below and not from the real table.
	tableChapter->configs = {{.chapter_id = 1}};
	for (auto& count : std::vector<ConfigCount>{{.count_type = {"gp_complete_level_in_hotel"}, .hotel = 1},
			 {.count_type = {"gp_serve_food_in_hotel"}, .hotel = 1, .food_name_0 = "cake"}, {.count_type = {"gp_earn_like"}},
			 {.count_type = {"gp_earn_like_in_hotel"}, .hotel = 2}, {.count_type = {"gp_earn_coin"}},
			 {.count_type = {"gp_clean_room"}}, {.count_type = {"backpack_convert_boost_any"}}, {.count_type = {"watch_ad"}},
			 {.count_type = {"minigame_play_specific"}, .game_id = 2}, {.count_type = {"minigame_buy_item_shop"}},
			 {.count_type = {"gp_upgrade_item"}, .hotel = 1, .item_id = 7}}) {
		auto& quests = tableChapter->configs[0].list_quest;
		// Numbers run from 11 in the order of the list: 11 counts wins in hotel 1, 12 its cakes,
		// 13 likes, and so on up to 21 for the upgrade.
		quests.push_back({.quest_id = 11 + static_cast<int>(quests.size()), .chapter_id = 1, .config_count = count});
		// Far above what the cases add (quest 15 gets the most, 100 + 10), so no quest is finished
		// halfway through.
		quests.back().config_count.goal = 999;
	}
	// Gives the coins first, then buys the item's next step. The 5000 coins must not count as
	// earned, and indeed no coin score is expected for this case.
	auto bought = [](int hotel, int id) {
		return [=] {
			CurrencyManager::SetCoin(hotel, 5000);
			UpgradeSteps steps(hotel, id);
			ASSERT_TRUE(UpgradeShop::Buy(hotel, *steps.next, *UpgradeShop::PriceOf(hotel, *steps.next)));
		};
	};
	// The dishes make 2 + 1 = 3 for achievement 11. The entry "checkout" is not a dish and stays
	// out of that sum, otherwise it would be 7.
	LevelDataCount level{.likes = 7, .smiles = 3, .num_cus_checkout = 4, .dishes = {{"cake", 2}, {"coffee", 1}, {"checkout", 4}}};
	// This win lies before the first measurement, so its own effects don't appear in the cases.
	Win(1, 19);
	// `counts` is the complete list of changes, so a score that moves without being named fails
	// the case as well. An empty text means that nothing may count.
	struct {
		const char* what;
		std::function<void()> happens;
		std::string counts;
	} const cases[]{
		{"a level", [&] { Win(1, 20, level, 100); },
			"achievement 1 +3, achievement 11 +3, achievement 13 +1, achievement 2 +100, achievement 6 +1, "
			"quest 11 +1, quest 12 +2, quest 13 +7, quest 15 +100, today 1 +100, today 2 +1, today 6 +7"},
		{"one in another hotel",
			[&] {
				// The single cake here leaves quest 12 alone, because that one asks for cakes in
				// hotel 1. Likes raise both quest 13, which takes any hotel, and quest 14, which
				// wants hotel 2.
				Win(2, 1, {.likes = 5, .dishes = {{"cocoa", 2}, {"cake", 1}}}, 10);
			},
			"achievement 2 +10, achievement 21 +2, achievement 23 +1, achievement 6 +1, "
			"quest 13 +5, quest 14 +5, quest 15 +10, today 1 +10, today 2 +1, today 6 +5"},
		{"a room", [] { GamePlayManager::onRoomCleaned(); }, "achievement 8 +1, quest 16 +1"},
		{"three helpers at once", [] { CurrencyManager::MinusBooster(BoostType::Genie, 3); }, "achievement 3 +3, today 5 +1"},
		{"a card isn't a helper", [] { CurrencyManager::MinusBooster(BoostType::CardGenie, 3); }, ""},
		{"helpers out of cards",
			[] { CurrencyManager::AddBooster(BoostType::Genie, 2, true, {}, CURRENCY_CHANGE_TYPE::CONVERT_CARD); },
			"quest 17 +2"},
		{"gems", [] { CurrencyManager::CostGem(4); }, "today 7 +4"},
		{"a video", [] { AllAdsManager::Watched("HEART_WATCH"); }, "achievement 4 +1, quest 18 +1, today 4 +1"},
		{"the calendar's video", [] { AllAdsManager::Watched("ClaimX2DailyBonus"); }, "achievement 4 +1, today 4 +1"},
		{"a mini-game", [] { AchievementManager::CountMinigamePlay(1); }, "achievement 48 +1"},
		{"another one", [] { AchievementManager::CountMinigamePlay(2); }, "achievement 48 +1, quest 19 +1"},
		{"a prize",
			[] {
				// One purchase moves three scores by different amounts: 3 for the pieces, 90 for
				// the price, and 9 on the task that also counts the gems spent above.
				PrizeCounter::Buy({RewardType::MINI_GAME_HINT, 3, 90, ""});
			},
			"achievement 50 +90, quest 20 +3, today 7 +9"},
		{"an upgrade", bought(1, 7), "achievement 5 +400, quest 21 +1, today 3 +1"},
	};
	// The gem case and the prize spend from this, and setting the balance before the loop keeps it
	// out of the measurements.
	CurrencyManager::SetGem(100);
	for (auto& c : cases) EXPECT_EQ(Changes(c.happens), c.counts) << c.what;
}

// A downloaded table may be meant for a newer game, or an older one.
TEST_F(QuestsTest, OnlyWhatIsCountedIsAskedFor) {
	// A type may be given as a name or as a number, and both forms of likes end in the same
	// picture. With no type at all the quest counts wins. An empty picture means that the quest
	// must be dropped.
	const std::pair<const char*, const char*> cases[]{// the quest's "config_count", and its picture
		{R"("count_type": "gp_earn_like")", "like"}, {R"("count_type": 9)", "like"}, {R"("hotel": 1)", "achi_win"},
		{R"("count_type": 77)", ""}, {R"("count_type": "gp_new_fun")", ""}, {R"("count_type": "fashion_own_style_male")", ""},
		{R"("count_type": "chat_send_msg")", "speech"}, {R"("count_type": 23, "event_type": 2)", "glasshouse"},
		{R"("count_type": 23, "event_type": 3)", ""}, {R"("count_type": 23)", ""}};
	auto& quests = tableChapter->configs[0].list_quest;
	for (auto& [count, icon] : cases) {
		// DropUnknown may have emptied the list in the round before, so each round builds a fresh
		// quest.
		quests = {{.reward_quest = {{.number = 1}}}};
		FromJson("{" + std::string(count) + "}", quests[0].config_count);
		ChapterManager::DropUnknown();
		EXPECT_EQ(quests.empty() ? "" : GoQuest::GetIconName(quests[0]), icon) << count;
	}
}

// It counts while its chapter is the present one. After a loss it begins anew, unless it is finished.
TEST_F(QuestsTest, AStarredQuestWaitsForItsChapter) {
	Win(1, 20);
	EXPECT_EQ(ScoreOf(33), 0);
	// Chapter indexes start at 0: with index 1 claimed, the third chapter is the present one and
	// its quest 33 begins to count. The earlier win is not made up for.
	DataManager::Get().common.LastClaimedChapterIndex = 1;
	Win(1, 21);
	Win(1, 22);
	EXPECT_EQ(ScoreOf(33), 2);
	Lose(1, 23);
	EXPECT_EQ(ScoreOf(33), 0);
	for (int level = 23; level < 26; ++level) Win(1, level);
	Lose(1, 26);
	// Three wins finish it, so the fourth loss-or-win no longer matters and the score stays.
	EXPECT_EQ(ScoreOf(33), 3);
}

TEST_F(QuestsTest, AWinStreakKeepsTheStepsThatItReached) {
	// Each claim takes its step off the score, so the steps still open are added up from there.
	// With none claimed the marks are 8 and 8 + 10 = 18: a loss at 17 falls back to 8, at 18
	// nothing is lost. With one claimed the first mark is 10, so 12 falls back to 10. With all
	// three claimed there is no mark left and 40 falls to 0.
	struct {
		int claimed, score, afterLoss;
	} const cases[]{
		{0, 4, 0}, {0, 8, 8}, {0, 17, 8}, {0, 18, 18}, {1, 2, 0}, {1, 9, 0}, {1, 10, 10}, {1, 12, 10}, {2, 14, 0}, {3, 40, 0}};
	for (auto& c : cases) { // the steps are 8, 10 and 15
		dataAchievement.SetClaimStep(6, c.claimed);
		dataAchievement.SetScore(6, c.score);
		Lose(1, 20);
		EXPECT_EQ(dataAchievement.GetModel(6).score, c.afterLoss) << c.claimed << " claimed, " << c.score;
	}
	dataAchievement.SetClaimStep(6, 0);
	dataAchievement.SetScore(6, 9);
	// Steps are taken in order: 9 would be enough for step 0, but step 1 is refused while step 0
	// is open. Taking step 0 costs 8 and leaves 1.
	EXPECT_FALSE(AchievementManager::TakeStep(6, 1));
	EXPECT_TRUE(AchievementManager::TakeStep(6, 0));
	EXPECT_EQ(dataAchievement.GetModel(6).score, 1); // what lies beyond goes on
}

TEST_F(QuestsTest, WhoComesFromEarlierIsCredited) {
	DataManager::Get().currency.SetLevelMap(1, 25);
	AchievementManager::CatchUp();
	ChapterManager::CatchUp();
	EXPECT_EQ(ScoreOf(25), 25);
	EXPECT_EQ(dataAchievement.GetModel(13).score, 25);
	EXPECT_TRUE(ChapterManager::IsChapterUnlocked());
	// Crediting must be repeatable, since it sets scores by the level reached: a second run may
	// not add anything.
	EXPECT_EQ(Changes([] {
		AchievementManager::CatchUp();
		ChapterManager::CatchUp();
	}),
		"");

	// The first choice lifts the score from 25 to 26. The second comes with level 27, yet the
	// score has to stay at 26.
	for (int level : {26, 27}) { // he chooses the server's save, and does so again
		DataManager::Get().currency.SetLevelMap(1, level);
		GameEventManager::serverDataChosen.Run();
		EXPECT_EQ(ScoreOf(25), 26);
	}
}

TEST_F(QuestsTest, TodayEndsAtMidnight) {
	// The calendar day decides, not the time that has passed: 20 minutes across midnight begin a
	// new day, 23 hours and 40 minutes within one don't. The same day of another month is new, a
	// saved time in the future is not, and a text that can't be read counts as new.
	struct {
		const char *last, *now;
		bool isNewDay;
	} const cases[]{{"2026/03/05 23:50:00", "2026/03/06 00:10:00", true}, {"2026/03/05 00:10:00", "2026/03/05 23:50:00", false},
		{"2026/03/05 15:00:00", "2026/03/05 12:00:00", false}, {"2026/03/05 12:00:00", "2026/04/05 12:00:00", true},
		{"2026/04/05 12:00:00", "2026/03/05 13:00:00", false}, // the clock was wrong
		{"nonsense", "2026/03/07 12:00:00", true}};
	DateTime now;
	const DateTime epoch = DateTime::At(1970, 1, 1);
	// Subtracts the local offset, so that the game's local time comes out as `now`. With an offset
	// of two hours, 00:10 needs a device clock of 22:10 the evening before. `now` is captured by
	// reference, so the loop moves the clock by assigning to it.
	TimeUtils::SetDeviceClock([&] { // the one whose local time this is
		int64_t device = now - epoch;
		return device - (TimeUtils::ToLocal(now) - now);
	});
	for (auto& c : cases) {
		FromText(c.now, now);
		DataManager::Get().common.SetString("dailyquest_time", c.last);
		dataDailyQuest.SetScore(2, 3);
		DailyQuestManager::CheckResetNewDay();
		EXPECT_EQ(dataDailyQuest.GetModel(2).score, c.isNewDay ? 0 : 3) << c.now;
	}
	// The test's clock refers to local variables and must be replaced before they go out of scope.
	TimeUtils::SetDeviceClock([] { return time(nullptr); });
}

TEST_F(QuestsTest, EachMorningTheMapPointsAtNewTasks) {
	// Looking at the tasks puts out the red dot, and one day, 86400 seconds, must light it again
	// without any other event.
	DailyQuestManager::SetLookedAt();
	player.Wait(1.1);
	EXPECT_FALSE(player.Sees("btnDailyQuest/redDot"));
	player.LetTimePass(86400);
	player.Wait(1.1);
	EXPECT_TRUE(player.Sees("btnDailyQuest/redDot"));
}

TEST_F(QuestsTest, TomorrowsTasksComeWhileTheyAreLookedAt) {
	DateTime now = TimeUtils::GetGameClockTime();
	// Skips to five seconds before midnight: at 20:00 that is 14400 - 5 = 14395 seconds. The first
	// wait of 2 seconds stays within the day, the next 5 cross into the new one while the list is
	// open.
	player.LetTimePass(static_cast<double>(now.Date() + 86400 - now - 5));
	dataDailyQuest.SetScore(2, 2);
	DailyQuestController::Open();
	player.Wait(2);
	EXPECT_TRUE(player.Sees("txtTimeLeft"));
	EXPECT_EQ(dataDailyQuest.GetModel(2).score, 2);
	player.Wait(5);
	EXPECT_EQ(dataDailyQuest.GetModel(2).score, 0);
	EXPECT_TRUE(player.Sees("txtTimeLeft"));
}

TEST_F(QuestsTest, WhoCantImproveAnythingSaysGoodbye) {
	auto has = [](int id) { return DailyQuestManager::Find(id) != nullptr; };
	EXPECT_TRUE(has(3) && !has(8));
	// Opens every level and stores each item at its highest step, so no hotel has anything left to
	// buy. Then task 3, which counts upgrades, must give way to task 8, which counts guests who
	// check out.
	for (auto& hotel : HotelDataManager::GetListMapData()) {
		DataManager::Get().currency.SetLevelMap(hotel.hotel_id, 99);
		for (auto& item : UpgradeUtils::GetItems(hotel.hotel_id))
			DataManager::Get()
				.GetDataHotel(hotel.hotel_id)
				->upgrade.SaveModel(std::make_shared<UpgradeModel>(UpgradeModel{item.current->id, item.max->level, "", 1}));
	}
	EXPECT_TRUE(has(8) && !has(3));
	Win(1, 20, {.num_cus_checkout = 4});
	EXPECT_EQ(dataDailyQuest.GetModel(8).score, 4);
}

// ---- rewards

struct WayToGetOne {
	const char* what;
	std::function<void()> prepare;
	std::string button; // seen at once when `prepare` is done
	// What the purse must have gained in the end, in coins of hotel 1 and in gems.
	int coins = 0, gems = 0;
};

// Two taps in one frame, and then everything is closed, as another save does it; or the game dies right after the tap.
TEST_F(QuestsTest, EachRewardIsHadOnce) {
	auto finishToday = [](int count) {
		for (int id : {1, 2, 4, 5, 6, 7})
			if (count-- > 0) dataDailyQuest.SetScore(id, 9999);
	};
	const WayToGetOne ways[]{
		{"a quest",
			[] {
				Finish(13);
				ChapterController::Open();
			},
			"btnClaim", 100},
		{"a chapter's chest",
			[] {
				// Finishes the chapter's quests and takes them one by one, so that the chest is
				// the sole thing left to claim.
				CheatManager::Run("btnChapterSetFull");
				for (auto& quest : Chapters().configs[0].list_quest) ChapterManager::TakeQuest(quest.quest_id);
				ChapterController::Open();
			},
			"btnChest", 0, 10},
		{"an achievement's step",
			[] {
				dataAchievement.SetScore(1, 50);
				AchievementController::Open();
			},
			"btnClaim", 0, 2},
		{"a doubled step",
			[] {
				AllAdsManager::Instance()->isHideAds = true; // videos are paid at once
				TableManager::Get().tableGlobal->enableDoubleAchievement = 1;
				dataAchievement.SetScore(2, 6000);
				AchievementController::Open();
				// This first tap belongs to the preparation: it brings up the choice where btnX2
				// is the tap under test.
				PopupManager::Find<AchievementController>()
					->object->GetBelow<AchievementItem>()
					->Get<QuestRow>()
					->btnClaim->Tap();
			},
			"btnX2", 0, 4},
		{"one of today's tasks",
			[&] {
				finishToday(0);
				dataDailyQuest.SetScore(6, 80);
				DailyQuestController::Open();
			},
			"btnClaim", 100},
		{"today's chest",
			[] {
				dataDailyQuest.SetScore(99, 4);
				DailyQuestController::Open();
			},
			"itemFinal/btnClaim", 0, 5},
	};
	auto purse = [] { return std::pair(CurrencyManager::GetCoin(1), CurrencyManager::GetGem()); };
	// Each way runs twice: first with a double tap, then with the game killed right after a single
	// tap.
	for (bool dies : {false, true})
		for (auto& way : ways) {
			SCOPED_TRACE(std::string(way.what) + (dies ? ", the game dies" : ""));
			// Chapters, achievements and daily tasks go back to nothing claimed, as the ways
			// before have left their marks. The purse is kept and compared by difference.
			DataManager::Get().common.LastClaimedChapterIndex = -1;
			for (auto store : {&dataChapter}) store->Replace({});
			dataAchievement.Replace({});
			dataDailyQuest.Replace({});
			player.Wait(.1);
			auto before = purse();
			way.prepare();
			player.Wait(1);
			auto& button = *player.Find(way.button).Get<Button>();
			button.Tap();
			if (dies) {
				player.Kill();
				player.Restart();
				player.WaitForMap();
				PopupManager::CloseAllPopups();
				// The kill may fall before or after the reward was saved, and both are allowed.
				// What counts is that reward and claim are saved together: either the purse has
				// grown, or the button is still there and pays on the next tap. Both paths end in
				// the same sum below.
				bool isTaken = purse() != before;
				if (!isTaken) { // then it still waits
					way.prepare();
					player.Wait(1);
					player.Find(way.button).Get<Button>()->Tap();
				}
			} else
				button.Tap();
			PopupManager::CloseAllPopups();
			player.Wait(3);
			EXPECT_EQ(purse(), std::pair(before.first + way.coins, before.second + way.gems));
			// The table is shared with the next rounds, where an ordinary claim must not offer
			// doubling.
			TableManager::Get().tableGlobal->enableDoubleAchievement = 0;
			PopupManager::CloseAllPopups();
		}
	AllAdsManager::Instance()->isHideAds = false;
}

// ---- what designers may get wrong

static std::set<std::string> DishesOf(int hotel) {
	// Reads the dishes from the hotel's built scene, so the tables are compared with what the
	// level really serves and not with another table.
	std::set<std::string> dishes;
	auto scene = Templates::Build(HotelFiles::PathOf(hotel, "scene"));
	for (auto& dish : scene->GetBelow<GamePlayConfig>()->listFoodInfor) dishes.insert(dish.nameCode);
	return dishes;
}
static void CheckRewards(const std::vector<GameRewardItem>& rewards, size_t least = 1) {
	EXPECT_GE(rewards.size(), least);
	for (auto& reward : rewards) EXPECT_GT(reward.number, 0);
}

TEST_F(QuestsTest, ItsTablesFitTogether) {
	std::map<int, std::set<std::string>> dishes;
	std::map<int, int> chapters, achievements; // by hotel
	for (auto& hotel : HotelDataManager::GetListMapData()) dishes[hotel.hotel_id] = DishesOf(hotel.hotel_id);

	std::set<int> ids{1}; // stands for none
	int number = 0;
	for (auto& chapter : Chapters().configs) {
		// Chapters must be numbered 1, 2, 3 without a gap, because the code finds them by
		// position.
		EXPECT_EQ(chapter.chapter_id, ++number);
		EXPECT_EQ(chapter.list_quest.size(), 5u) << number;
		CheckRewards(chapter.reward_chapter);
		for (auto& quest : chapter.list_quest) {
			SCOPED_TRACE("quest " + std::to_string(quest.quest_id));
			auto& count = quest.config_count;
			// insert reports false for a number that is already there, so duplicates across
			// chapters are found too.
			EXPECT_TRUE(ids.insert(quest.quest_id).second);
			EXPECT_EQ(quest.chapter_id, number);
			EXPECT_GT(count.goal, 0);
			EXPECT_EQ(quest.reward_quest.size(), 1u);
			EXPECT_TRUE(Localisation::HasTerm("Chapter/quest_id_" + std::to_string(quest.quest_id)));
			EXPECT_TRUE(Painter::Has(GoQuest::GetIconName(quest))) << GoQuest::GetIconName(quest);
			if (count.count_type.text == "gp_upgrade_item") {
				UpgradeSteps steps(count.hotel, count.item_id);
				// Strictly less, because the first level isn't bought: an item whose highest level
				// is 3 allows 2 upgrades.
				EXPECT_LT(count.goal, steps.max->level);
			}
			// contains comes before operator[], which would otherwise add an empty hotel to the
			// map and have it checked in the loop over hotels below.
			bool isDish = dishes.contains(count.hotel) && dishes[count.hotel].contains(count.food_name_0);
			// Holds in both directions: a quest for dishes must name one that its hotel serves,
			// and any other quest must not name one.
			EXPECT_EQ(count.count_type.text == "gp_serve_food_in_hotel", isDish);
			bool needsCards = count.count_type.text == "backpack_convert_boost_any";
			EXPECT_FALSE(needsCards && count.add_when_open == 1); // none may be left
			// A chapter belongs to the hotel of its last quest. Comparing addresses finds that
			// quest, which works because both are references into the same table.
			if (&quest == &chapter.list_quest.back()) ++chapters[count.hotel];
		}
	}

	for (auto& row : tableAchievement->configs) {
		SCOPED_TRACE("achievement " + std::to_string(row.id));
		EXPECT_EQ(row.goals.size(), row.rewards.size());
		CheckRewards(row.rewards);
		for (auto& reward : row.rewards) EXPECT_EQ(reward.type, RewardType::Gem); // the row shows only the number
		EXPECT_TRUE(std::ranges::is_sorted(row.goals));
		for (std::string text : {"title", "content"}) EXPECT_TRUE(Localisation::HasTerm(AchievementManager::TermOf(row, text)));
		EXPECT_TRUE(Painter::Has(AchievementManager::GetIconName(row))) << AchievementManager::GetIconName(row);
		if (row.type != AchievementType::Normal) ++achievements[row.hotelId];
		for (auto& dish : row.triggerFood) EXPECT_TRUE(dishes[row.hotelId].contains(dish)) << dish;
		bool countsLevels = row.type == AchievementType::CountWinLevel;
		// Achievements that don't count levels compare 0 and pass. std::max sends those without a
		// hotel to hotel 1, so the lookup still finds a row.
		EXPECT_LE(countsLevels ? row.goals.back() : 0, HotelDataManager::GetMapDataById(std::max(row.hotelId, 1))->total_level);
		if (row.type != AchievementType::CountUpgrade) continue;
		auto items = UpgradeUtils::GetItems(row.hotelId);
		EXPECT_EQ(row.maxItemUpgrade, static_cast<int>(items.size()));
		// The second-last goal must be within reach of each item. This needs at least two goals in
		// the row, or the index would wrap around.
		for (auto& item : items) EXPECT_GE(item.max->level, row.goals[row.goals.size() - 2]);
	}
	for (auto& [hotel, names] : dishes) {
		EXPECT_EQ(chapters[hotel], 3) << "hotel " << hotel;
		EXPECT_EQ(achievements[hotel], 3) << "hotel " << hotel;
	}

	auto& today = *tableDailyQuest;
	int id = 0;
	for (auto& quest : today.taskDatas) EXPECT_EQ(quest.id, ++id);
	EXPECT_EQ(id, 8);
	EXPECT_EQ(today.complete.id, DailyQuestManager::IdFinal);
	EXPECT_LE(today.complete.goal, 4); // videos, gems and improvements can be left out
}

// ---- on the screen

TEST_F(QuestsTest, AChapterIsClaimedQuestByQuest) {
	ChapterController::Open();
	player.Wait(1);
	EXPECT_FALSE(player.Sees("btnBack"));
	player.Tap("btnNext");
	player.Tap("btnGoDis");
	EXPECT_EQ(player.Read("UIHintText(Clone)/txtMsg"), "This chapter comes later. What you do counts already!");
	player.Tap("btnBack");
	CheatManager::Run("btnChapterSetFull");
	for (int quest = 0; quest < 5; ++quest) {
		// Checked before each of the five claims, so the chest must stay hidden while even one
		// quest is left.
		EXPECT_FALSE(player.Sees("chestSteps/btnChest"));
		PopupManager::Find<ChapterController>()->OnClickFirstCompletedQuest();
		player.Wait(.2);
	}
	player.Wait(2);
	player.Tap("btnChest");
	player.TakePresent();
	player.Wait(1);
	EXPECT_EQ(player.Read("chapterTitle"), "Chapter 2");
	EXPECT_EQ(ChapterManager::GetCurrentChapterConfigIndex(), 1);
}

// A downloaded table may have quests that this game can't count yet, and no others.
TEST_F(QuestsTest, AChapterWithoutQuestsIsNoDeadEnd) {
	tableChapter->configs[1].list_quest.clear();
	DataManager::Get().common.LastClaimedChapterIndex = 0;
	auto* popup = ChapterController::Open();
	player.Wait(1);
	// Called on the popup directly. Leafing back and forth makes it rebuild the empty chapter,
	// which must still offer its chest.
	popup->btnBack->Tap();
	popup->btnNext->Tap();
	player.Wait(1);
	player.Tap("btnChest");
	player.TakePresent();
	player.Wait(1);
	EXPECT_EQ(player.Read("chapterTitle"), "Chapter 3");
}

TEST_F(QuestsTest, TheFirstFinishedQuestIsExplained) {
	DataManager::Get().tutorial.SetInt("chapter_unlock", 0);
	Win(1, 16);
	MapController::Instance()->AskAgain(AutoPopup::ChapterTutorial);
	// The hand points first at the map's chapter button, then at the claim button inside.
	// Following it twice has to end the tutorial with quest 11 claimed.
	for (const char* place : {"btnChapter", "btnClaim"}) {
		player.WaitFor("UIFocus(Clone)/holes");
		player.Wait(2);
		EXPECT_TRUE(player.Sees(place));
		EXPECT_TRUE(player.FollowHand());
		player.Wait(1);
	}
	EXPECT_FALSE(TutorialMapManager::IsRunning());
	EXPECT_EQ(dataChapter.GetQuestDataById(11).icl, 1);
}

// Where "Go" leads is in front of its list, and over a level there is none. Up to the sixth level there are no helpers to choose.
TEST_F(QuestsTest, GoLeadsToTheFrontFromEveryList) {
	const std::pair<std::string, std::function<UIPopup*()>> lists[]{{"UIAchievement", AchievementController::Open},
		{"UIChapter", ChapterController::Open}, {"UIDailyQuest", DailyQuestController::Open}};
	int levels = 0;
	for (int next : {6, 20})
		for (auto& [name, open] : lists)
			for (size_t row = 0;; ++row) {
				// Set anew each round, so every row is tried with the same level next.
				DataManager::Get().GetDataHotel(1)->SetLevel(next - 1);
				std::vector<Button*> buttons;
				open()->object->EachBelow<QuestRow>([&](auto& quest) {
					if (quest.btnGo->object->Live()) buttons.push_back(quest.btnGo.Get());
				});
				EXPECT_FALSE(buttons.empty()) << name;
				if (row == buttons.size()) break;
				buttons[row]->Tap();
				player.Wait(3);
				if (GameUtils::InSceneGamePlay()) {
					++levels;
					EXPECT_FALSE(player.Sees(name + "(Clone)")) << next << ", row " << row;
					GamePlayManager::ReturnToMap();
					player.WaitForMap();
				} else {
					EXPECT_NE(player.FrontPopup(), name) << next << ", row " << row;
				}
				PopupManager::CloseAllPopups();
			}
	// Makes sure that the branch for levels has really been taken; otherwise its check could pass
	// by never running.
	EXPECT_GT(levels, 3);
}

// Tables that a server gives may say it themselves, as they always did.
TEST_F(QuestsTest, GoLeadsWhereTheQuestSays) {
	DataManager::Get().currency.SetUnLock(2, 1);
	// Without data the popup stays with the hotel that is open, 1. A "hotel_id" in the data leads
	// to that hotel, and without any action the hotel that the quest counts in decides.
	struct {
		GoActionChapter go;
		std::vector<GoActionChapterData> data;
		int hotel;
	} const cases[]{{GoActionChapter::play_popup, {}, 1}, {GoActionChapter::play_popup, {{"hotel_id", "2"}}, 2}, {{}, {}, 2}};
	for (auto& c : cases) {
		// Back to hotel 1 before each case, or the hotel reached by the last one would pass for a
		// result.
		MapController::Instance()->OnChooseHotel(1, 1);
		player.Wait(2);
		GoQuest::Go({.config_count = {.hotel = 2}, .go_action = c.go, .go_action_data = c.data});
		EXPECT_EQ(HotelDataManager::currentHotel, c.hotel) << ToName(c.go) << c.data.size();
		player.Wait(2);
		PopupManager::CloseAllPopups();
	}
}

TEST_F(QuestsTest, ADoubleTapOnARewardStaysInItsList) {
	dataAchievement.SetScore(1, 50);
	auto& button = *AchievementController::Open()->object->GetBelow<QuestRow>()->btnClaim->object;
	player.Wait(1);
	Screen::Get().LayoutNow();
	// Taken before the first tap and kept: the later taps go to the same spot, whatever lies there
	// by then.
	Vec2 place = Screen::MiddleOf(button) * 100;
	auto listAfterTap = [&](double wait) {
		player.TapAt(place);
		player.Wait(wait);
		return player.FrontPopup() == "UIAchievement";
	};
	// The first tap claims. The second follows 0.2 seconds later and must neither pay again nor
	// reach what has taken the button's place. After another second a tap counts again and leads
	// out of the list.
	EXPECT_TRUE(listAfterTap(.2));
	EXPECT_EQ(CurrencyManager::GetGem(), 2);
	EXPECT_TRUE(listAfterTap(1));
	EXPECT_FALSE(listAfterTap(1));
}

TEST_F(QuestsTest, TheMapSaysWhatHasMoved) {
	Win(1, 20, {.likes = 90}, 100);
	player.WaitFor("notice", 2);
	UIUtils::ShowMsgBox({.title = "btn_ok", .message = "btn_ok"});
	player.Wait(1);
	EXPECT_FALSE(player.Sees("notice")) << "it covers what has opened";
	// Closing the message lets the notices start, beginning with the coins. The second one follows
	// when the first has had its time, and it carries the mark of a finished quest.
	player.Hit(Key::Escape);
	player.WaitFor("notice", 2);
	EXPECT_EQ(player.Read("notice/txtContent"), "Earn coins in your levels");
	player.Wait(6.3);
	EXPECT_EQ(player.Read("notice/txtContent"), "Collect likes from your guests");
	EXPECT_TRUE(player.Sees("notice/imgDone"));
	player.Wait(2);
	EXPECT_FALSE(player.Sees("notice"));
}

TEST_F(QuestsTest, StepsAreAnnouncedOneAfterTheOther) {
	auto next = [&] {
		return player.Sees("UIAchievementUnlock(Clone)") ? player.Read("UIAchievementUnlock(Clone)/txtContent") : "";
	};
	// The first round lets both announcements pass by themselves. The second stops at the first
	// one and taps it, which has to discard the one still waiting.
	for (int time = 0; time < 2; ++time) {
		dataAchievement.Replace({});
		// 40 smiles and 6000 coins reach a step in two achievements at once, which gives a queue
		// of two.
		Win(1, 20, {.smiles = 40}, 6000);
		MapController::Instance()->AskAgain(AutoPopup::AchievementUnlocked);
		player.Wait(1);
		EXPECT_EQ(next(), "Sunny faces");
		if (time == 1) break;
		player.Wait(4);
		EXPECT_EQ(next(), "The till is ringing");
		player.Wait(9);
		EXPECT_EQ(next(), "");
	}
	player.Tap("btnAlert"); // who looks at them has seen them all
	player.Wait(5);
	EXPECT_EQ(player.FrontPopup(), "UIAchievement");
	PopupManager::CloseAllPopups();
	MapController::Instance()->AskAgain(AutoPopup::AchievementUnlocked);
	player.Wait(1);
	EXPECT_EQ(next(), "");
}
