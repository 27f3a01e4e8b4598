#pragma once
#include "engine/Object.h"

// The numbers at a place that was tapped ahead: when it will be its turn. It follows the staff's taps by itself.
// Part of prefabs/level/Place, which everything that can be tapped has.
class PositionChecker : public Component {
public:
	int positionId = -1;
	std::vector<Ref<Object>> checkerIcons; // signs with a text, as many as a place can be tapped ahead
	FIELDS_OF(Component, positionId, checkerIcons)

	void Created() override;
	void Frame(float seconds) override;

private:
	void Show(Object& sign, int turn);
	void Hide(Object& sign);
	std::vector<int> shown;
};
