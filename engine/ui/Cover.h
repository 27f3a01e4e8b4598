#pragma once
#include "engine/Painter.h"
#include "engine/ui/Graphic.h"

// Darkens everything behind it, but for some holes. It takes the taps on those too: whoever wants them lies in front.
class Cover : public Graphic {
public:
	Colour colour{29, 40, 80, 184};
	FIELDS_OF(Graphic, colour)

	std::vector<Hole> holes; // in the object's units

	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override {
		painter.FillAround(toPixels, object->Corner(), object->Size(), colour.Faded(alpha), holes);
	}
};
