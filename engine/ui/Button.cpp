#include "engine/ui/Button.h"
#include "engine/Log.h"
#include "engine/ui/Image.h"

constexpr float PressDepth = 6; // how far the writing goes down with the button

void Button::Tap() {
	auto all = listeners; // one of them may replace them, or destroy the button
	for (auto& call : all) Guarded(object, "tap", call);
}

void Button::Show(View& view) {
	if (!usable)
		view.look = Look::Disabled;
	else if (down)
		view.look = Look::Pressed;
}
void Button::ShowBelow(View& view) {
	if (view.look != Look::Pressed) return;
	view.look = Look::Normal;
	if (auto* picture = Get<Image>(); picture && picture->HasTwinFor(Look::Pressed))
		view.toWorld = view.toWorld * Matrix::Place({0, -PressDepth}, 0, {1, 1});
}

void Button::Pressed(Vec2) { down = usable && !locked; }
void Button::Released(Vec2, bool inside) {
	if (std::exchange(down, false) && inside && usable && !locked) Tap();
}
