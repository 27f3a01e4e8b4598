#pragma once
#include "engine/Callback.h"
#include "game/contests/ContestBoard.h"
#include "game/contests/endless/EndlessRequests.h"
#include "game/contests/endless/TableEndless.h"
#include "game/events/TimedEvent.h"
#include "game/level/LevelData.h"

// The Night Shift. At weekends Grandpa, the night porter, falls asleep, and the player keeps one of his hotels open until somebody waits
// in vain. One board has the best nights, the other one all nights together; places bring prizes when the weekend is over. Besides, there
// is something for oneself for all that one has collected.
namespace EventEndless::APIManager {
constexpr int bestRank = 0, totalRank = 1; // the boards
using Rows = std::vector<ItemLeaderData>;

TimedEvent& Weekend();
bool UnlockFeature();
const EventData* GetCurrentEvent();             // none: no weekend, or nobody knows what counts
const EventData* GetModelEventInfor(int event); // also of one that is over; none: it wasn't asked for yet
int GetTimeRemainEvent(int event);              // for playing, in seconds
std::string GetIconEvent(const EventData* event);

// What the server has told. Others may ask again.
const MeData* GetMeData(int event);
const Rows* GetLeaderCache(int event, int board, int page);
inline Signal<> standingChanged;
using Then = std::function<void(bool good)>;
void GetNewMeData(int event, const Then& then = {});
// Nothing: it couldn't be had. An empty page: there are no more.
void GetLeaderBoardEvent(int event, int board, int page, const std::function<void(const Rows*)>& then);
void CheckToGetNewLeader();              // of the present weekend
void Fetch(int event, const Then& then); // all that its board shows, anew

// ---- nights
int GetHotelToPlay(int event); // 0: none is open at night
std::optional<LevelData> GetHour(int stage);
void OnGameWin(); // the night is over: what the player has by now counts
int GetPreviousBest();
bool TakeCacheWinLevel(); // once after each night

// ---- prizes. They are the player's when `then` is called; nothing: not now.
const EventEndless::RewardData* GetBand(int board, int rank); // none: the place brings nothing
const std::vector<RewardMeData>& GetRewardsMe(int countBy);
ContestBoard& Board();
void SetClaimRewardEvent(int event, const std::function<void(const MeData*)>& then);
// The present flies from there.
void SetClaimRewardMe(
	int event, int number, Ref<Object> from, const std::function<void()>& onClaimed, const std::function<void()>& onError);

bool HasNotPlayed(); // in this weekend

void Register();
}
