#pragma once
#include "engine/ui/Graphic.h"

// A band of stripes, like the awning over a popup: an odd number of them, the first and the last with ends of their own.
// Of "awning" it draws the sprites awning-left, awning-odd, awning-even and awning-right.
class Stripes : public Graphic {
public:
	std::string sprite;
	float width = 84; // of one stripe, as near as the whole allows
	FIELDS_OF(Graphic, sprite, width)

	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
};
