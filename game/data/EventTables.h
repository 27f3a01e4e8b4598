// The events, teams and the chat.
#pragma once
#include "game/base/BoostType.h"
#include "game/base/GameRewardItem.h"
#include "game/data/ModelDownload.h"
#include "game/data/UnlockData.h"

// A picture that players can choose for themselves.
struct UserAvatarData {
	int id = 0;
	std::string img;
	FIELDS(id, img)
};

// A ready-made message.
struct ChatExampleMsg {
	int id = 0;
	std::string msg;
	FIELDS(id, msg)
};

// One sticker.
struct ChatStickerData {
	int id = 0;
	float pos_x = 0, pos_y = 0;
	int type = 0;
	std::string resource, anim_name;
	float scale = 0;
	FIELDS(id, pos_x, pos_y, type, resource, anim_name, scale)
};

// A group of stickers.
struct ChatStickerCateData {
	int id = 0;
	std::string name, icon, anim_name;
	int type = 0;
	float scale = 1, pos_x = 0, pos_y = 0;
	std::vector<ChatStickerData> items;
	FIELDS(id, name, icon, anim_name, type, scale, pos_x, pos_y, items)
};

namespace EventWT {
// What a step of the world tour gives, free and to VIPs.
struct RewardStage {
	std::vector<GameRewardItem> reward_free, reward_buy;
	FIELDS(reward_free, reward_buy)
};
}

namespace EventEndless {
// What a range of ranks gets.
struct RewardData {
	int rank_from = 0, rank_to = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(rank_from, rank_to, rewards)
};

// What an own score gives.
struct RewardMeData {
	int goal = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(goal, rewards)
};
}

namespace EventTulip {
// One stage of the tulip ladder.
struct StageData {
	int level_from = 0, level_to = 0, stage = 0;
	std::vector<GameRewardItem> reward;
	FIELDS(level_from, level_to, stage, reward)
};
}

// How many candies a level gives.
struct CandyPerLevel {
	int levelFrom = 0, levelTo = 0, minCandy = 0, maxCandy = 0;
	FIELDS(levelFrom, levelTo, minCandy, maxCandy)
};

// What lies under a tile.
struct TileReward {
	int tileId = 0;
	std::vector<GameRewardItem> reward;
	FIELDS(tileId, reward)
};

// One board of the candy event.
struct StageData {
	int stageId = 0, numRow = 0, numTile = 0;
	std::vector<TileReward> tileReward;
	int pumpkinRequired = 0, candyRequired = 0;
	std::vector<GameRewardItem> pumpkinReward;
	FIELDS(stageId, numRow, numTile, tileReward, pumpkinRequired, candyRequired, pumpkinReward)
};

// Dishes that never bring candies.
struct FoodIgnoreCandy {
	int hotel_id = 1;
	std::vector<std::string> foods;
	FIELDS(hotel_id, foods)
};

// A pack of candies.
struct IapPack {
	int id = 0;
	std::string productId;
	float price = 0;
	int candyAdded = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(id, productId, price, candyAdded, rewards)
};

// The candy event.
struct HalloweenConfig {
	std::vector<CandyPerLevel> candyPerLvl;
	std::vector<StageData> stages;
	std::vector<FoodIgnoreCandy> foodIgnoreCandy;
	std::vector<IapPack> iapPacks;
	FIELDS(candyPerLvl, stages, foodIgnoreCandy, iapPacks)
};

namespace GoldenTicket {
// So many points for so many losses.
struct PointConfig {
	int loss = 0, point = 0;
	FIELDS(loss, point)
};

ENUM(GameMode, NORMAL = 0, HARD = 1)

// Points by losses before the win.
struct PointPerLoss {
	GameMode mode{};
	std::vector<GoldenTicket::PointConfig> points;
	FIELDS(mode, points)
};

// One level of the season pass.
struct LevelConfig {
	int level = 0, points = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(level, points, rewards)
};
}

namespace EventOcean::MissionTab {
// An argument of a mission's go button.
struct MissionGoActionData {
	std::string key, value;
	FIELDS(key, value)
};

ENUM(MissionCountType, USE_BOOST = 1, MATCH_KEY = 2, WATCH_ADS = 3, COLLECT_SMILE = 4, WIN_SPECIFIC_CONDITIONS = 5, SPEND_GEM = 6)

ENUM(MissionGoActionType, PLAY = 1, OPEN_SHOP = 2, WATCH_ADS = 3)

// One mission with its steps.
struct MissionItemConfig {
	int id = 0;
	float percentDone = 0;
	std::vector<int> goals;
	int regionId = 0, restId = 0;
	MissionCountType countType{};
	BoostType boostType{};
	std::vector<std::string> foodType;
	std::vector<std::vector<GameRewardItem>> rewards;
	MissionGoActionType goActionType{};
	std::vector<EventOcean::MissionTab::MissionGoActionData> goActionData;
	FIELDS(id, percentDone, goals, regionId, restId, countType, boostType, foodType, rewards, goActionType, goActionData)
};
}

