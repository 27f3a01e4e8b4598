/*
 * Picks the view of the car that fits its direction and mirrors it when it drives left.
 */
#include "game/map/Car.h"
#include "engine/Painter.h"

constexpr float Views = 13; // 15 degrees from one to the next

Vec2 Car::Wanted() const {
	const Sprite* row = Painter::Find(sprite);
	return row ? Painter::SizeOf(*row) * Vec2{1 / Views, 1} : Vec2();
}

void Car::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	const Sprite* row = Painter::Find(sprite);
	if (!row) return;
	Vec2 whole = Painter::SizeOf(*row), view{whole.x / Views, whole.y};
	float turn = std::atan2(std::abs(ahead.x), ahead.y) / 3.1415927f; // 0 is away from the player, 1 towards him
	// Driving straight to the right, turn is 0.5, which gives column 6 of 0 to 12, the middle one.
	Vec2 from{std::round(turn * (Views - 1)) * view.x, 0};
	Matrix mirror{ahead.x < 0 ? -1.f : 1.f, 0, 0, 1, 0, 0};
	painter.DrawPart(toPixels * mirror, *row, object->Corner(), object->Size(), from, view, Colour().Faded(alpha));
}
