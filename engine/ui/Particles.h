#pragma once
#include "engine/ui/Graphic.h"

// Small pictures that rise from an object's area and fade, again and again: soap bubbles, sparks, the Zs of a sleeper.
class Particles : public Graphic {
public:
	std::string sprite;
	int count = 6;     // seen at once
	float seconds = 1; // that each is seen
	float size = 32;
	Vec2 way{0, 60}; // how far they go
	FIELDS_OF(Graphic, sprite, count, seconds, size, way)

	void Enabled() override; // they begin anew
	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
	bool Catches(Vec2) const override { return false; }

private:
	double begun = 0;
};
