/*
 * Cuts the object's width into stripes and draws one sprite for each, passing over a sprite that
 * isn't found.
 */
#include "engine/ui/Stripes.h"
#include "engine/Painter.h"

void Stripes::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	Vec2 size = object->Size(), corner = object->Corner();
	// | 1 makes an even number odd: 500 / 84 rounds to 6 and becomes 7.
	int count = std::max(3, static_cast<int>(std::lround(size.x / width)) | 1);
	// Neighbours share a rounded edge, so they neither gap nor overlap.
	auto edge = [&](int index) { return std::round(size.x * static_cast<float>(index) / static_cast<float>(count)); };
	for (int i = 0; i < count; ++i) {
		const char* piece = i == 0 ? "-left" : i == count - 1 ? "-right" : i % 2 ? "-odd" : "-even";
		if (const Sprite* found = Painter::Find(sprite + piece))
			painter.Draw(
				toPixels, *found, {corner.x + edge(i), corner.y}, {edge(i + 1) - edge(i), size.y}, Colour().Faded(alpha));
	}
}
