#pragma once
#include "game/level/actors/StaffItem.h"

class FlowerGrowthItem;

// The receptionist takes seeds, and sows one bed after the other, unless she is called elsewhere.
class InteractToSeedsFlower : public StaffItem {
public:
	CharType ServedBy() const override { return CharType::Reception; }
	std::optional<std::string> ItemRequired() const override;

protected:
	void DoWork() override;

private:
	void Sow(FlowerGrowthItem& bed);
};
