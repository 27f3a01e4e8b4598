#pragma once
#include "engine/Object.h"

class Painter;

// Anything visible. Drawn in the order of the screen's sorted list; taps walk the same list backwards.
class Graphic : public Component {
public:
	virtual void Paint(Painter& painter, const Matrix& toPixels, float alpha) = 0;
	// The size it would like to have, for rows, columns and objects without a size of their own.
	virtual Vec2 Wanted() const { return object->size; }
	// Whether a tap at this point of the object's units lands here. Even a transparent picture takes taps.
	virtual bool Catches(Vec2 /*point*/) const { return true; }
};
