#pragma once
#include <string>
#include "game/base/GamePreviousState.h"
#include "game/level/LevelMode.h"
#include "game/level/actors/HotelRecords.h"

class Object;

// The rules that the running level's guests, things and popups ask for.
namespace APIManager {
// ---- the goal: matched keys, smiles, likes, coins or keys
int GetLevelGoal(const LevelData& level);
int GetGameScore(const LevelData& level, const LevelDataCount& count);
std::string GetIconGoal(const LevelData& level, const LevelMode& mode = LevelMode::Current());
// The term of its sentence, with the number as NUM.
std::string GetTextGoalLevel(const LevelData& level, const LevelMode& mode = LevelMode::Current());
std::string GetTermHowToReachGoal(const LevelData& level);

// ---- what must not happen: a key or an order that comes too late, something thrown away
void ShowRules(const LevelData& level, Object& missKey, Object& missOrder, Object& trash); // those that hold; hides the others
struct BrokenRule {
	const char *icon, *text, *rule; // the terms of what happened, and of what was asked for
};
const BrokenRule* GetBrokenRule(GamePreviousState reason); // none: the level was lost otherwise
const char* GetEndText(bool isTimeUp);                     // the goal wasn't reached: why there is no more time for it

// ---- what guests pay, by their mood
int GetPriceFood(const FoodInfor& food, BubbleStatus mood);
int GetPriceRoomCheckIn(const std::string& room, BubbleStatus mood, bool matchedRoom); // the kind of room that was asked for
int GetPriceRoomCheckOut(const std::string& room, BubbleStatus mood);
inline int GetPriceServeBag() { return 10; }

// ---- how long things take, drawn anew each time, in whole seconds below the maximum
int GetTimeInitCus();
int GetTimeInitSpecialCus();
int GetTimeDelayCallNextOrder();
int GetTimeSleep();

// ---- pictures: their names end with the levels of the upgrades that change them
std::string GetNameFoodCustom(const FoodInfor& food);
std::string GetNameResourceByUpgrade(const std::string& imageName, const std::string& upgradeName);
int GetLevelUpgradeByConfigName(const std::string& upgradeName); // 1 for what can't be upgraded

std::string GetTimeFormat(int seconds); // "1:05"
}
