#pragma once
#include "engine/ui/Text.h"

// The numbers at a place that was tapped ahead: when it will be its turn. It follows the staff's taps by itself.
// Part of prefabs/level/Place, which every thing that can be tapped has.
class PositionChecker : public Component {
public:
	int positionId = -1;
	std::vector<Ref<Text>> numbers; // the signs, as many as a place can be tapped ahead
	FIELDS_OF(Component, positionId, numbers)

	void Frame(float seconds) override;

private:
	std::vector<int> shown;
};
