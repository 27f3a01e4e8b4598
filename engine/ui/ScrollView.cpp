/*
 * Everything here changes scrolled, a distance from the left and top ends, and Arrange turns it
 * into the content's place, one axis per call. During a drag, Dragged moves the position and Frame
 * works out a speed from it; after the release Frame lets it glide on, slow down and spring back.
 * The wheel only adds to that speed.
 */
#include "engine/ui/ScrollView.h"
#include "engine/ui/Screen.h"

constexpr float Friction = 5, Spring = 12; // how quickly it comes to rest, and back from beyond an end; per second
constexpr float Softness = .35f;           // of the ends
constexpr float Notch = 140;               // how far the wheel moves it

static Vec2 Within(Vec2 place, Vec2 range) { return {std::clamp(place.x, 0.f, range.x), std::clamp(place.y, 0.f, range.y)}; }

Vec2 ScrollView::Range() const {
	if (!content) return {};
	Vec2 rest = content->Size() - content->Parent()->Size();
	return {horizontal ? std::max(0.f, rest.x) : 0, vertical ? std::max(0.f, rest.y) : 0};
}

void ScrollView::BringIntoView(Object& item) {
	if (!content) return;
	Screen::Get().LayoutNow();
	Vec2 size = content->Size(), view = content->Parent()->Size();
	Vec2 place = content->ToWorld().Inverse() * Screen::MiddleOf(item) + size * content->pivot; // from the lower left
	// Turns a height above the bottom into a distance from the top: in a column of 1000 with a
	// view of 400, an item 300 above the bottom gives 1000 - 300 - 200 = 500.
	scrolled = Within({place.x - view.x / 2, size.y - place.y - view.y / 2}, Range());
	speed = {};
}

// ---- layout

void ScrollView::Arrange(float Vec2::*axis) {
	bool across = axis == &Vec2::x;
	if (!content || !(across ? horizontal : vertical)) return;
	Object& o = *content;
	if (o.anchorMin.*axis != o.anchorMax.*axis) o.size.*axis = 0;
	o.anchorMin.*axis = o.anchorMax.*axis = across ? 0 : 1;
	// The content or the view may have changed its size since scrolled was set.
	scrolled = Within(scrolled, Range());
	float moved = scrolled.*axis + stretch.*axis, free = std::max(0.f, o.Parent()->Size().x - o.Size().x);
	o.at.*axis = across ? free / 2 + o.size.x * o.pivot.x - moved : moved - o.size.y * (1 - o.pivot.y);
	if (thumb) ArrangeThumb(axis);
}

void ScrollView::ArrangeThumb(float Vec2::*axis) {
	Object& track = *thumb->Parent();
	float range = Range().*axis, length = track.Size().*axis, all = content->Size().*axis;
	track.alpha = range > 0 ? 1 : 0;
	if (range <= 0) return;
	// A view of 400 on a content of 1000 gives a track of 200 a thumb of 80; halfway down, 60 lie
	// before it. The early return above keeps range from being 0 here.
	float own = std::max(length * (all - range) / all, std::min(length, 40.f)), before = (length - own) * scrolled.*axis / range;
	bool across = axis == &Vec2::x;
	thumb->size.*axis = own;
	thumb->anchorMin.*axis = thumb->anchorMax.*axis = 0;
	thumb->at.*axis = (across ? before : length - before - own) + own * thumb->pivot.*axis;
}

// ---- movement

void ScrollView::Pull(Vec2 to) {
	pulled = to;
	scrolled = Within(pulled, Range());
	// With a range of 600, a pull to 700 leaves scrolled at 600 and shows a stretch of 35.
	stretch = (pulled - scrolled) * Softness;
}

bool ScrollView::WantsDrag(Vec2 way) {
	Vec2 range = Range();
	bool across = std::abs(way.x) > std::abs(way.y);
	if ((across ? range.x : range.y) <= 0) return false;
	finger = Input::GetPointer().at;
	pulled = scrolled;
	speed = {};
	return dragging = true;
}

void ScrollView::Dragged(Vec2 at) {
	Matrix toUnits = object->ToWorld().Inverse();
	Vec2 way = toUnits * at - toUnits * std::exchange(finger, at), before = scrolled;
	Pull(pulled + Vec2{horizontal ? -way.x : 0, vertical ? way.y : 0});
	// Counts what scrolled really moved, so pulling beyond an end builds up no speed.
	moved = moved + scrolled - before;
}
void ScrollView::DragEnded(Vec2) { dragging = false; }
void ScrollView::Disabled() {
	dragging = false;
	speed = stretch = {};
}

bool ScrollView::Wheeled(float notches) {
	Vec2 range = Range();
	if (range == Vec2()) return false;
	// Friction uses up a speed after about speed / Friction, so each notch travels about 140 in
	// the end.
	float push = -notches * Notch * Friction;
	(range.y > 0 ? speed.y : speed.x) += push;
	return true;
}

void ScrollView::Frame(float) {
	float seconds = World::Get().realStep;
	if (seconds <= 0) return;
	if (dragging) {
		// Half the old speed and half this frame's, so a finger that rests before it lets go
		// leaves hardly any glide.
		speed = speed * .5f + moved * (.5f / seconds);
		moved = {};
		return;
	}
	if (Input::GetPointer().wentDown) speed = {};
	scrolled = Within(scrolled + speed * seconds, Range());
	speed = speed * std::exp(-Friction * seconds);
	stretch = stretch * std::exp(-Spring * seconds);
}
