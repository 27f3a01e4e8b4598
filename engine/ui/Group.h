#pragma once
#include "engine/ui/Element.h"

// Fades with everything below it as one picture, so that parts which overlap don't shine through.
class Group : public Element {
public:
	void Show(View& view) override;
};
