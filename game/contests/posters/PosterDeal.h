#pragma once
#include <functional>
#include "game/economy/Offer.h"

class Object;
struct Payment;

// What a poster sells or gives. It stands in no table, and the poster may be gone when it arrives: so it is noted with the payment, or
// before the player asks for it.
struct PosterDeal {
	int id = 0;             // the poster's
	int pack = 0;           // one of several that it sells; 0: it has just this
	std::vector<int> packs; // all of them. When the player has them he is done with the poster.
	std::string product_id;
	float price = 0;
	std::string reward_code; // of what is claimed
	std::vector<GameRewardItem> rewards;
	std::string key; // the poster's set_key_action_success
	FIELDS(id, pack, packs, product_id, price, reward_code, rewards, key)

	Offer Sell() const;
	// Asks the server for it. What it says against that floats up from the button.
	void Claim(Object& button, std::function<void()> atLast) const;

	static std::optional<Offer> Noted(const Payment& payment);
	static void ClaimAgain(); // those without an answer; on the map, where the present can be shown
};
