/*
 * Runs the race from a goal table and the saved racers. GetPlayerInfoOnStartRound draws a goal and
 * a curve for each opponent and saves the five. After a level, or when news of the event comes,
 * opponents are moved to where their curves put them by now, and RefreshRankings then hands out
 * places and the player's dish. Racers are read as copies through GetRacers, which mends the save
 * first, so lasting changes have to go through Save(). EndRound wipes the round, after which a new
 * one can begin.
 */
#include "game/contests/race/ChefRaceManager.h"
#include <numeric>
#include <set>
#include "engine/Log.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Dice.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/DataChefRace.h"
#include "game/contests/race/TableChefRace.h"
#include "game/data/TableGlobal.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"
#include "game/data/WaitClock.h"
#include "game/eventbus/CompetitionEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/GameUtils.h"
#include "game/player/OnTheWay.h"
#include "game/players/UserResourceManager.h"

namespace EventChefRace {
static const TableChefRace& Table() { return *tableChefRace; }
static DataChefRace& Save() { return dataChefRace; }

// Held in memory only, so it is gone after a restart, unlike the score itself.
static int cachedScore = 0;
static bool hasShowPopupIntro = false; // since the last round, or the login

// ---- the table

constexpr GoalMode ActiveGoalModes[]{GoalMode::WIN_LEVEL, GoalMode::COLLECT_COIN, GoalMode::SERVE_GUEST};
constexpr int Steps = 20; // of a curve

// 0 stands for a goal that the table lacks, and callers take it to mean that no race is possible.
static int GoalOf(int mode) {
	auto* row = FindRow(Table().goalConfig, [&](auto& goal) { return static_cast<int>(goal.goalMode) == mode; });
	return row ? row->goal : 0;
}
// The least that a running round needs: a positive time_max keeps the length of a step above zero,
// and a curve with entries has a last one to stop at.
static bool CanRun(const BotConfig& bot) { return bot.time_max > 0 && !bot.score.empty(); }
static const BotConfig* GetBotConfigById(int id) {
	return FindRow(Table().botConfig, [&](auto& bot) { return bot.bot_id == id && CanRun(bot); });
}

// Stricter than CanRun, as it decides on new rounds: a unique id, and 21 scores for 20 steps that
// begin at 0 and never fall. The searches by lower_bound rely on that order.
static bool IsFair(const BotConfig& bot) {
	auto isSame = [&](auto& other) { return other.bot_id == bot.bot_id; };
	return bot.bot_id > 0 && std::ranges::count_if(Table().botConfig, isSame) == 1 && bot.time_max > 0 &&
		bot.score.size() == Steps + 1 && bot.score[0] == 0 && std::ranges::is_sorted(bot.score);
}
// Step times time_max / 20 is the minute at which the goal is reached, compared here without
// division. With a time_max of 2000, a goal reached at step 14 passes (28000 against 28800) and
// one at step 15 doesn't (30000). A curve that never gets there yields step 21 and fails.
static bool IsThereWithinADay(const BotConfig& bot, int goal) {
	auto step = std::ranges::lower_bound(bot.score, goal) - bot.score.begin();
	return step <= Steps && step * bot.time_max <= Steps * 24 * 60;
}
// A single unfair curve rules out the whole goal. Otherwise it takes four curves, two of which
// reach the goal within a day, and a reward for each of the three places.
static bool CanBeDrawn(GoalMode mode) {
	int goal = GoalOf(static_cast<int>(mode)), bots = 0, quick = 0;
	for (auto& bot : Table().botConfig) {
		if (bot.goal_mode != static_cast<int>(mode)) continue;
		if (!IsFair(bot)) return false;
		++bots;
		quick += IsThereWithinADay(bot, goal);
	}
	return goal > 0 && bots >= ChefRaceManager::Opponents && quick >= 2 && Table().rewards.size() == ChefRaceManager::Dishes;
}
void ChefRaceManager::CheckTable() {
	for (auto mode : ActiveGoalModes)
		if (!CanBeDrawn(mode))
			Log::Error("table_chef_race: nobody can race for " + ToName(mode) + "; the table says what it needs");
}

// ---- what is on

bool ChefRaceManager::IsFeatureUnlocked() {
	return GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockChefRace);
}
bool ChefRaceManager::HasTimeEvent() { return APIManager::GetEventTimeLeft() > 0; }
// A round that has begun keeps the icon even if the table no longer allows a new one to be drawn.
bool ChefRaceManager::CanShowEventIcon() {
	return HasTimeEvent() && (IsRoundAvailable() || std::ranges::any_of(ActiveGoalModes, CanBeDrawn));
}
// A newer table that lacks something holds it up, until a better one comes.
bool ChefRaceManager::IsRoundAvailable() {
	// Asks only for CanRun and not for IsFair, so a table that is too poor for a new draw can
	// still carry a running round to its end.
	auto isOne = [mode = GetCurrentGoalMode()](auto& bot) { return bot.goal_mode == mode && CanRun(bot); };
	return !std::string(Save().RoundStartTime).empty() && GetCurrentGoal() > 0 && Table().rewards.size() == Dishes &&
		std::ranges::any_of(Table().botConfig, isOne);
}
bool ChefRaceManager::IsMaxScore() { return IsRoundAvailable() && Save().GetModel(myId).sc >= GetCurrentGoal(); }
// Without a round GetRacers is empty, so the answer is then no.
bool ChefRaceManager::OutOfReward() {
	auto isThere = [](auto& racer) { return racer.id != myId && racer.sc >= GetCurrentGoal(); };
	return std::ranges::count_if(GetRacers(), isThere) >= Dishes;
}
bool ChefRaceManager::IsRoundEnded() { return IsMaxScore() || OutOfReward(); }
bool ChefRaceManager::CanAddScore() { return IsFeatureUnlocked() && HasTimeEvent() && IsRoundAvailable() && !IsMaxScore(); }
bool ChefRaceManager::CanShowLosingScoreAlert() { return IsFeatureUnlocked() && HasTimeEvent() && IsRoundAvailable(); }

