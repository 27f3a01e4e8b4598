#pragma once
#include "engine/ui/Image.h"
#include "game/level/actors/HandInfor.h"

// A button that shows what one of the waiter's hands holds. A tap throws it away. Part of prefabs/level/Hands.
class HandUiController : public Component {
public:
	HandType handType = HandType::Left;
	Ref<Object> held; // what appears on the empty button
	Ref<Image> imgFood;
	FIELDS_OF(Component, handType, held, imgFood)

	void Started() override;
	void Frame(float seconds) override;

private:
	void ThrowAway();

	std::string shown; // empty: nothing
	bool thrown = false;
};
