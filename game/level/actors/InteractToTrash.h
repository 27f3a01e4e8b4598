#pragma once
#include "game/level/actors/StaffItem.h"

// A bin, or whoever eats what the waiter gathers in the rooms.
class InteractToTrash : public StaffItem {
public:
	std::string handRequireItem;
	FIELDS_OF(StaffItem, handRequireItem)
	std::optional<std::string> ItemRequired() const override { return handRequireItem; }

protected:
	void DoWork() override;
};
