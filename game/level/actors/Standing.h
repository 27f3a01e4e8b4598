#pragma once
#include "engine/ui/Element.h"

// Who stands lower on the picture stands in front. For everybody and everything on the hotel's floors: whose lower edge lies y units
// above the middle of the screen has the order 50 - y / 10. Walls have a Canvas with a negative order; bubbles, numbers and flying
// coins one of at least InFront.
class Standing : public Element {
public:
	static constexpr int InFront = 10000;

	float ground = 0; // how far above its lower edge it touches the floor
	FIELDS_OF(Element, ground)
	void Show(View& view) override;
};
