#pragma once
#include "game/social/teamquest/TeamQuestRequests.h"
#include "game/social/teams/TableSocial.h"

namespace Social {
ENUM(LeagueRankingStatus, UP, KEEP, DOWN)

// What a regatta has brought the player.
struct LeagueEnd {
	MyTeamScore team;
	int place = 0;                              // of his boat; 0: it isn't in the list
	int memberScore = 0, memberRank = 0;        // his own; 0: he isn't there
	std::vector<GameRewardItem> league, member; // for the boat's place, and for his own in it
	bool IsKnown() const { return place && !team.result.empty(); }
	void Grant() const;
};

// The Team Quest: every Saturday six teams row out, and what a player does anyway pulls his boat along. Here are its rules. What counts is
// saved until the player claims it as metres for his team (APITeamQuestManager).
class TeamQuestManager {
public:
	static bool HasTimeEvent();     // a regatta is on, and it isn't over yet
	static bool CanShowEventIcon(); // and it is open to the player
	static bool CanAddScore();      // and he is in a team

	// ---- quests
	static void ReadTable();
	static const std::vector<QuestConfig>& GetQuestList(); // in the order in which they were shown last
	static const QuestConfig* FindQuest(int id);
	static void SortQuestsByCompletionPercent();
	static int GetScore(int questId);
	static int GetClaimable(const QuestConfig& quest); // in metres
	static bool HasPendingClaimQuest();
	static void AddQuestScore(CountType countType, int score);

	// ---- leagues and presents. What a table lacks is none.
	static const LeagueConfig* GetLeagueConfigByLeagueType(int league);
	static std::optional<LeagueRankingStatus> GetLeagueRankingStatus(int league, int teamRank);
	static int GetLeagueIdByRankingStatus(const MyTeamScore& team);                                // in which it is afterwards
	static const RewardByRank* FindLeagueRewards(int league, int rank, int* rewardType = nullptr); // and which band it is
	static std::vector<GameRewardItem> GetRewardsByMemberRank(int rank);
	static LeagueEnd GetLeagueEnd(int event);

	// ---- what opens by itself
	static bool ShowLeagueEnd();
};
}
