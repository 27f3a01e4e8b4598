#pragma once
#include "engine/ui/Element.h"

class Painter;

// Anything visible. Drawn in the order of the screen's sorted list; taps walk the same list backwards.
class Graphic : public Element {
public:
	virtual void Paint(Painter& painter, const Matrix& toPixels, float alpha) = 0;
	// Whether a tap at this point of the object's units lands here. Even a transparent picture takes taps.
	virtual bool Catches(Vec2 point) const;
	// Whether it stands for a picture of the whole screen: what lies behind isn't drawn.
	virtual bool HidesAll() const { return false; }
	Graphic* AsGraphic() override { return this; }

	Look look = Look::Normal; // told by the screen, for the parts of a button
};
