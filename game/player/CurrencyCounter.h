#pragma once
#include "engine/ui/Text.h"
#include "game/eventbus/EventManager.h"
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

	// Where an item's amount lies, and which event tells of a change. A later feature says it in its Register function.
	template <class Event> static void Know(TopBarItem item, int (*balance)(int hotelId), float countTime = 1) {
		Currencies()[item] = {balance, Listen<Event>, countTime};
	}

	void Created() override;
	template <class Event> void OnChange(Event) { CountToBalance(); }
	void OnMapChange(OnMapChangeEvent) { Refresh(); } // another hotel, or another save

private:
	struct Currency {
		int (*balance)(int hotelId);
		void (*listen)(CurrencyCounter* counter);
		float countTime = 1;
	};
	template <class Event> static void Listen(CurrencyCounter* counter) {
		EventManager::Subscribe<&CurrencyCounter::OnChange<Event>>(counter);
	}
	static std::map<TopBarItem, Currency>& Currencies();
	void CountToBalance();
	int Balance() const;

	int shown = 0, shownHotel = 0;
	Tween count;
};
