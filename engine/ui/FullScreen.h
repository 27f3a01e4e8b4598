#pragma once
#include "engine/ui/Element.h"

// Covers the whole screen. Below it everything is measured in canvas units, of which the screen has at least 1920 × 1080.
class FullScreen : public Element {
public:
	void Arrange(float Vec2::*axis) override;
};
