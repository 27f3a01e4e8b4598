#pragma once
#include "engine/ui/Element.h"

// Who stands lower on the picture stands in front. For everybody and everything on the hotel's floors. What has no such order lies
// behind them all; bubbles, numbers and flying coins have a Canvas with an order of at least InFront.
class Standing : public Element {
public:
	static constexpr int InFront = 10000;

	float ground = 0; // how far above its lower edge it touches the floor
	FIELDS_OF(Element, ground)
	void Show(View& self, View& below) override;
};
