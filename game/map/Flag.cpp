/*
 * Draws the cloth as a band of twelve upright rows, each lifted by a sine wave that runs outwards
 * with the game time.
 */
#include "game/map/Flag.h"
#include "engine/Painter.h"
#include "engine/World.h"

constexpr float Waves = 1.1f, WavesPerSecond = .7f, Height = .16f; // of the cloth's width

void Flag::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	const Sprite* cloth = Painter::Find(sprite);
	if (!cloth) return;
	Vec2 size = object->Size(), low = object->Corner();
	// One whole turn of the sine, so starting again at 0 shows no jump.
	auto time = static_cast<float>(std::fmod(World::Get().gameTime * WavesPerSecond, 1));
	std::array<BandRow, 12> rows;
	for (size_t i = 0; i < rows.size(); ++i) {
		float out = static_cast<float>(i) / static_cast<float>(rows.size() - 1);
		// The last factor keeps the edge at the pole still and lets the wave grow outwards.
		float lift = std::sin((out * Waves - time) * 6.2831853f) * Height * size.x * out;
		Vec2 foot = low + Vec2{out * size.x, lift};
		rows[i] = {foot, foot + Vec2{0, size.y}, out};
	}
	painter.DrawBand(toPixels, *cloth, rows, Colour().Faded(alpha));
}
