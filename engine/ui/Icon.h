#pragma once
#include "engine/ui/Image.h"

// A small picture beside letters. While it has no sprite it takes no room.
class Icon : public Image {
public:
	float size = 40; // its width and height, unless its object has others
	Icon() { keepAspect = true; }
	FIELDS_OF(Image, size)

	Vec2 Wanted() const override { return sprite.empty() ? Vec2() : Vec2{size, size}; }
};
