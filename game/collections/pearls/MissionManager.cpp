/*
 * Works out how far each ocean mission has come, lets reached steps be claimed and collects the
 * points. Boosts, ads, gems and won levels end up in Add, which credits every mission of that
 * type. The save holds just the unspent points and the number of claimed steps; goals and rewards
 * come from the table. GetStep joins the two, and sorting and claiming rely on it.
 */
#include "game/collections/pearls/MissionManager.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/TableOcean.h"
#include "game/level/LevelResult.h"
#include "game/level/popups/UISecondChance.h"
#include "game/player/CurrencyManager.h"
#include "game/services/AllAdsManager.h"

using namespace EventOcean;
using namespace EventOcean::MissionTab;

static const std::vector<MissionItemConfig>& Missions() { return tableOcean->mission; }
static DataOcean& Save() { return dataOcean; }

// One without a reward doesn't exist.
static int CountSteps(const MissionItemConfig& mission) {
	return static_cast<int>(std::min(mission.goals.size(), mission.rewards.size()));
}
MissionManager::Step MissionManager::GetStep(const MissionItemConfig& mission) {
	int steps = CountSteps(mission);
	MissionModel saved = Save().GetMissionDataById(mission.id);
	Step step{.number = saved.cls, .isDone = saved.cls >= steps, .score = saved.sc};
	// Without steps the clamp below would get an upper bound of -1, and there would be no goal to
	// read.
	if (!steps) return step;
	// With 3 steps, cls 1 shows the second one. At cls 3 the mission is done and keeps showing the
	// last, with its score set to the goal.
	auto shown = static_cast<size_t>(std::clamp(saved.cls, 0, steps - 1));
	// At least 1, so that the sorting can divide by it.
	step.goal = std::max(mission.goals[shown], 1);
	step.rewards = mission.rewards[shown];
	if (step.isDone) step.score = step.goal;
	return step;
}

std::vector<MissionItemConfig> MissionManager::SortMissionItemsByCompletion() {
	std::vector<MissionItemConfig> sorted = Missions();
	std::erase_if(sorted, [](auto& mission) { return !CountSteps(mission); });
	for (auto& mission : sorted) {
		Step step = GetStep(mission);
		// 12 points of 10 give 1.2 and stand before 0.5; the -1 puts finished missions behind
		// those with 0.
		mission.percentDone = step.isDone ? -1 : static_cast<float>(step.score) / static_cast<float>(step.goal);
	}
	std::ranges::stable_sort(sorted, std::greater(), &MissionItemConfig::percentDone);
	return sorted;
}
bool MissionManager::HasUnclaimedMission() {
	return std::ranges::any_of(Missions(), [](auto& mission) { return GetStep(mission).CanClaim(); });
}
bool MissionManager::Take(const MissionItemConfig& mission) {
	Step step = GetStep(mission);
	if (!step.CanClaim()) return false;
	Save().SetClaimStep(mission.id, step.number + 1);
	// Only the goal is taken off: 12 points with a goal of 10 leave 2 for the next step. This call
	// also fires the change event, so the claimed step has to be saved before it.
	Save().SubtractScore(mission.id, step.goal, false);
	return true;
}

// ---- what counts

static void Add(MissionCountType type, int amount) {
	// Nothing is credited for amounts below 1, before FirstTimeShow is 1, or while the event is
	// locked.
	if (amount < 1 || Save().FirstTimeShow != 1 || !OceanManager::IsUnlocked()) return;
	for (auto& mission : Missions())
		if (mission.countType == type) Save().AddScore(mission.id, amount, false);
}
void MissionManager::OnGameWinEvent(const LevelResult& level) {
	auto& count = level.count;
	Add(MissionCountType::MATCH_KEY, count.match_keys);
	Add(MissionCountType::COLLECT_SMILE, count.smiles);
	if (!count.no_banished && !count.no_trash && !count.no_expire) Add(MissionCountType::WIN_SPECIFIC_CONDITIONS, 1);
}
static void CountBoostUse(BoostType, int number) { Add(MissionCountType::USE_BOOST, number); }
// A helper counts as one boost, towards the same missions as the boosters.
static void CountHelper(BoostType) { Add(MissionCountType::USE_BOOST, 1); }
static void CountWatchAds(const std::string&) { Add(MissionCountType::WATCH_ADS, 1); }
static void CountGemSpent(int gems) { Add(MissionCountType::SPEND_GEM, gems); }

// OnGameWinEvent isn't among these hooks; it has to be called with the level's result.
void MissionManager::ListenToOthers() {
	CurrencyManager::BoosterUsed.Add<&CountBoostUse>();
	UISecondChance::HelperUsed.Add<&CountHelper>();
	AllAdsManager::Watched.Add<&CountWatchAds>();
	CurrencyManager::GemsSpent.Add<&CountGemSpent>();
}
