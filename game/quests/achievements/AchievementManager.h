#pragma once
#include "engine/Localisation.h"
#include "game/quests/Progress.h"

struct AchievementData;
struct LevelResult;

// Goals for a long time. Each has several steps, and each step a reward.
namespace AchievementManager {
std::vector<AchievementData> GetList(); // those that are furthest come first, the completed ones last
const AchievementData* Find(int id);
int GetStep(const AchievementData& row); // how many were claimed
bool IsCompleted(const AchievementData& row);
Progress GetProgress(const AchievementData& row); // of the next step
bool HasCompleteItem();                           // a step can be claimed

std::string GetIconName(const AchievementData& row);
std::string TermOf(const AchievementData& row, const std::string& text); // its "title" or its "content"
TextParameters ParametersOf(const AchievementData& row);                 // of both: the hotel, and the next step's goal

// For QuestReward: whether the player may have the reward of this step (from 0) now. If so, it counts as taken.
bool TakeStep(int id, int step);

// A finished step is announced once.
const AchievementData* FindRecoment(); // the next one; none: nothing new
void SetRecomentAchievement(const AchievementData& row);
void SetRecomentForList(); // all of them

// ---- what counts
void CountWin(const LevelResult& level);
void CountLoss(const LevelResult& level);
void CountAddSmileCus(int number); // where a win brings nothing else
void ListenToOthers();             // to whatever tells by itself
// In the games room; these also count for the chapters.
void CountMinigamePlay(int game);
void CountUseBoostMinigame(); // also more time, and a second chance
void CountSpendRuby(int number);
void CatchUp(); // credits the levels and upgrades that the player has already

// Leaves out what could never be finished: a downloaded table may be meant for a newer game.
void DropUnknown();
}
