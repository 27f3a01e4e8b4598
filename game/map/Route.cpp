/*
 * Moves an object along a smooth curve through given points. The position is one number, now: its
 * whole part picks the stretch between two points, its fraction the place within it. Each frame
 * Move advances it, Reach handles arrival at a point, and Place turns it into position, size and
 * direction. Created must have accepted the way first, since the arithmetic needs at least two
 * points.
 */
#include "game/map/Route.h"
#include "engine/Log.h"
#include "engine/Skeleton.h"
#include "game/map/Car.h"

namespace {
// A smooth curve through all points: the four around a stretch of it say how it bends there.
struct Stretch {
	Vec2 before, from, to, after;
	float t;
	Stretch(const std::vector<Vec2>& way, float now) {
		// At the very end there is no stretch left to begin, so the last one is used with t = 1.
		// With 4 points and now = 3, i is 2 and t is 1, which gives way[3].
		size_t last = way.size() - 1, i = std::min(static_cast<size_t>(now), last - 1);
		// The first and last point stand in for the neighbours they lack.
		before = way[i ? i - 1 : 0], from = way[i], to = way[i + 1], after = way[std::min(i + 2, last)];
		t = now - static_cast<float>(i);
	}
	Vec2 Bend() const { return before * 2 - from * 5 + to * 4 - after; }
	Vec2 Twist() const { return (from - to) * 3 + after - before; }
	// At t = 0 this is exactly from, at t = 1 exactly to, so neighbouring stretches join without a
	// gap.
	Vec2 At() const { return from + ((to - before) * t + Bend() * (t * t) + Twist() * (t * t * t)) * .5f; }
	// The derivative of At by t: how far the object would go for one whole stretch at its present
	// pace.
	Vec2 Slope() const { return ((to - before) + Bend() * (2 * t) + Twist() * (3 * t * t)) * .5f; }
};
}

void Route::Created() {
	if (way.size() < 2 || (!sizes.empty() && sizes.size() != way.size()) || rests.size() > way.size()) {
		Log::Error(object->Path() + ": a route needs two points, and a size for each or none");
		// An empty way is the mark for a refused route: Frame returns at once and the object stays
		// where it was.
		way.clear();
		return;
	}
	scale = object->scale;
	now = std::clamp(start, 0.f, static_cast<float>(way.size() - 1));
	Place();
}

void Route::Frame(float seconds) {
	if (way.empty()) return;
	if (resting > 0) {
		resting -= seconds;
		return;
	}
	Move(seconds);
	Place();
	if (around) object->MoveTo(Ahead().x > 0 ? 0 : SIZE_MAX);
}

float Route::Size() const {
	if (sizes.empty()) return 1;
	// The last stretch is the limit, so i + 1 stays inside. Sizes 1 and 0.5 with now = 0.5 give
	// 0.75.
	size_t i = std::min(static_cast<size_t>(now), sizes.size() - 2);
	return std::lerp(sizes[i], sizes[i + 1], now - static_cast<float>(i));
}
Vec2 Route::Ahead() const { return Stretch(way, now).Slope() * (returning ? -1.f : 1.f); }

void Route::Move(float seconds) {
	// Turns a distance into a part of the stretch: speed 60 at size 1 for 0.5 seconds is 30, and
	// with a slope 120 long that is 0.25. Small things move slower in proportion. The lower limit
	// of 1 prevents a division by zero where points coincide.
	float step = speed * Size() * seconds / std::max(Length(Ahead()), 1.f);
	// From exactly 2 this gives 3, or 1 on the way back, never the point where it already stands.
	float next = returning ? std::ceil(now) - 1 : std::floor(now) + 1; // the next point
	// A long frame stops at the point and drops the remainder, so no rest or turn is skipped.
	if (std::abs(next - now) > step)
		now += returning ? -step : step;
	else
		Reach(static_cast<size_t>(next));
}

void Route::Reach(size_t point) {
	now = static_cast<float>(point);
	if (point < rests.size()) resting = rests[point];
	if (point == 0) returning = false;
	if (point < way.size() - 1) return;
	if (back)
		returning = true;
	else
		now = 0;
}

void Route::Place() {
	object->at = Stretch(way, now).At();
	// Starts from the stored scale each time. Look may negate x afterwards, and without this reset
	// the picture would flip back and forth every frame.
	object->scale = scale * Size();
	Look(Ahead());
}

void Route::Look(Vec2 ahead) {
	if (Skeleton* person = Get<Skeleton>()) {
		person->Loop(resting > 0 ? "Wait" : "Walk");
		person->mirrored = ahead.x > 0;
	}
	if (Car* car = Get<Car>()) car->ahead = ahead;
	if (mirrors && ahead.x > 0) object->scale.x = -object->scale.x;
}
