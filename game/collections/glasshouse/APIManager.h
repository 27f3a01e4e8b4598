#pragma once
#include <optional>
#include "game/collections/glasshouse/TableEventTulip.h"
#include "game/events/TimedEvent.h"
#include "game/level/LevelData.h"
#include "game/player/Hearts.h"
#include "game/player/OnTheWay.h"

// The Glasshouse: every other week a hotel for houseplants is open, where a tulip has been asleep since autumn. Its levels are played one
// after the other, in stages. Each stage wakes her a little more, and brings a present; whoever loses a level begins its stage anew.
// Whatever is saved belongs to one run.
namespace EventTulip {
namespace APIManager {
TimedEvent& Event();
Hearts& TulipHearts();
bool IsOn();    // and its house can be played
int GetHotel(); // the house
int GetRunId(); // of what is saved

int GetCurrentLevel(); // how many were won; the one to play is one more
int GetCurrentStage(); // the same of the stages
int GetMaxStage();
bool GetAllStage();                     // she blooms
const StageData& GetCurrentStageData(); // the one to play; the last one if there is none left. Only while a run is on.
const StageData& GetStageOf(int level);
bool IsShowNSC();                                      // there is a level to lose
std::optional<LevelData> GetLevelDataTulip(int level); // none: it can't be played

void LevelUp();    // a level was won, and perhaps a stage
void ResetLevel(); // one was lost, or given up
void DownloadHotel();

// What the event's screen still has to show.
inline int levelReset = -1;               // how many levels were won before the last one was lost
inline int stageWon = 0;                  // its number
inline std::unique_ptr<OnTheWay> present; // for that
inline bool playTulip = false;            // it opens by itself
void ClearAllData();                      // another player has come
}
}
