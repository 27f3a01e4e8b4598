#pragma once
#include <string>
#include "game/base/GameAnalytics.h"
#include "game/base/GameRewardItem.h"
#include "game/data/UnlockData.h"

struct RewardKind;

// Rules that many features share: how a reward reaches its store, which features are open, and how times are written.
namespace GameUtils {
// ---- rewards. A kind that belongs to a feature which isn't there changes nothing.
void SaveGameRewardItem(const GameRewardItem& reward, bool raiseEvent = true, const AnalyticsData& data = {});
void SaveListGameRewardItem(const std::vector<GameRewardItem>& rewards, bool raiseEvent = true, const AnalyticsData& data = {});
void MinusGameRewardItem(const GameRewardItem& reward, bool raiseEvent = true, const AnalyticsData& data = {}); // takes it back
// Sets what the player has to this number; below 0 it changes nothing.
void SaveForceGameReward(const GameRewardItem& reward, const AnalyticsData& data = {});
// A feature says what a kind of reward does, like the hearts of its event. This row takes the place of the one in RewardKinds.cpp.
void AddRewardKind(RewardKind kind);
// A list as servers send it. What gives nothing is left out, so the list is empty, too, if it can't be read.
std::vector<GameRewardItem> GetRewardFromServer(const std::string& json);
int GetRewardHotel(const GameRewardItem& coins); // whose they are

// The sprite of a reward, and how its amount is written: "x3", "1h30m", "500".
std::string GetRewardIcon(const GameRewardItem& reward);
std::string GetRewardText(const GameRewardItem& reward);

// ---- what is open. A missing rule means: closed.
bool IsFeatureUnlocked(const UnlockData& rule);              // the player may play its level
bool IsFeatureUnlockedCompleteLevel(const UnlockData& rule); // has won it
bool IsFeatureActiveBtn(const UnlockData& rule);             // its button shows on the map
int GetTotalStars();                                         // levels won in all open hotels

// ---- times
// Fills %dd, %hh, %mm and %ss (two digits) or %d, %h, %m and %s. A unit runs on unless the next larger one is there too.
std::string GetTimeString(std::string format, int seconds);
std::string GetTimeString(int seconds);        // "1h2m5s"; what is 0 is left out
std::string GetTimeStringFormat(int seconds);  // "01h 02m"
std::string GetTimeStringFormat2(int seconds); // "01h 02m 05s"
std::string GetTimeStringFormat3(int seconds); // "01:02:05"

// ---- texts
bool IsNeedUpdateVersion(const std::string& present, const std::string& newest); // "1.10.0" is newer than "1.9"
std::string WithoutSpecialChars(const std::string& text);                        // only letters, digits and blanks

// ---- where we are
bool InSceneMap();
bool InSceneGamePlay();
}
