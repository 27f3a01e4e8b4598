/*
 * Describes the table of teams: emblem parts, quests, rewards and leagues, all gathered in
 * TableSocial. The rest of the code reads it through the shared tableSocial object, mostly by way
 * of SocialManager::TableConfigs. The initialisers give each plain field a defined value before
 * anything else is put there.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"
#include "game/data/UnlockData.h"

namespace Social {
// The numbers start at 1, so a FrameType{} holds 0, which is none of these.
ENUM(FrameType, CAN_CHANGE_COLOR = 1, NO_CHANGE_COLOR = 2, SKELETAL = 3)

// A frame for team emblems.
struct FrameConfig {
	// Becomes part of the sprite's name: 3 is drawn as "frame_3". It has to be unique, as KeepGood
	// drops later rows with the same number.
	int id = 0;
	FrameType type{};
	// A row whose hotel is 0 or less here is removed by KeepGood.
	UnlockData unlockLv;
	FIELDS(id, type, unlockLv)
};

ENUM(IconType, CAN_CHANGE_COLOR = 1, NO_CHANGE_COLOR = 2, SKELETAL = 3)

// An icon for team emblems.
struct IconConfig {
	// Works as in FrameConfig, with sprites such as "icon_3".
	int id = 0;
	IconType type{};
	UnlockData unlockLv;
	FIELDS(id, type, unlockLv)
};

// An argument of a team quest's go button.
struct GoActionData {
	// Both are text, so a number has to be converted by whoever uses it.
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

// Starts at 0, unlike the types above, so a league that isn't set is WOODEN.
ENUM(TeamLeagueType, WOODEN = 0, BRONZE = 1, SILVER = 2, GOLDEN = 3, RUBY = 4, PLATINUM = 5, DIAMOND = 6)

// One league.
struct LeagueConfig {
	TeamLeagueType league{};
	int maxTeams = 0, teamsUp = 0, teamsRetained = 0;
	std::vector<Social::RewardByRank> rewardsByRank;
	FIELDS(league, maxTeams, teamsUp, teamsRetained, rewardsByRank)
};
}

// Teams and their leagues.
struct TableSocial {
	// The name's limits are checked in IsGoodTeamName, and the upper ones also stop typing in the
	// form. Despite its name coinToCreateTeam is paid in gems.
	int teamNameMinLength = 3, teamNameMaxLength = 15, teamDescMinLength = 0, teamDescMaxLength = 60, coinToCreateTeam = 0;
	std::vector<Social::FrameConfig> frames;
	std::vector<Social::IconConfig> icons;
	std::vector<Social::QuestConfig> questItems;
	std::vector<Social::MemberReward> rewardMember;
	std::vector<Social::LeagueConfig> leagueConfigs;
	// The step is used as a divisor when a level is chosen, so it must not be 0; MakeTableSound
	// raises it to at least 1.
	int maxMember = 30, requiredLevelStep = 5;
	std::string EVENT_TYPE = "team_quest";
	FIELDS(teamNameMinLength, teamNameMaxLength, teamDescMinLength, teamDescMaxLength, coinToCreateTeam, frames, icons,
		questItems, rewardMember, leagueConfigs, maxMember, requiredLevelStep, EVENT_TYPE)
};
// Being inline, it is one object for all files that include this header, so what MakeTableSound
// changes is seen everywhere.
inline OwnTable<TableSocial> tableSocial("table_social");
