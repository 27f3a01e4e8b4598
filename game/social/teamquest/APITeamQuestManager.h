#pragma once
#include <functional>
#include "game/events/TimedEvent.h"
#include "game/social/teamquest/TeamQuestRequests.h"

namespace Social {
// Asks the server about the Team Quest: the regatta that is on, how the boats do, and which ones have ended without the player having
// seen how.
class APITeamQuestManager {
public:
	using Then = std::function<void()>;

	static TimedEvent& Regatta();

	// ---- standings, by the regatta's number. They hold until they are asked for again; the screens hear of it on the bus.
	static const OurTeamData* GetDictOurTeamScoreData(int event);
	static const LeagueData* GetDictLeagueData(int event);
	static std::vector<MemberScoreData> GetDictMemberScores(int event); // while it is on, with those who haven't rowed yet
	static void GetOurTeamScoreData(int event, Then onSuccess = {}, Then onFailed = {});
	static void GetTeamLeagueData(int event, Then onSuccess = {}, Then onFailed = {});
	static void RefreshTeamQuestEventData(); // both, of the one that is on

	// ---- claims. What they bring is the player's when `then` is called.
	static void AddScore(int questId, std::function<void(int metres)> then = {}); // of all that he has done for it; 0: not now
	static void AddDummyScore();                                                  // his new team takes part, too
	static void SetClaimEventReward(int event, std::function<void(bool good)> then = {});

	// ---- regattas that are over
	static int HasRewardEventId(); // the oldest one that waits, when its standings are there; -1: none
	static void GetListWaitingClaim();

	static void ForgetStandings(); // he is in another team, or in none
	static void Forget();          // somebody else plays now, or with another save
};
}
