#pragma once
#include "game/level/actors/StaffItem.h"

// The waiter fills up the pieces that lie here, with something that he has fetched for it.
class InteractToFillUp : public StaffItem {
public:
	std::string itemRequire;
	FIELDS_OF(StaffItem, itemRequire)
	std::optional<std::string> ItemRequired() const override { return itemRequire; } // also when it is full: his hand gets free

protected:
	void DoWork() override;
};
