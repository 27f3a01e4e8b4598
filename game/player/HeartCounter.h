#pragma once
#include "engine/ui/Text.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/player/TopBarCounter.h"

// The player's hearts of one kind, and when the next one comes or how long they are unlimited.
class HeartCounter : public TopBarCounter {
public:
	Ref<Text> txtHeart, txtState;
	Ref<Object> unlimited; // instead of the number
	HeartCounter() { item = TopBarItem::Heart; }
	FIELDS_OF(TopBarCounter, txtHeart, txtState, unlimited)

	void Refresh() override;
	void Created() override;
	void Enabled() override;
	void OnChange(UnLimitHeartEvent) { Refresh(); }

private:
	void Show();

	int secondsLeft = 0; // of unlimited hearts, when it looked last,
	int onTheirWay = 0;  // and how many of them a present still brings
};
