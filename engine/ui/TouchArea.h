#pragma once
#include "engine/ui/Graphic.h"

// An invisible rectangle or ellipse that takes taps, for things in the hotel and for gaps in lists.
class TouchArea : public Graphic {
public:
	bool round = false;
	FIELDS_OF(Graphic, round)
	void Paint(Painter&, const Matrix&, float) override {}
	bool Catches(Vec2 point) const override;
};
