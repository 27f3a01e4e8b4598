#include "game/map/ScrollFade.h"
#include "engine/ui/ScrollView.h"

void ScrollFade::Show(View& view) {
	Object& column = *object->Parent();
	auto* scroll = column.Parent()->Get<ScrollView>();
	float above = scroll->scrolled.y, below = scroll->Range().y - above, half = object->Size().y / 2;
	float middle = column.Size().y - object->at.y - above; // from the upper edge of the view
	float start = std::min(arrow, above), end = scroll->object->Size().y - std::min(arrow, below);
	float inside = std::min(middle - start, end - middle) / half; // 0: half of it, 1: all of it
	view.alpha *= std::clamp(inside, 0.f, 1.f);
	view.touchable &= inside > 0;
}
