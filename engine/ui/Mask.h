#pragma once
#include "engine/ui/Element.h"

// Cuts off what lies below it at its object's rectangle.
class Mask : public Element {
public:
	void ShowBelow(View& view) override;
};
