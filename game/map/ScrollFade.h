#pragma once
#include "engine/ui/Element.h"

// On what lies in a scrolled column: it fades away where the column goes on beyond its view, instead of being cut off.
class ScrollFade : public Element {
public:
	float arrow = 64; // the height that is left free there
	FIELDS_OF(Element, arrow)
	void Show(View& view) override;
};
