#pragma once
#include "engine/ui/Image.h"

// The waiter's suitcase, with a sticker of each house where he helped.
class TourSuitcase : public Component {
public:
	Ref<Object> isOpen, isShut;
	std::vector<Ref<Image>> stickers;
	FIELDS_OF(Component, isOpen, isShut, stickers)

	void Show();               // with those of all evenings that were won
	void SmackOn(float delay); // the newest one
	void Open(bool on);
};
