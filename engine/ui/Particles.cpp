/*
 * Draws a stream of pictures without storing any of them: place, size and fading are worked out in
 * each Paint from the time since it was enabled.
 */
#include "engine/ui/Particles.h"
#include <random>
#include "engine/Painter.h"
#include "engine/World.h"

void Particles::Enabled() { begun = World::Get().realTime; }

void Particles::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	const Sprite* picture = Painter::Find(sprite);
	if (!picture) return;
	Vec2 area = object->Size(), corner = object->Corner();
	double lives = (World::Get().realTime - begun) / seconds;
	for (int i = 0; i < count; ++i) {
		// The starts are spread evenly over one life. With a count of 4 and lives at 2.5, picture
		// 1 is at 2.25: its third turn, at age .25.
		double life = lives - static_cast<double>(i) / count;
		if (life < 0) continue; // its first turn comes
		float age = static_cast<float>(life - std::floor(life));
		// Seeded by turn and picture, so it keeps its place from frame to frame and gets another
		// one next turn.
		std::minstd_rand chance(static_cast<unsigned>(life) * 977 + static_cast<unsigned>(i) * 131 + 7);
		chance.discard(3);
		std::uniform_real_distribution<float> part(0, 1);
		Vec2 at = corner + area * Vec2{part(chance), part(chance)} + way * age;
		// Grows during the first quarter of its life; the colour fades during the second half.
		float shown = size * (.5f + .5f * part(chance)) * std::min(1.f, age * 4);
		Colour colour = Colour{}.Faded(alpha * std::min(1.f, (1 - age) * 2));
		painter.Draw(toPixels, *picture, at - Vec2{shown, shown} * .5f, {shown, shown}, colour);
	}
}
