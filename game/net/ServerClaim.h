#pragma once
#include <string>
#include <vector>

struct APIResultBase;

// What the server gives once, like a prize. Its answer may get lost when it has booked it already. So each claim gets a number, which stands
// in the save until the player has what it brings, and the same number gets the same answer (tools/server/claims.py):
//
//   ServerClaim claim("event-ht/claim_reward", std::to_string(event)); // the same one until it is answered
//   APIHandler::SendPost(APIClaimReward{event, claim.number}, [claim](const APIClaimRewardResult* result) {
//       if (claim.Settle(result)) GameUtils::SaveListGameRewardItem(result->rewards);
//   });
class ServerClaim {
public:
	ServerClaim(const std::string& kind, const std::string& what);
	std::string number; // goes along as "claim_id"
	// True: grant it in the same frame. A no ends the claim; until the server has decided it stays open.
	bool Settle(const APIResultBase* result) const;
	// The same for what the player gets only once, ever, like an event's prize. The save notes it: if another device's save takes the place of
	// this one, the server gives it once more, there.
	bool SettlePrize(const APIResultBase* result) const;
	static std::vector<std::string> Prizes(); // that this save has got, or would have, had it heard the answer
	static void GiveBack(const std::vector<std::string>& prizes); // those of a save whose place this one has taken
	// The same, where more than the answer decides:
	bool Settle() const;                                           // false: it was settled, or another save is here
	void Drop() const;                                             // the server said no for good
	static std::vector<std::string> Open(const std::string& kind); // never answered: ask again after a login

private:
	std::string kind, what;
};
