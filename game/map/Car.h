#pragma once
#include "engine/ui/Graphic.h"

struct SpriteData;

// A car, seen from whichever side it turns to the player. Its picture shows it in a row from behind to the front, driving away, then
// more and more to the right, then towards the player; to the left it is the mirror image.
class Car : public Graphic {
public:
	std::string sprite;
	FIELDS_OF(Graphic, sprite)

	Vec2 ahead{1, 0}; // where it drives

	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
	Vec2 Wanted() const override;
	bool Catches(Vec2) const override { return false; }
};
