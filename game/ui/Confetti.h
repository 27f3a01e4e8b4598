#pragma once
#include "engine/ui/Graphic.h"

// Coloured paper that rains over its object's rectangle: {"left": 0, "right": 0, "top": 0, "bottom": 0, "Confetti": {}}
class Confetti : public Graphic {
public:
	int pieces = 70;
	FIELDS_OF(Graphic, pieces)

	void Frame(float seconds) override { time += seconds; }
	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
	bool Catches(Vec2) const override { return false; }

private:
	float time = 0;
};
