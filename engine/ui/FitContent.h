#pragma once
#include "engine/ui/Element.h"

// Makes its object as large as `content` in it needs, with the content's distances to the sides. Counts where the object has no
// size of its own.
class FitContent : public Element {
public:
	Ref<Object> content;
	float widest = 10000; // texts in it break into lines
	FIELDS_OF(Element, content, widest)

	Vec2 Wanted() const override {
		Vec2 needed = content->contentSize - content->size;
		return {std::min(needed.x, widest), needed.y};
	}
};
