#pragma once
#include "engine/ui/Button.h"
#include "game/base/GameRewardItem.h"

// What a stop has for one of the two suitcases. It can be tapped while it lies there, or behind a buckle.
class TourGift : public Component {
public:
	Ref<Object> rewards, now, taken;
	Ref<Object> buckle; // in front of it, until there is a second suitcase
	FIELDS_OF(Component, rewards, now, taken, buckle)

	void SetUIData(const std::vector<GameRewardItem>& items);
	void Show(bool isThere, bool isTaken, bool isBuckled);
	void OpenBuckle();
};
