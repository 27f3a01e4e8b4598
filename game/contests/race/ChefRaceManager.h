#pragma once
#include "game/base/GameRewardItem.h"
#include "game/contests/race/DataChefRace.h"
#include "game/level/LevelResult.h"
#include "game/players/MemberData.h"

// The rules of the Tray Race. Five waiters run with their trays, and the first three at the table win a dish. The player gets ahead by
// won levels; where an opponent is follows from the table and the time since the start. Who is seen at the table first is first.
namespace EventChefRace::ChefRaceManager {
constexpr int myId = DataChefRace::LocalPlayer, Opponents = 4, Dishes = 3;

// ---- what is on
bool IsFeatureUnlocked();
bool HasTimeEvent();
bool CanShowEventIcon();
bool IsRoundAvailable(); // one has begun, and its result wasn't shown yet
bool IsMaxScore();       // the player is at the table
bool OutOfReward();      // three others are
bool IsRoundEnded();
bool CanAddScore();
bool CanShowLosingScoreAlert(); // who gives a level up now falls behind

// ---- a round
int GetCurrentGoalMode();
int GetCurrentGoal();
void SetRandomGoalMode(); // of the next round, unless it is drawn already
// Nothing begins, and the answer is no, if they aren't four different ones.
bool GetPlayerInfoOnStartRound(const std::vector<MemberData>& players);
std::vector<int> GetRandomBotId(int playerCount); // their curves
std::vector<PlayerModel> GetRacers();             // by their lanes, the player first
int GetMyRank();
int MemberIdOf(const PlayerModel& racer);
const std::vector<GameRewardItem>& RewardsOf(int rank); // 1 to 3
int GetTimeElapsedInMinutes();                          // since its start; -1: the clock can't be trusted
void TrackingRoundEnd();
void EndRound(); // the player has seen how it ended

// ---- what moves them. Whoever reaches the table gets his place then, and the player his dish.
void AddMyScoreOnWin(const LevelResult& level);
void UpdateScoreBotOnLose();
void CheckAddScoreBot();
void CheckAddScoreBotOnWin();
void RefreshRankings();

// ---- the map
bool CanShowPopupIntro();
bool CanShowPopupRoundEnd();
void SetShownPopupIntro();
int TakeCachedScore(); // points of the last level that haven't flown into the button yet
void ForgetWhatWasShown();

void CheckTable(); // says in the log which goals can't be drawn
}
