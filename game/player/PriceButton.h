#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"

// What something costs: up to two of these, or nothing.
struct Price {
	int coins = 0, gems = 0;
	int hotel = 0; // whose coins; 0: the present one's
	int rubies = 0, stones = 0;
	int cards = 0; // reels of thread, for clothes
	FIELDS(coins, gems, hotel, rubies, stones, cards)
};

// The button that sells something: {"is": "PriceButton", "name": "btnBuy", "term": "buy"}. It shows the price, and whether that is too
// dear now.
class PriceButton : public Button {
public:
	Price price;
	Colour tooDear;
	Ref<Icon> imgIcon, imgIcon2; // the second ones are for gems besides something else
	Ref<Text> txtPrice, txtPrice2;
	FIELDS_OF(Button, price, tooDear, imgIcon, imgIcon2, txtPrice, txtPrice2)

	void SetPrice(const Price& newPrice);
	// Called by a tap of a player who has the gems; others are offered some. What to do about anything else that is missing is
	// the seller's business.
	void OnBuy(std::function<void()> buy);

	void Created() override { Refresh(); }
	void Frame(float) override { Refresh(); } // the player may get richer meanwhile

private:
	void Refresh();
};
