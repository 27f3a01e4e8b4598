/*
 * Paints falling paper without storing anything for the single piece. Its place, turn and size
 * follow from its index and the time passed, so every frame works them out afresh.
 */
#include "game/ui/Confetti.h"
#include "engine/Painter.h"

static constexpr Colour colours[]{
	{255, 194, 57}, {45, 181, 168}, {255, 119, 98}, {183, 161, 234}, {143, 224, 211}, {255, 255, 255}, {85, 181, 96}};

// From 0 to 1: each piece has its own, and keeps it.
static float Own(int piece, int trait) {
	float value = std::sin(static_cast<float>(piece) * 12.9898f + static_cast<float>(trait) * 78.233f) * 43758.547f;
	return value - std::floor(value);
}

void Confetti::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	Vec2 room = object->Size(), corner = object->Corner();
	for (int i = 0; i < pieces; ++i) {
		// Each piece starts up to one height of the room late: at 250 a second and 500 behind, it
		// appears after 2 seconds.
		float fallen = time * (150 + 200 * Own(i, 1)) - room.y * Own(i, 2);
		if (fallen < 0) continue;
		float turn = time * (2 + 4 * Own(i, 3)) + 9 * Own(i, 4);
		// Runs from 20 above the top to 20 below the bottom, then starts over.
		Vec2 place{room.x * Own(i, 5) + 30 * std::sin(turn / 2), room.y + 20 - std::fmod(fallen, room.y + 40)};
		Matrix piece = toPixels * Matrix::Place(corner + place, turn * 40, {1, std::cos(turn)});
		Vec2 size{15 + 8 * Own(i, 6), 24 + 10 * Own(i, 7)};
		painter.Fill(piece, size * -0.5f, size, colours[static_cast<size_t>(i) % std::size(colours)].Faded(alpha));
	}
}
