#pragma once
#include "game/quests/Progress.h"
#include "game/quests/today/TableDailyQuest.h"

struct LevelResult;

// Today's tasks: small ones, which begin anew each day. A chest waits for who has claimed enough of them.
namespace DailyQuestManager {
constexpr int IdFinal = 99; // the chest

void CheckResetNewDay();
int GetTimeRemain();                    // seconds until these tasks are over
std::vector<DailyQuestModel> GetList(); // those that are furthest come first, the claimed ones last
const DailyQuestModel* Find(int id);    // also the chest. None: it isn't one of today's
Progress GetProgress(const DailyQuestModel& quest);
bool IsClaimed(const DailyQuestModel& quest);
std::string GetIconName(const DailyQuestModel& quest);

bool CheckHasNoti(); // something can be claimed, or the player hasn't looked at them today
void SetLookedAt();
bool NeedShowMissingIcon(); // a won level would bring one of them further
bool Take(int id);          // for QuestReward: whether the player may have its reward now. If so, it counts as taken.

// Those that have moved on and weren't shown on the map yet.
const DailyQuestModel* GetCurrentQuestProcess(); // none: all were
void RemoveQuestIdFromProcess(int id);
void ResetProcessAddScore();

// ---- what counts
void CountWin(const LevelResult& level);
void AddScoreLike(int numLike); // these two where a win brings nothing else
void AddScoreCheckOut(int numCus);
void ListenToOthers(); // to whatever tells by itself
}
