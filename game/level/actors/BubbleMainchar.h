#pragma once
#include "engine/ui/Image.h"
#include "game/level/actors/HotelRecords.h"

// The thought bubble over the waiter or the receptionist: why it can't be done.
class BubbleMainchar : public Component {
public:
	Ref<Image> imgFood;
	FIELDS_OF(Component, imgFood)

	void ShowBubbleFood(const FoodInfor& food); // he needs this first; the place where it is to be had is pointed at
	void ShowBubbleHand();                      // no hand is free, or nothing is to be done
	void ShowBubbleDontHaveRoom();
	void ShowBubbleMachine(); // it is empty
	void Hide();

private:
	void Show(const std::string& sprite);
};
