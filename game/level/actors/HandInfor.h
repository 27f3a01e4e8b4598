#pragma once
#include "engine/ui/Image.h"
#include "game/level/actors/HotelRecords.h"

ENUM(HandType, Left, Right)

// One of the waiter's hands, and what lies on its tray. Its object follows the figure's hand.
class HandInfor : public Component {
public:
	HandType handType = HandType::Left;
	Ref<Image> imgHand;
	FIELDS_OF(Component, handType, imgHand)

	const FoodInfor* Item() const { return isTake ? &currentFood : nullptr; }
	void Take(const FoodInfor& food, const std::string& sprite, bool madeInTime);
	void RevokeHand() { isTake = false; }

private:
	bool isTake = false;
	FoodInfor currentFood;
};
