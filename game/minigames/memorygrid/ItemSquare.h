#pragma once
#include "engine/ui/Image.h"

namespace MemoryGrid {
// A window of the lodge at night.
class ItemSquare : public Component {
public:
	Ref<Object> iconCorrect; // the light, and who wanted something
	Ref<Object> cup;         // it was brought
	Ref<Object> iconWrong;   // somebody was asleep
	Ref<Image> imgGuest;
	FIELDS_OF(Component, iconCorrect, cup, iconWrong, imgGuest)

	void Setup(int guest);                  // dark; from now on this guest lives here
	void Light(float delay, float seconds); // for a while; it goes dark again also behind a panel
	void ShowItemCorrect(bool isFound);
	void ShowItemError();

private:
	void HideItem();
	void Appear(Object& shown);
};
}
