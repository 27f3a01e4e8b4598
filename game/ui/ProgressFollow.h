#pragma once
#include "engine/ui/Image.h"

// Rides on the edge of a bar's filled part, like the truck of a delivery:
// {"is": "Bar", "children": [{"ProgressFollow": {"imgProgress": "imgFill"}, "Icon": "truck"}]}
class ProgressFollow : public Element {
public:
	Ref<Image> imgProgress;
	float fillDone = 1; // where it stops
	FIELDS_OF(Element, imgProgress, fillDone)

	void Arrange(float Vec2::*) override {
		object->at.x = (std::min(imgProgress->fill, fillDone) - 0.5f) * imgProgress->object->Size().x;
	}
};
