#pragma once
#include "engine/Callback.h"

// The countdown of the buy-2-get-1 offer: every second it tells its listeners the seconds left, and 0 or less at the end.
// A listener that was added twice is called twice.
class EventDispatcher {
public:
	static inline Signal<int> onBuy2Get1Update;
	static void RaiseBuy2Get1Event(int timeRemaining) { onBuy2Get1Update(timeRemaining); }
};
