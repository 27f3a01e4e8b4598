#pragma once
#include "engine/ui/Text.h"
#include "game/eventbus/MapEvents.h"
#include "game/player/TopBarCounter.h"

// How much the player has of something. It counts up or down when that changes, also while it can't be seen:
// {"is": "Counter", "icon": "gem", "CurrencyCounter": "Gem"}
class CurrencyCounter : public TopBarCounter {
public:
	Ref<Text> txtAmount;
	int hotelId = 0; // whose coins. 0 or -1: the hotel chosen for play; -2: the newest open one
	FIELDS_OF(TopBarCounter, txtAmount, hotelId)

	void Refresh() override;
	void ShowHotel(int id); // another one's coins are there at once
	// For effects that run ahead of what the player has, or after it.
	void SetAmount(int amount);
	void CountTo(int amount, float seconds);

	void Created() override;
	template <class Event> void OnChange(Event) { CountToBalance(); }
	void OnMapChange(OnMapChangeEvent) { Refresh(); } // another hotel, or another save

private:
	void CountToBalance();
	int Balance() const;

	int shown = 0, shownHotel = 0;
	Tween count;
};