namespace EventOcean::GameTab {
using TileReward = ::TileReward;

// One board of the ocean event.
struct GameTabStageConfig {
	int stageId = 0, numRow = 0, numTile = 0, pearlRequired = 0, seashellRequired = 0;
	std::vector<EventOcean::GameTab::TileReward> tileReward;
	std::vector<GameRewardItem> pearlReward;
	FIELDS(stageId, numRow, numTile, pearlRequired, seashellRequired, tileReward, pearlReward)
};
}

namespace EventOcean::ExchangeTab {
// What fish cards can be exchanged for.
struct ExchangeItemConfig {
	int id = 0, chance = 0, requiredFishCard = 0;
	float exchangeStatus = 0;
	std::vector<GameRewardItem> exchangedItem;
	FIELDS(id, chance, requiredFishCard, exchangeStatus, exchangedItem)
};
}

namespace EventOcean::ShopTab {
// A pack of the event's shop.
struct IapItemConfig {
	int id = 0;
	std::string productId;
	float price = 0;
	int sale = 0, chance = 0, purchaseStatus = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(id, productId, price, sale, chance, purchaseStatus, rewards)
};
}

namespace Social {
ENUM(FrameType, CAN_CHANGE_COLOR = 1, NO_CHANGE_COLOR = 2, SKELETAL = 3)

// A frame for team emblems.
struct FrameConfig {
	int id = 0;
	FrameType type{};
	UnlockData unlockLv;
	FIELDS(id, type, unlockLv)
};

ENUM(IconType, CAN_CHANGE_COLOR = 1, NO_CHANGE_COLOR = 2, SKELETAL = 3)

// An icon for team emblems.
struct IconConfig {
	int id = 0;
	IconType type{};
	UnlockData unlockLv;
	FIELDS(id, type, unlockLv)
};

// An argument of a team quest's go button.
struct GoActionData {
	std::string key, value;
	FIELDS(key, value)
};

ENUM(CountType, EARN_SMILE = 1, USE_BOOST = 2, WIN_LEVEL = 3, SEND_HEART_CHAT = 4, WATCH_ADS = 5, SPEND_GEM = 6)

ENUM(GoActionType, OPEN_LEVEL_GOAL = 1, OPEN_TEAM = 2, OPEN_WATCH_ADS = 3, OPEN_SHOP = 4)

// One team quest.
struct QuestConfig {
	int id = 0, goal = 0, scoreEarned = 0;
	float percentDone = 0;
	CountType countType{};
	GoActionType goActionType{};
	std::vector<Social::GoActionData> goActionData;
	FIELDS(id, goal, scoreEarned, percentDone, countType, goActionType, goActionData)
};

// What a member's rank gives.
struct MemberReward {
	int rank = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(rank, rewards)
};

// What a range of ranks gets.
struct RewardByRank {
	int rankFrom = 0, rankTo = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(rankFrom, rankTo, rewards)
};

ENUM(TeamLeagueType, WOODEN = 0, BRONZE = 1, SILVER = 2, GOLDEN = 3, RUBY = 4, PLATINUM = 5, DIAMOND = 6)

// One league.
struct LeagueConfig {
	TeamLeagueType league{};
	int maxTeams = 0, teamsUp = 0, teamsRetained = 0;
	std::vector<Social::RewardByRank> rewardsByRank;
	FIELDS(league, maxTeams, teamsUp, teamsRetained, rewardsByRank)
};
}

namespace EventChefRace {
ENUM(GoalMode, WIN_LEVEL = 0, COLLECT_COIN = 1, COLLECT_COIN_COMBO = 2, COLLECT_COIN_TIP = 3, SERVE_GUEST = 4, SERVE_DISH = 5)

// A goal of the race.
struct GoalConfig {
	int goal = 0;
	GoalMode goalMode{};
	FIELDS(goal, goalMode)
};

// How an opponent scores over time.
struct BotConfig {
	int bot_id = 0, goal_mode = 0;
	std::vector<int> score;
	int time_max = 0, score_max = 0;
	FIELDS(bot_id, goal_mode, score, time_max, score_max)
};
}

namespace EventFindingTreasure {
// How many players drop out at a level.
struct LevelConfig {
	int level = 0, minPlayers = 0, maxPlayers = 0;
	FIELDS(level, minPlayers, maxPlayers)
};
}

