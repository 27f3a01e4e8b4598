/*
 * Holds the shape of the chapter table: chapters with their quests, and for a quest what it
 * counts, what it gives and where its go button leads.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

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

// Numbers begin at 1, so the zero of an unset go_action means that the CountType decides.
// GoQuest::Go has no case for decorate_popup, fashion_popup and notice_popup, and does nothing for
// them.
ENUM(GoActionChapter, play_popup = 1, upgrade_popup = 2, shop_popup = 3, watch_ads_popup = 4, chat_popup = 5, event_popup = 6,
	backpack_popup = 7, achievement_popup = 8, dailyquest_popup = 9, decorate_popup = 10, fashion_popup = 11, minigame_popup = 12,
	notice_popup = 13, luckybox_popup = 14, minigame_shop_popup = 15, dailybonus_quest = 16)

// One quest of a chapter.
struct QuestItem {
	// Scores are stored and quests looked up by quest_id without the chapter, so an id must not
	// occur in two chapters.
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

// The chapter quests.
struct TableChapter {
	std::vector<ChapterData> configs;
	FIELDS(configs)

	const QuestItem* GetQuestConfigById(int questId) const;
};
inline OwnTable<TableChapter> tableChapter("table_chapter", &TableChapter::configs);
