#pragma once
#include "engine/ui/Button.h"

namespace EventFindingTreasure {
// A rock, with places for the crowd on it and beside it. As soon as everybody has left, it shows what it really is, and goes there.
// The beach has only places.
class LandItem : public Component {
public:
	Ref<Button> btnInfo; // the rock itself
	Ref<Object> truth, goal;
	std::vector<Ref<Object>> waitPositions, alivePositions,
		deadPositions; // at the back, where who slips stood before; in the water
	std::string info = "FindTreasure/info_bubble_land";
	FIELDS_OF(Component, btnInfo, truth, goal, waitPositions, alivePositions, deadPositions, info)

	void Created() override;
	void DisableBtnInfo() { btnInfo->locked = true; }
	void Hide(bool fadeOut); // true: the player sees it happen
};
}