// ---- a round

int ChefRaceManager::GetCurrentGoalMode() { return Save().CurrentGoalMode; }
int ChefRaceManager::GetCurrentGoal() { return GoalOf(GetCurrentGoalMode()); }
void ChefRaceManager::SetRandomGoalMode() {
	// A goal drawn earlier stays as long as the table still has it, so a failed start doesn't
	// change what the next one is about.
	if (Save().IsGoalModeSet == 1 && GetCurrentGoal() > 0) return;
	std::vector<GoalMode> modes;
	std::ranges::copy_if(ActiveGoalModes, std::back_inserter(modes), CanBeDrawn);
	// Leaves the old goal in place, which is why the caller checks GetCurrentGoal afterwards.
	if (modes.empty()) return;
	Save().CurrentGoalMode = static_cast<int>(Dice::Any(modes));
	Save().IsGoalModeSet = 1;
}

// Shuffles by random keys. It takes a multimap because two bots may draw the same key, and a map
// would drop one of them. Too few bots are repeated: three bots for four players give three ids,
// then the same three again, cut to four. The list is empty if no bot fits the current goal.
std::vector<int> ChefRaceManager::GetRandomBotId(int playerCount) {
	std::multimap<int, int, std::greater<>> shuffled;
	for (auto& bot : Table().botConfig)
		if (bot.goal_mode == GetCurrentGoalMode() && CanRun(bot)) shuffled.emplace(Dice::Between(0, 999), bot.bot_id);
	std::vector<int> ids;
	while (!shuffled.empty() && std::ssize(ids) < playerCount)
		for (auto& [key, id] : shuffled) ids.push_back(id);
	ids.resize(shuffled.empty() ? 0 : static_cast<size_t>(playerCount));
	return ids;
}

