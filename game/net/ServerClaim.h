#pragma once
#include <string>
#include <vector>

// What the server gives once, like a prize. Its answer may get lost when it has booked it already. So each claim gets a number, which stands
// in the save until the player has what it brings, and the same number gets the same answer (tools/server/claims.py):
//
//   ServerClaim claim("event-ht/claim_reward", std::to_string(event)); // the same one until it is answered
//   APIHandler::SendPost(APIClaimReward{event, claim.number}, [claim](const APIClaimRewardResult& result) {
//       if (!result.IsSucessRequest()) return result.error_code ? void() : claim.Drop(); // with a code nobody has looked at it
//       if (claim.Settle()) GameUtils::SaveListGameRewardItem(result.rewards);
//   });
class ServerClaim {
public:
	ServerClaim(const std::string& kind, const std::string& what);
	std::string number;  // goes along as "claim_id"
	bool Settle() const; // grant in the same frame. False: it was settled, or another save is here.
	void Drop() const;   // the server said no for good
	static std::vector<std::string> Open(const std::string& kind); // never answered: ask again after a login

private:
	std::string kind, what;
};
