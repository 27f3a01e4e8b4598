#pragma once
#include "game/contests/ContestBoard.h"
#include "game/contests/tournament/TournamentRequests.h"
#include "game/events/TimedEvent.h"

// Hotel of the Week. From Monday to Thursday a judge counts, another one each week, and every won level helps. Who has collected enough gets
// onto the list, with a present. When the week is over, his place there is worth a prize.
namespace EventHT::APIManager {
TimedEvent& Week();
bool UnlockFeature();
bool IsUnlockEventCountBy();         // guests may not smile yet
const EventModel* GetCurrentEvent(); // none: no week is on, or nobody knows what counts

// What the server has told about a week.
struct Contest {
	std::optional<EventModel> event;
	std::optional<MeData> me;
	std::optional<std::vector<RewardEventInfor>> rewardValue;
	std::optional<std::vector<ItemLeaderData>> leader;
	bool IsWhole() const { return event && me && rewardValue && leader; }
};
const Contest& Of(int event);
int GetTimeRemainEvent(int event);                 // in seconds
std::string GetIconEvent(const EventModel& event); // of what counts; empty: nobody knows it
using Then = std::function<void(bool good)>;
void Fetch(int event, const Then& then); // all of it, anew
void CheckToGetLeaderBoard();            // if the player is on the list

// ---- points
int GetCurrentScore();   // of the running level
int GetScore(int event); // with what the server hasn't booked yet
int TakeScoreCacheAdd(); // that the server has booked since it was asked last

// ---- prizes. The player has them before he sees them.
bool IsPresentDue(int event); // he has enough points for the list
void SetClaimUnlock(int event, const std::function<void()>& onClaimed, const std::function<void()>& onError);
ContestBoard& Board();
void SetClaimRewardEvent(int event, Ref<Object> box, const Then& then); // the box jumps out of there; good: he has taken it

void Register();
}