bool ChefRaceManager::GetPlayerInfoOnStartRound(const std::vector<MemberData>& players) {
	// A round under way is left untouched and counts as success.
	if (IsRoundAvailable()) return true;
	std::set<int> ids;
	for (auto& player : players)
		if (player.id > 0) ids.insert(player.id);
	// The set drops duplicates and ids below 1, so either shows up as a smaller size: 5, 5, 7, 8
	// leaves three of four and is refused. More than four players are accepted, but only the first
	// four run.
	if (players.size() < Opponents || ids.size() != players.size()) return false;
	SetRandomGoalMode();
	auto bots = GetRandomBotId(Opponents);
	if (GetCurrentGoal() < 1 || bots.empty()) return false;
	int mode = GetCurrentGoalMode();
	std::vector<PlayerModel> opponents;
	for (int i = 0; i < Opponents; ++i) {
		auto place = static_cast<size_t>(i);
		opponents.push_back({.id = players[place].id, .order = i + 2, .rank = i + 2, .bot = bots[place], .gm = mode});
	}
	Save().ForceSetListPlayer({.id = myId, .order = 1, .rank = 1, .gm = mode}, opponents);
	Save().PlayersCompleteRace = 0;
	Save().AnimScore = 0;
	// Written after the racers and counters, because IsRoundAvailable takes a start time as the
	// sign of a round.
	Save().RoundStartTime = WaitClock::In(0);
	UserResourceManager::AddToDictMemberData(players);
	return true;
}

// A save from elsewhere may hold others than these five, or an opponent whom the table doesn't know any more.
static void Repair() {
	auto& all = Save().All();
	auto isFine = [](auto& entry) {
		auto& [id, racer] = entry;
		return racer && racer->id == id && (id == ChefRaceManager::myId || GetBotConfigById(racer->bot));
	};
	if (all.size() == ChefRaceManager::Opponents + 1 && all.contains(ChefRaceManager::myId) && std::ranges::all_of(all, isFine))
		return;
	int mode = ChefRaceManager::GetCurrentGoalMode();
	PlayerModel me = Save().GetModel(ChefRaceManager::myId);
	// Points count only towards the goal they were won for; under another goal the racer starts
	// from 0.
	if (me.gm != mode) me.sc = 0;
	me.id = ChefRaceManager::myId;
	me.gm = mode;
	me.order = 1;
	std::vector<PlayerModel> others;
	for (auto& [id, racer] : all) {
		if (!racer || id == ChefRaceManager::myId) continue;
		others.push_back(*racer);
		others.back().id = id;
		if (racer->gm != mode) others.back().sc = 0;
	}
	// First by lane, then by score with a stable sort, so the best four stay and equals keep the
	// order of their lanes.
	std::ranges::sort(others, {}, &PlayerModel::order);
	std::ranges::stable_sort(others, std::greater(), &PlayerModel::sc);
	// Four cousins with different ids guarantee at least four entries here, so the resize below
	// only ever cuts and never adds blank racers.
	for (auto& cousin : APIManager::Cousins())
		if (std::ranges::find(others, cousin.id, &PlayerModel::id) == others.end())
			others.push_back({.id = cousin.id, .gm = mode});
	others.resize(ChefRaceManager::Opponents);
	int order = 1;
	for (auto& other : others) {
		// The list can't be empty: GetRacers calls this only with a round available, and that
		// includes a bot that can run for this goal.
		if (other.gm != mode || !GetBotConfigById(other.bot)) other.bot = ChefRaceManager::GetRandomBotId(1)[0];
		other.order = ++order;
	}
	Save().ForceSetListPlayer(me, others);
}
std::vector<PlayerModel> ChefRaceManager::GetRacers() {
	std::vector<PlayerModel> racers;
	if (!IsRoundAvailable()) return racers;
	Repair();
	for (auto& [id, racer] : Save().All()) racers.push_back(*racer);
	std::ranges::stable_sort(racers, {}, &PlayerModel::order);
	return racers;
}
int ChefRaceManager::GetMyRank() { return Save().GetModel(myId).rank; }
int ChefRaceManager::MemberIdOf(const PlayerModel& racer) {
	return racer.id == myId ? DataLoginUtils::SyncUserId.Get() : racer.id;
}
// Ranks outside 1 to 3 throw, so callers have to check the rank first.
const std::vector<GameRewardItem>& ChefRaceManager::RewardsOf(int rank) {
	return Table().rewards.at(static_cast<size_t>(rank - 1));
}