// The team chat.
struct TableChat {
	int time_block_chat = 5;
	std::vector<ChatExampleMsg> example_msg;
	std::vector<ChatStickerCateData> sticker_data;
	std::vector<GameRewardItem> reward_accept_heart;
	FIELDS(time_block_chat, example_msg, sticker_data, reward_accept_heart)
};

// The world tour.
struct TableWorldTour {
	int maxLevel = 6, maxHotelId = 8;
	std::string productId;
	float price = 0;
	int sale = 0;
	std::map<int, EventWT::RewardStage> reward_data;
	std::map<std::string, std::vector<int>> dicLevelData;
	std::string EVENT_TYPE = "wt";
	FIELDS(maxLevel, maxHotelId, productId, price, sale, reward_data, dicLevelData, EVENT_TYPE)
};

ENUM(EndlessType, MaxId = 1, RandomOpen = 2, RandomFix = 3, RandomClick = 4)

// The endless leaderboard.
struct TableEndless {
	EndlessType endlessType = EndlessType::RandomFix;
	std::vector<EventEndless::RewardData> reward_best, reward_total;
	std::map<std::string, std::vector<EventEndless::RewardMeData>> reward_me;
	FIELDS(endlessType, reward_best, reward_total, reward_me)
};

// The tulip ladder.
struct TableEventTulip {
	int costGemNSC = 90;
	std::string event_type = "noel2024";
	ModelDownload bundle_game_play;
	std::map<int, EventTulip::StageData> stage_data;
	FIELDS(costGemNSC, event_type, bundle_game_play, stage_data)
};

// The candy event.
struct TableHalloween {
	HalloweenConfig halloweenConfig;
	std::string event_type = "halloween2023";
	FIELDS(halloweenConfig, event_type)
};

// The season pass.
struct TableGoldenTicket {
	float price = 0;
	std::string product_id;
	std::vector<GoldenTicket::PointPerLoss> loss_points;
	std::vector<GoldenTicket::LevelConfig> level_rewards;
	std::string EVENT_TYPE = "golden_pass";
	int maxPoints = 0;
	UnlockData featureUnlock, dropdownUnlock;
	int maxLevel = 30;
	FIELDS(price, product_id, loss_points, level_rewards, EVENT_TYPE, maxPoints, featureUnlock, dropdownUnlock, maxLevel)
};

// The ocean event.
struct TableOcean {
	std::vector<EventOcean::MissionTab::MissionItemConfig> mission;
	std::vector<EventOcean::GameTab::GameTabStageConfig> gameStage;
	std::vector<EventOcean::ExchangeTab::ExchangeItemConfig> exchange;
	std::vector<EventOcean::ShopTab::IapItemConfig> shop;
	int convertSeashellRatio = 10, convertFishCardRatio = 10;
	std::string EVENT_TYPE = "ocean";
	FIELDS(mission, gameStage, exchange, shop, convertSeashellRatio, convertFishCardRatio, EVENT_TYPE)
};

// Teams and their leagues.
struct TableSocial {
	int teamNameMinLength = 3, teamNameMaxLength = 15, teamDescMinLength = 0, teamDescMaxLength = 60, coinToCreateTeam = 0;
	std::vector<Social::FrameConfig> frames;
	std::vector<Social::IconConfig> icons;
	std::vector<Social::QuestConfig> questItems;
	std::vector<Social::MemberReward> rewardMember;
	std::vector<Social::LeagueConfig> leagueConfigs;
	int maxMember = 30, requiredLevelStep = 5;
	std::string EVENT_TYPE = "team_quest";
	FIELDS(teamNameMinLength, teamNameMaxLength, teamDescMinLength, teamDescMaxLength, coinToCreateTeam, frames, icons,
		questItems, rewardMember, leagueConfigs, maxMember, requiredLevelStep, EVENT_TYPE)
};

// The race.
struct TableChefRace {
	std::vector<std::vector<GameRewardItem>> rewards;
	std::vector<EventChefRace::GoalConfig> goalConfig;
	std::vector<EventChefRace::BotConfig> botConfig;
	std::string EVENT_TYPE = "chef_race";
	int DEFAULT_RANDOM_BOTS = 4;
	FIELDS(rewards, goalConfig, botConfig, EVENT_TYPE, DEFAULT_RANDOM_BOTS)
};

// The treasure hunt. Times in seconds.
struct TableFindingTreasure {
	int totalPlayers = 0, totalLevels = 0, totalRewards = 0, timeShowEvent = 0, timeRound = 0, timeWaitRound = 0;
	std::vector<EventFindingTreasure::LevelConfig> levelConfigs;
	FIELDS(totalPlayers, totalLevels, totalRewards, timeShowEvent, timeRound, timeWaitRound, levelConfigs)
};

// Pictures for players.
struct TableUserAvatar {
	std::vector<UserAvatarData> data;
	FIELDS(data)
};
