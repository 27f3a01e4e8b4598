#pragma once

namespace GamePlay {
struct RewardPackData;
}

// The popups of a level.
namespace LevelPopups {
constexpr const char* UIGoal = "prefabs/ui/gameplay/UIGoal";
constexpr const char* UIGamePause = "prefabs/ui/gameplay/UIGamePause";
constexpr const char* UIGameWin = "prefabs/ui/gameplay/UIGameWin";
constexpr const char* UIGameLose = "prefabs/ui/gameplay/UIGameLose";
constexpr const char* UIHelp = "prefabs/ui/gameplay/UIHelp";
constexpr const char* UILoseHeart = "prefabs/ui/gameplay/UILoseHeart";
constexpr const char* UISecondChance = "prefabs/ui/gameplay/UISecondChance";
constexpr const char* UILevelGoal = "prefabs/ui/map/UILevelGoal";
constexpr const char* UIBoosterHelp = "prefabs/ui/gameplay/UIBoosterHelp";
constexpr const char* UIBuyHeart = "prefabs/ui/map/UIBuyHeart";

// The first offer of a level is number 1. False if it can't be made.
bool OfferSecondChance(const GamePlay::RewardPackData& rewards, int number);
}