// Whole minutes, never below 0 for a valid start. An unreadable start or a clock that was set back
// gives -1, and AddBotScoreByTimeElapsed then puts every opponent at the goal.
int ChefRaceManager::GetTimeElapsedInMinutes() {
	DateTime start;
	if (!DateTimeUtils::TryParseExact(Save().RoundStartTime, start) || WaitClock::WasSetBackSince(start)) return -1;
	return static_cast<int>(std::clamp<int64_t>((WaitClock::Now() - start) / 60, 0, INT32_MAX));
}

void ChefRaceManager::TrackingRoundEnd() {
	PlayerModel me = Save().GetModel(myId);
	GameAnalytics::TrackEvent("ChefRaceRoundEnd",
		{{"goal_mode", std::to_string(GetCurrentGoalMode())}, {"me_score", me.sc}, {"rank", me.rank},
			{"time_complete", std::to_string(GetTimeElapsedInMinutes()) + " min"}});
}
void ChefRaceManager::EndRound() {
	if (!IsRoundAvailable()) return;
	// Has to precede the reset, which wipes the score, rank and start time that it reports. The
	// event comes last, so that listeners find the round gone.
	TrackingRoundEnd();
	APIManager::ResetData();
	EventManager::Fire(RoundEndEvent{});
}

// ---- what moves them

static int PointsOf(const LevelResult& level) {
	switch (static_cast<GoalMode>(ChefRaceManager::GetCurrentGoalMode())) {
	case GoalMode::WIN_LEVEL: return 1;
	case GoalMode::COLLECT_COIN: return level.reward.Total();
	case GoalMode::SERVE_GUEST:
		return std::accumulate(
			level.count.dishes.begin(), level.count.dishes.end(), 0, [](int sum, auto& dish) { return sum + dish.second; });
	default: return 0;
	}
}
void ChefRaceManager::AddMyScoreOnWin(const LevelResult& level) {
	if (!CanAddScore()) return;
	cachedScore = PointsOf(level);
	// The player's points are saved before the opponents move. If they reach the goal, IsMaxScore
	// holds the opponents where they are.
	Save().AddScore(myId, cachedScore);
	CheckAddScoreBotOnWin();
}
// A lost level brings no points, but the time it took still moves the opponents.
void ChefRaceManager::UpdateScoreBotOnLose() {
	if (CanAddScore()) CheckAddScoreBotOnWin();
}
// Doesn't ask whether the event is still on, unlike CanAddScore, so the opponents of a remaining
// round go on after its end.
void ChefRaceManager::CheckAddScoreBot() {
	if (IsFeatureUnlocked() && IsRoundAvailable() && !IsMaxScore()) CheckAddScoreBotOnWin();
}

