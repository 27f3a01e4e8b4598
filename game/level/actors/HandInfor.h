#pragma once
#include "engine/ui/Image.h"
#include "game/level/actors/HotelRecords.h"

ENUM(HandType, Left, Right)

// One of the waiter's hands, and what lies on its tray.
class HandInfor : public Component {
public:
	HandType handType = HandType::Left;
	Ref<Image> imgHand;
	FIELDS_OF(Component, handType, imgHand)

	const FoodInfor* Item() const { return isTake ? &currentFood : nullptr; }
	void Take(const FoodInfor& food);
	void RevokeHand();

private:
	bool isTake = false;
	FoodInfor currentFood;
};
