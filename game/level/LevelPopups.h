#pragma once

namespace GamePlay {
struct RewardPackData;
}

// The popups of a level.
namespace LevelPopups {
constexpr const char* UIGoal = "Prefabs/UI/GamePlay/UIGoal";
constexpr const char* UIGamePause = "Prefabs/UI/GamePlay/UIGamePause";
constexpr const char* UIGameWin = "Prefabs/UI/GamePlay/UIGameWin";
constexpr const char* UIGameLose = "Prefabs/UI/GamePlay/UIGameLose";
constexpr const char* UIHelp = "Prefabs/UI/GamePlay/UIHelp";
constexpr const char* UILoseHeart = "Prefabs/UI/GamePlay/UILoseHeart";
constexpr const char* UISecondChance = "Prefabs/UI/GamePlay/UISecondChance";
constexpr const char* UILevelGoal = "Prefabs/UI/Map/UILevelGoal";
constexpr const char* UIBoosterHelp = "Prefabs/UI/GamePlay/UIBoosterHelp";
constexpr const char* UIBuyHeart = "Prefabs/UI/Map/UIBuyHeart";

// The first offer of a level is number 1. False if it can't be made.
bool OfferSecondChance(const GamePlay::RewardPackData& rewards, int number);
}
