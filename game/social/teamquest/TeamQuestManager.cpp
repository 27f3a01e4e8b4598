/*
 * Holds the rules of the team regatta: when it is open, how quests gather score, and what a place
 * in a league or crew is worth. ReadTable fills the shared list quests on which the quest
 * functions work, while scores are kept apart in dataTeamQuest under the quest's id. For a regatta
 * that is over, GetLeagueEnd combines the known standings with the reward tables, ShowLeagueEnd
 * opens the result if it is known, and LeagueEnd::Grant pays it out.
 */
#include "game/social/teamquest/TeamQuestManager.h"
#include "engine/Log.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/TeamEvents.h"
#include "game/events/EventIntro.h"
#include "game/map/MapButtons.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/GameUtils.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teamquest/DataTeamQuest.h"
#include "game/social/teamquest/UITeamQuest.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"

namespace Social {
using Manager = TeamQuestManager;

static DataTeamQuest& Save() { return dataTeamQuest; }

bool Manager::HasTimeEvent() { return APITeamQuestManager::Regatta().IsOn() && APITeamQuestManager::Regatta().TimeLeft() > 0; }
bool Manager::CanShowEventIcon() { return HasTimeEvent() && SocialManager::IsUnlock() && SocialManager::IsEnoughTotalLevels(); }
// The three tests build on each other: time left, then what the player has unlocked, then
// membership in a team. AddQuestScore asks for the whole chain.
bool Manager::CanAddScore() { return CanShowEventIcon() && SocialManager::IsJoinTeam(); }

// ---- quests

static std::vector<QuestConfig> quests;

void Manager::ReadTable() {
	quests.clear();
	for (QuestConfig quest : SocialManager::TableConfigs().questItems) {
		// AddQuestScore looks up by count type and FindQuest by id, so both must be unique. The
		// first entry in the table wins; later ones are logged and skipped.
		auto isSame = [&](auto& other) { return other.countType == quest.countType || other.id == quest.id; };
		if (std::ranges::any_of(quests, isSame)) {
			Log::Error("table_social: there are two team quests like " + std::to_string(quest.id));
			continue;
		}
		// The goal is a divisor in GetClaimable and in the sort, so it must not be 0.
		quest.goal = std::max(quest.goal, 1);
		quests.push_back(quest);
	}
}
const std::vector<QuestConfig>& Manager::GetQuestList() { return quests; }
// The pointer leads into quests: ReadTable makes it invalid, and a new sort may put another quest
// in its place.
const QuestConfig* Manager::FindQuest(int id) {
	auto quest = std::ranges::find(quests, id, &QuestConfig::id);
	return quest == quests.end() ? nullptr : &*quest;
}
int Manager::GetScore(int questId) { return Save().GetModelById(questId).sc; }
// Dividing first drops the round that isn't complete: a score of 23 with goal 10 and 5 metres a
// round gives 2 * 5 = 10, not 11.
int Manager::GetClaimable(const QuestConfig& quest) { return GetScore(quest.id) / quest.goal * quest.scoreEarned; }

void Manager::SortQuestsByCompletionPercent() {
	// This isn't capped at 1, so a quest done 2.3 times comes before one done once.
	for (auto& quest : quests) quest.percentDone = static_cast<float>(GetScore(quest.id)) / static_cast<float>(quest.goal);
	std::ranges::stable_sort(quests, std::greater(), &QuestConfig::percentDone);
}
bool Manager::HasPendingClaimQuest() {
	return std::ranges::any_of(quests, [](auto& quest) { return GetClaimable(quest) > 0; });
}
void Manager::AddQuestScore(CountType countType, int score) {
	auto quest = std::ranges::find(quests, countType, &QuestConfig::countType);
	if (quest == quests.end() || score < 1 || !CanAddScore()) return;
	Save().AddScore(quest->id, Sum(GetScore(quest->id), score), true);
	// Fired after saving, because listeners refresh from the saved score.
	EventManager::Fire(OnAddMemberScoreEvent{});
}

// ---- leagues

const LeagueConfig* Manager::GetLeagueConfigByLeagueType(int league) {
	for (auto& config : SocialManager::TableConfigs().leagueConfigs)
		if (static_cast<int>(config.league) == league) return &config;
	return nullptr;
}
std::optional<LeagueRankingStatus> Manager::GetLeagueRankingStatus(int league, int rank) {
	using enum LeagueRankingStatus;
	auto* config = GetLeagueConfigByLeagueType(league);
	if (!config || rank < 1 || rank > config->maxTeams) return std::nullopt;
	// With teamsUp 3, teamsRetained 4 and maxTeams 10, ranks 1 to 3 go up, 4 to 7 stay and 8 to 10
	// go down. DIAMOND has no way up, so there teamsRetained counts from rank 1; in WOODEN nobody
	// goes down.
	if (config->league == TeamLeagueType::DIAMOND) return rank <= config->teamsRetained ? KEEP : DOWN;
	if (rank <= config->teamsUp) return UP;
	return config->league == TeamLeagueType::WOODEN || rank <= config->teamsUp + config->teamsRetained ? KEEP : DOWN;
}
int Manager::GetLeagueIdByRankingStatus(const MyTeamScore& team) {
	int step = team.result == ToName(LeagueRankingStatus::UP) ? 1 : team.result == ToName(LeagueRankingStatus::DOWN) ? -1 : 0;
	// A step past either end of the ladder stays at that end, and an empty result moves nothing.
	return std::clamp(team.league + step, 0, static_cast<int>(TeamLeagueType::DIAMOND));
}
const RewardByRank* Manager::FindLeagueRewards(int league, int rank, int* rewardType) {
	auto* config = GetLeagueConfigByLeagueType(league);
	if (!config) return nullptr;
	for (size_t i = 0; i < config->rewardsByRank.size(); ++i) {
		auto& band = config->rewardsByRank[i];
		if (rank < band.rankFrom || rank > band.rankTo) continue;
		// Written only when a band fits; otherwise the caller's value stays as it was.
		if (rewardType) *rewardType = static_cast<int>(i);
		return &band;
	}
	return nullptr;
}
std::vector<GameRewardItem> Manager::GetRewardsByMemberRank(int rank) {
	for (auto& row : SocialManager::TableConfigs().rewardMember)
		if (row.rank == rank) return row.rewards;
	return {};
}

LeagueEnd Manager::GetLeagueEnd(int event) {
	LeagueEnd end;
	auto* league = APITeamQuestManager::GetDictLeagueData(event);
	if (!league || !league->team_score) return end;
	end.team = *league->team_score;
	auto boat = std::ranges::find(league->leaderboard, end.team.team_id, &TeamLeagueScore::team_id);
	if (boat != league->leaderboard.end()) end.place = boat->rank;
	auto crew = APITeamQuestManager::GetDictMemberScores(event);
	auto me = std::ranges::find(crew, DataLoginUtils::SyncUserId.Get(), &MemberScoreData::user_id);
	// Returning here leaves both reward lists unfilled, so Grant has nothing to give.
	if (me == crew.end() || me->score < 1) return end; // who hasn't rowed sees only how it went
	end.memberScore = me->score;
	// The position is the rank, as in MyTeamLeaderboard, so the scores have to come sorted.
	end.memberRank = static_cast<int>(me - crew.begin()) + 1;
	if (auto* band = FindLeagueRewards(end.team.league, end.place)) end.league = band->rewards;
	end.member = GetRewardsByMemberRank(end.memberRank);
	return end;
}
void LeagueEnd::Grant() const {
	std::string event = std::to_string(team.event_id);
	auto grant = [](const std::vector<GameRewardItem>& rewards, const char* name, AnalyticsData report) {
		if (rewards.empty()) return;
		GameAnalytics::TrackEvent(name, report);
		report["change_type"] = name;
		GameUtils::SaveListGameRewardItem(rewards, false, report);
	};
	// team_league reports the league the team moves to, not the one it rowed in. Nothing in Grant
	// remembers that it ran, so the caller has to see to it that a regatta is paid once.
	grant(league, "ClaimRewardLeagueTeamQuestEnd",
		{{"team_quest_event_id", event}, {"team_score", std::to_string(team.score)},
			{"team_league", std::to_string(TeamQuestManager::GetLeagueIdByRankingStatus(team))},
			{"detail", "claim league reward team quest end"}});
	grant(member, "ClaimRewardMeTeamQuestEnd",
		{{"team_quest_event_id", event}, {"my_score", std::to_string(memberScore)}, {"my_rank", std::to_string(memberRank)},
			{"detail", "claim member reward team quest end"}});
}

// ---- what opens by itself

bool Manager::ShowLeagueEnd() {
	int event = APITeamQuestManager::HasRewardEventId();
	bool isOpen = SocialManager::IsUnlock() && SocialManager::IsEnoughTotalLevels() && SocialManager::IsJoinTeam();
	// false means that nothing opened; OnGetMyTeam has the map ask again while a reward event is
	// waiting.
	if (!isOpen || !GetLeagueEnd(event).IsKnown()) return false;
	return EventIntro::OpenResult([event] { return UITeamQuest::OpenResult(event); });
}
}
