#pragma once
#include "engine/ui/Graphic.h"

// A cloth that waves in the wind. Its pole stands at the left side of its object; the picture hangs from a pole at its top.
class Flag : public Graphic {
public:
	std::string sprite;
	FIELDS_OF(Graphic, sprite)

	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
	bool Catches(Vec2) const override { return false; }
};
