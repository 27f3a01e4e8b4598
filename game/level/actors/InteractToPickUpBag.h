#pragma once
#include "game/level/actors/StaffItem.h"

// The waiter takes a bag from the shelf.
class InteractToPickUpBag : public StaffItem {
public:
	std::optional<std::string> ItemRequired() const override;

protected:
	void DoWork() override;
};
