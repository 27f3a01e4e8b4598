#pragma once
#include "game/ui/UIPopup.h"

// The popup of an event that is over opens once more. What the player leaves there is gone: who could still use it is asked before he closes
// it: once, and again after he has used some of it.
class LastLook {
public:
	bool IsOn() const { return isOn; }
	void Begin(UIPopup& popup, std::function<void()> settle); // which happens when it has closed
	bool HoldsBack(UIPopup& popup, bool hasMore);             // he is asked now
	void GoOn() { mustAsk = isOn; }                           // he has used something

private:
	bool isOn = false, mustAsk = false;
};
