#pragma once
#include "engine/ui/Graphic.h"

// While it is active, everything behind it is out of reach, wherever the player taps.
class TouchBlocker : public Graphic {
public:
	bool hidesAll = false; // what it belongs to covers the whole screen
	FIELDS_OF(Graphic, hidesAll)

	void Paint(Painter&, const Matrix&, float) override {}
	bool Catches(Vec2) const override { return true; }
	bool HidesAll() const override { return hidesAll; }
};
