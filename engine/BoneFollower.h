#pragma once
#include "engine/ui/Element.h"

// Holds its object at a bone of the figure that it hangs below, upright and never mirrored: the dish on a tray.
class BoneFollower : public Element {
public:
	std::string bone;
	Vec2 offset;
	Vec2 scale{1, 1};
	std::string unless; // "hat": it disappears while the figure's outfit has such a piece
	FIELDS_OF(Element, bone, offset, scale, unless)

	void Arrange(float Vec2::*axis) override;
};
