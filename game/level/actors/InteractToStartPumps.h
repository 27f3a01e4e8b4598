#pragma once
#include "game/level/actors/StaffItem.h"

// The waiter waters one bed after the other from here, unless he is called elsewhere.
class InteractToStartPumps : public StaffItem {
public:
	std::optional<std::string> ItemRequired() const override;

protected:
	void DoWork() override;
};