static void AddBotScoreByTimeElapsed() {
	int minutes = ChefRaceManager::GetTimeElapsedInMinutes(), goal = ChefRaceManager::GetCurrentGoal();
	std::multimap<float, std::pair<int, int>> changes; // whose score, by when it was reached: who was first stays first
	for (auto& racer : ChefRaceManager::GetRacers()) {
		if (racer.id == ChefRaceManager::myId) continue;
		// Safe to follow, since GetRacers has just replaced any bot that the table doesn't know.
		auto& curve = *GetBotConfigById(racer.bot);
		float perStep = static_cast<float>(curve.time_max) / Steps;
		// With a time_max of 600 a step lasts 30 minutes, so after 95 minutes the racer is at step
		// 3 and has score[3]. Past the end of the curve the last score stands.
		auto step = static_cast<size_t>(static_cast<float>(std::max(minutes, 0)) / perStep);
		int score = minutes < 0 ? goal : curve.score[std::min(step, curve.score.size() - 1)];
		// The first step that has this score, not the present one: a curve that has been flat for
		// a while reached it earlier.
		auto reached = std::ranges::lower_bound(curve.score, score) - curve.score.begin();
		if (score != racer.sc) changes.insert({static_cast<float>(reached) * perStep, {racer.id, score}});
	}
	// SetScore numbers the changes as they come. Of two opponents who reached the same score after
	// 90 and 120 minutes, the first gets the lower number and so leads.
	for (auto& [time, change] : changes) Save().SetScore(change.first, change.second);
}
// The level with which the player gets there is judged by where the others were seen last.
void ChefRaceManager::CheckAddScoreBotOnWin() {
	if (!IsRoundAvailable()) return;
	if (!IsMaxScore()) AddBotScoreByTimeElapsed();
	RefreshRankings();
}

static std::unique_ptr<OnTheWay> dish; // the player has it, and hasn't seen it yet

static void SetRank(const PlayerModel& racer, int rank) {
	if (racer.rank != rank) Save().SetRank(racer.id, rank);
}
// Gives the next free place, which is final, since RefreshRankings leaves finished racers out from
// then on. The player's dish is paid here, once, and only for the first three places.
static void Arrive(const PlayerModel& racer) {
	Save().PlayersCompleteRace += 1;
	int rank = Save().PlayersCompleteRace;
	SetRank(racer, rank);
	Save().SetCompleteRace(racer.id);
	if (racer.id != ChefRaceManager::myId || rank > ChefRaceManager::Dishes) return;
	dish = std::make_unique<OnTheWay>(ChefRaceManager::RewardsOf(rank));
	GameUtils::SaveListGameRewardItem(ChefRaceManager::RewardsOf(rank), false, {{"change_type", "CLAIM_REWARD_CHEF_RACE"}});
}
void ChefRaceManager::RefreshRankings() {
	auto racers = GetRacers();
	if (std::ranges::any_of(racers, [](auto& racer) { return racer.sc != 0; })) {
		// Highest score first, and among equals the lower aso: 12 points with aso 4 come before 12
		// with aso 7, and both before 9. While nobody has points this is skipped and the lanes
		// give the ranks.
		std::ranges::stable_sort(racers, {}, [](auto& racer) { return std::pair(-racer.sc, racer.aso); });
		// Those at the goal arrive in this order. Arrive marks only the save, so the copy is
		// marked as well, or the erase below would keep it and rank it twice.
		for (auto& racer : racers)
			if (racer.cp != 1 && racer.sc >= GetCurrentGoal()) Arrive(racer), racer.cp = 1;
		std::erase_if(racers, [](auto& racer) { return racer.cp == 1; });
	}
	// The others line up behind those who have arrived: with two at the table, the remaining three
	// get 3, 4 and 5.
	int rank = Save().PlayersCompleteRace;
	for (auto& racer : racers) SetRank(racer, ++rank);
	EventManager::Fire(RefreshRankEvent{});
}

// ---- the map

bool ChefRaceManager::CanShowPopupIntro() {
	return !hasShowPopupIntro && IsFeatureUnlocked() && CanShowEventIcon() && !IsRoundAvailable();
}
// What the player has won he also sees when the weekend is over.
bool ChefRaceManager::CanShowPopupRoundEnd() { return IsMaxScore() || (IsFeatureUnlocked() && HasTimeEvent() && OutOfReward()); }
void ChefRaceManager::SetShownPopupIntro() { hasShowPopupIntro = true; }
// Hands the points out once; a second call gives 0 until another level is won.
int ChefRaceManager::TakeCachedScore() { return std::exchange(cachedScore, 0); }
void ChefRaceManager::ForgetWhatWasShown() {
	cachedScore = 0;
	hasShowPopupIntro = false;
	dish = nullptr;
}
}
