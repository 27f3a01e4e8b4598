/*
 * Measures the hole around some objects, draws its rim and turns presses on it into the callbacks
 * of its model. A model can ask for a double tap, a hold or a plain tap, and is checked in that
 * order. One tween, `waiting`, serves both as the time left for a second tap and as the length of
 * the hold.
 */
#include "game/ui/FocusHole.h"
#include "engine/Painter.h"

constexpr Colour Gold{255, 194, 57};
constexpr float SecondTapWithin = 0.25f, HoldFor = 0.5f;

FocusModel FocusModel::Around(UIFocusType type, const std::vector<const Object*>& things) {
	constexpr float Margin = .1f;
	// Begins inside out, so that the first corner sets both. An empty list leaves it so and gives
	// a negative size, with which a round hole catches nothing.
	Vec2 low{1e6f, 1e6f}, high{-1e6f, -1e6f};
	for (auto* thing : things)
		for (Vec2 corner : {thing->Corner(), thing->Corner() + thing->Size()}) {
			Vec2 place = thing->ToWorld() * corner;
			low = {std::min(low.x, place.x - Margin), std::min(low.y, place.y - Margin)};
			high = {std::max(high.x, place.x + Margin), std::max(high.y, place.y + Margin)};
		}
	// A world unit is 100 canvas units, and the size is half the extent, hence 50. Things from 0
	// to 2 reach from -0.1 to 2.1 with the margin, which gives the centre 1 and the size 110.
	return {.type = type, .center = (low + high) * .5f, .size = (high - low) * 50};
}

bool FocusModel::Touches(const FocusModel& other) const {
	Vec2 way = (center - other.center) * 100, reach = size + other.size;
	return std::abs(way.x) < reach.x && std::abs(way.y) < reach.y;
}
bool FocusModel::Shows(const FocusModel& other) const {
	Vec2 way = (center - other.center) * 100;
	// Sideways it is enough that the other's centre lies inside, but in height all of it must fit:
	// with 100 and 30, the centres must be less than 70 apart.
	return std::abs(way.x) < size.x && std::abs(way.y) + other.size.y < size.y;
}

void FocusHole::DrawRimAnew() {
	if (model.playCircleAnim) Animate(this).Count(0.f, 1.f, 0.35f, [this](float part) { rim = part; });
}
void FocusHole::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	if (model.isShowImage) painter.DrawRim(toPixels, {{}, model.size, Round()}, 8, rim, Gold.Faded(alpha));
}
bool FocusHole::Catches(Vec2 point) const {
	if (!Round()) return Graphic::Catches(point);
	return model.size.x > 0 && model.size.y > 0 && std::hypot(point.x / model.size.x, point.y / model.size.y) <= 1;
}

static void Call(const std::function<void()>& callback) {
	if (auto call = callback) call(); // a copy: it may begin the next step, which closes this hole
}
void FocusHole::Pressed(Vec2) {
	if (model.isCheckDoubleTap && waiting.Running()) {
		// The first tap's call is dropped, so a double tap doesn't count as a single one too. A
		// single tap is therefore answered 0.25 seconds late.
		waiting.Kill();
		Call(model.OnDoubleClickFocusCallback);
	} else if (model.isCheckDoubleTap)
		waiting = Later(this, SecondTapWithin, [this] { Call(model.OnClickFocusCallback); }).Real();
	else if (model.isCheckHold)
		waiting = Later(this, HoldFor, [this] { Call(model.OnHoldFinishCallback); }).Real();
	else
		Call(model.OnClickFocusCallback);
}
void FocusHole::Released(Vec2, bool) {
	if (model.isCheckHold) waiting.Kill();
}
