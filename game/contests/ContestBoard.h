#pragma once
#include <functional>
#include <vector>
#include "game/map/AutoPopup.h"

// What the boards of all contests have in common: the server knows them, and ended ones may have a prize for the player.
//
//   static ContestBoard board({APIManager::Fetch, "event-ht/get_reward_events", "event-ht/claim_reward_event", AutoPopup::TournamentResult});
class ContestBoard {
public:
	struct About {
		void (*fetch)(int event, const std::function<void(bool good)>& then); // all that the popup shows
		const char *prizes, *claim; // requests: which ended ones have a prize, and for that
		AutoPopup result;
	};
	explicit ContestBoard(const About& newAbout) : about(newAbout) {}

	// For a fetch that asks for several things: gets the answer to each. `then` hears whether all were good.
	static std::function<void(bool good)> WaitForAll(int answers, std::function<void(bool good)> then);

	// Behind the indicator. Without an answer there is no connection.
	void Load(int event, const std::function<void()>& then) const;

	// After a login, and at each arrival on the map. Also asks for what the server had booked when the game ended before it heard so.
	void AskForPrizes();
	int eventWithPrize = -1; // it shows itself on the map, now that everything is there; -1: none

private:
	void PreparePrize(std::vector<int> events);
	const About about;
};
