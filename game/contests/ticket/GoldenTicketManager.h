#pragma once
#include "game/economy/Offer.h"
#include "game/events/TimedEvent.h"

struct TableGoldenTicket;
enum class TicketType { FREE, GOLDEN }; // the platform, and first class above it

// The Season Ticket: in four weeks Granny's train goes to the moon and back. Won levels of the newest hotel bring steam for its boiler, and
// so much of it takes her to the next stop. A present lies on each platform, and another one in the lounge above for who travels first
// class, also from stops that he has passed. Whatever is saved belongs to one season.
namespace GoldenTicket {
struct ProgressBarData {
	int currentLevel = 0, currentScore = 0, scoreTarget = 0; // the next stop, and the steam for it
};
struct UnclaimedReward {
	int count = 0;
	std::vector<GameRewardItem> rewards;
};

namespace GoldenTicketManager {
constexpr int MostStops = 30; // so long is the line

TimedEvent& Season();
const TableGoldenTicket& Table();
bool IsOn();             // the save belongs to the season that is on
bool HasTimeEvent();     // it still runs
bool CanShowEventIcon(); // and the player knows it
bool CanShowGoldenTicketInShop();

// ---- steam
bool IsEventAvailable(); // a level of the present hotel brings some
int GetScorePerLoss(bool isHardLevel);
void OnGameWin(bool isHardLevel);
void CheckCountLoss();
void CheckAddScore(int score, const AnalyticsData& tracking);
int GetLastWin();      // what the last level brought
int TakeCachedScore(); // what has come since it was asked last
void ForgetLevels();

// ---- stops
ProgressBarData GetProgressBarData();
int GetReachedLevel();
std::vector<int> GetListClaim(TicketType type);
UnclaimedReward CanShowNotification(); // on both floors
// For QuestReward: whether the player may have the present now. If so, it counts as taken.
bool Claim(TicketType type, int level);
std::vector<GameRewardItem> MergeRewards(const std::vector<GameRewardItem>& rewards); // one of each kind

// ---- from season to season
bool CanShowFirstTime();                     // the introduction, if the player hasn't seen it yet
void BeginSeason();                          // unless it has begun
bool CanShowLastTime();                      // presents of the last one still lie there
std::vector<GameRewardItem> TakeLeftovers(); // the player has them, and the new season begins

// ---- first class
bool IsFirstClass();
std::vector<Offer> GetOffers();
}
}
