#pragma once
#include "game/collections/pearls/TableOcean.h"

struct LevelResult;

// The tasks. Each asks for more and more of one thing, and each step brings something; a surplus goes into the next one. They count
// from the introduction on, until the run is settled.
namespace EventOcean::MissionTab::MissionManager {
// Where the player is with one of them. After its last step it stays there.
struct Step {
	int number = 0; // from 0
	bool isDone = false;
	int score = 0, goal = 1;
	std::vector<GameRewardItem> rewards;
	bool CanClaim() const { return !isDone && score >= goal; }
};
Step GetStep(const MissionItemConfig& mission);
std::vector<MissionItemConfig> SortMissionItemsByCompletion(); // those that can be claimed first
bool HasUnclaimedMission();
bool Take(const MissionItemConfig& mission); // for QuestReward

void OnGameWinEvent(const LevelResult& level);
void ListenToOthers(); // for all that isn't done in levels
}
