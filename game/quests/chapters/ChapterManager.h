#pragma once
#include <map>
#include "game/quests/GoTo.h"
#include "game/quests/Progress.h"

struct LevelResult;
struct QuestItem;

// The long line of quests. A chapter's chest can be claimed when all its quests were, and then the next chapter begins. What the player
// does counts for the quests of all chapters, also later ones, unless a quest only counts while its chapter is the present one.
// Chapters are known by their place in the table, from 0.
namespace ChapterManager {
int GetCurrentChapterConfigIndex(); // the last one when all are done
bool IsChapterUnlocked();           // a quest of the first chapter is finished; from then on the player sees them
bool HasUnclaimedQuest();           // or a chest

Progress GetProgress(const QuestItem& quest);
bool IsClaimed(const QuestItem& quest);
bool CanClaim(const QuestItem& quest); // when its chapter is the present one
bool IsChapterClaimed(int chapter);
bool CanClaimChapter(int chapter);

// For QuestReward: whether the player may have the reward now. If so, it counts as taken.
bool TakeQuest(int questId);
bool TakeChapter(int chapter);

// ---- what counts; CountType.cpp has it, kind by kind
void Count(const std::string& kind); // once, for a later room's own CountType
void CountWin(const LevelResult& level);
void CountLoss(const LevelResult& level);
void CountServeFoodInHotel(int hotel, const std::map<std::string, int>& dishes);
void CountAchievementComplete(int step); // the first is 1
void CountDailyQuestComplete();
void CountEventCompleteLevel(EventTypeIngame event, int level); // of its ladder; also what was won before the quest was there
void ResetScoreOnEventEnd(EventTypeIngame event);               // what isn't finished begins anew
void ResetScoreOnLoseEvent(EventTypeIngame event, int level);   // or goes back to this level
void ListenToOthers();                                          // to whatever tells by itself
// In the games room, whose games are known by their ids there.
void CountMinigamePlay(int game);
void CountMinigamePlayReachScore(int score, int game);
void CountMinigameReachBestScoreMulti();
void CountMinigameBuyItemShop(int number);
void CountBoostUseMinigame(); // also more time, and a second chance

// Credits the levels, upgrades and achievements that the player has already.
void CatchUp();

// Leaves out what could never be finished: a downloaded table may be meant for a newer game.
void DropUnknown();
}
