// Recurring goals and small rewards.
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/UnlockData.h"

// One day of the daily bonus.
struct DailyBonusData {
	int id = 0;
	std::vector<GameRewardItem> reward;
	std::string icon;
	FIELDS(id, reward, icon)
};

// One day of the daily gift.
struct DailyGiftData {
	int id = 0;
	std::string img;
	std::vector<GameRewardItem> rewards;
	FIELDS(id, img, rewards)
};

// An argument of a go button.
struct GoButtonActionData {
	std::string key, value;
	FIELDS(key, value)
};

ENUM(AchievementType, Normal = 0, CountFood = 1, CountUpgrade = 2, CountWinLevel = 3)

ENUM(GoButtonAction, PLAY_POPUP = 0, UPGRADE_POPUP = 1, WATCH_ADS_POPUP = 2, SHOP_POPUP = 3, MINIGAME_POPUP = 4,
	MINIGAME_SHOP_POPUP = 5)

// One achievement with its steps.
struct AchievementData {
	int id = 0, hotelId = -1;
	float percentDone = 0;
	std::string prefix_multi;
	std::vector<int> goals;
	std::vector<GameRewardItem> rewards;
	AchievementType type{};
	int maxItemUpgrade = 7;
	std::vector<std::string> triggerFood;
	GoButtonAction go_action_type{};
	std::vector<GoButtonActionData> go_action_data;
	FIELDS(
		id, hotelId, percentDone, prefix_multi, goals, rewards, type, maxItemUpgrade, triggerFood, go_action_type, go_action_data)
};

ENUM(SpinType, Normal = 0, Special = 1, Jackpot = 2)

// One field of the spin wheel.
struct ModelSpinWheel {
	std::string iconName;
	SpinType spinType{};
	int percentTo = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(iconName, spinType, percentTo, rewards)
};

// One gift of the star box.
struct StarGiftData {
	int stage = 0, gift_id = 0, require_star = 0;
	std::vector<GameRewardItem> reward;
	FIELDS(stage, gift_id, require_star, reward)
};

// What so many stars give.
struct StarRewardModel {
	int num_star = 0;
	GameRewardItem reward;
	FIELDS(num_star, reward)
};

// One daily quest.
struct DailyQuestModel {
	int id = 0;
	std::vector<GameRewardItem> rewards;
	int goal = 0;
	float percentDone = 0;
	FIELDS(id, rewards, goal, percentDone)
};

// What a chapter quest counts.
struct ConfigCount {
	JsonText count_type{"gp_count_level_wins"}; // the name of a CountType, or its number
	int add_when_open = 0, hotel = 0, level = 0, item_id = 0, goal = 0;
	std::string boost_type;
	int event_type = 0, event_rank = 0, day_claim = 0, game_id = 0, fashion_id = 0;
	std::string food_name_0, food_name_1, food_name_2;
	FIELDS(count_type, add_when_open, hotel, level, item_id, goal, boost_type, event_type, event_rank, day_claim, game_id,
		fashion_id, food_name_0, food_name_1, food_name_2)
};

// An argument of a quest's go button.
struct GoActionChapterData {
	std::string key, value;
	FIELDS(key, value)
};

ENUM(GoActionChapter, play_popup = 1, upgrade_popup = 2, shop_popup = 3, watch_ads_popup = 4, chat_popup = 5, event_popup = 6,
	backpack_popup = 7, achievement_popup = 8, dailyquest_popup = 9, decorate_popup = 10, fashion_popup = 11, minigame_popup = 12,
	notice_popup = 13, luckybox_popup = 14, minigame_shop_popup = 15, dailybonus_quest = 16)

// One quest of a chapter.
struct QuestItem {
	int quest_id = 0, chapter_id = 0;
	ConfigCount config_count;
	std::vector<GameRewardItem> reward_quest;
	GoActionChapter go_action{};
	std::vector<GoActionChapterData> go_action_data;
	FIELDS(quest_id, chapter_id, config_count, reward_quest, go_action, go_action_data)
};

// A chapter of quests.
struct ChapterData {
	int chapter_id = 0;
	std::vector<QuestItem> list_quest;
	std::vector<GameRewardItem> reward_chapter;
	FIELDS(chapter_id, list_quest, reward_chapter)
};

ENUM(HappinessTaskType, timer = 0, read_text = 1, fill_text = 2)

// A task of the happiness popup.
struct HappinessTaskData {
	int task_id = 0;
	HappinessTaskType task_type{};
	int time = 0;
	FIELDS(task_id, task_type, time)
};

// The happiness popup.
struct HappinessConfig {
	std::vector<HappinessTaskData> tasks;
	int limit = 5, duration = 0;
	FIELDS(tasks, limit, duration)
};

ENUM(TaskType, WAIT = 0, FILL_TEXT = 1, READ_ALOUD = 2, WAIT_LONG = 3)

// A daily happiness task.
struct TaskConfig {
	int id = 0;
	TaskType type{};
	int time = 0;
	std::vector<GameRewardItem> reward;
	FIELDS(id, type, time, reward)
};

// A stage of the day streak.
struct StageConfig {
	int stage = 0, day = 0, numDay = 0;
	std::vector<int> taskList;
	std::vector<GameRewardItem> rewards;
	FIELDS(stage, day, numDay, taskList, rewards)
};

// The seven-day bonus.
struct TableDailyBonus {
	int unlockAt = 0;
	std::vector<DailyBonusData> configs;
	FIELDS(unlockAt, configs)
};

// The daily gift.
struct TableDailyGift {
	int unlockAt = 0;
	std::vector<DailyGiftData> configs;
	FIELDS(unlockAt, configs)
};

// The achievements.
struct TableAchievement {
	std::vector<AchievementData> configs;
	FIELDS(configs)
};

// The spin wheel.
struct TableSpinWheel {
	std::vector<int> price;
	int priceUp = 100;
	UnlockData unlockData;
	std::vector<ModelSpinWheel> spinData;
	FIELDS(price, priceUp, unlockData, spinData)
};

// The star box, by hotel.
struct TableStarGift {
	std::map<std::string, std::vector<StarGiftData>> data;
	FIELDS(data)
};

// Rewards for stars.
struct TableStarReward {
	std::vector<StarRewardModel> listStarReward;
	FIELDS(listStarReward)
};

// The daily quests.
struct TableDailyQuest {
	UnlockData unlock;
	DailyQuestModel complete;
	std::vector<DailyQuestModel> taskDatas;
	FIELDS(unlock, complete, taskDatas)
};

// The chapter quests.
struct TableChapter {
	std::vector<ChapterData> configs;
	FIELDS(configs)

	const QuestItem* GetQuestConfigById(int questId) const;
};

// The happiness popup.
struct TableHappiness {
	HappinessConfig configs;
	FIELDS(configs)
};

// The daily happiness tasks.
struct TableDailyHappiness {
	std::vector<TaskConfig> taskConfigs;
	std::vector<StageConfig> stageConfigs;
	std::vector<int> listQuoteIdMulti{100, 101, 102, 103, 104, 105, 106};
	int maxTaskPerDay = 4;
	FIELDS(taskConfigs, stageConfigs, listQuoteIdMulti, maxTaskPerDay)
};
