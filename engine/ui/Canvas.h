#pragma once
#include "engine/ui/Element.h"

ENUM(Layer, Default, UILayer, UITop)

// Lifts its object and everything below it in front of others: by the layer first, then by the order.
class Canvas : public Element {
public:
	Layer layer = Layer::Default;
	int order = 0;
	FIELDS_OF(Element, layer, order)
	void Show(View& view) override { view.order = (static_cast<int64_t>(layer) << 32) + order; }
};
