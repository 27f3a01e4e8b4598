#pragma once
#include "engine/ui/Graphic.h"

struct Sprite;
struct SpriteData;

ENUM(Fill, Left, Right, Bottom, Top, Clock)

// A picture: a sprite of an atlas, or one that was downloaded. Without a sprite it is a plain rectangle.
class Image : public Graphic {
public:
	std::string sprite;
	Colour colour;
	bool keepAspect = false; // as large as it fits into the object's rectangle
	float fill = 1;          // the shown part
	Fill fillFrom = Fill::Left;
	FIELDS_OF(Graphic, sprite, colour, keepAspect, fill, fillFrom)

	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
	Vec2 Wanted() const override;
	bool HasTwinFor(Look state) const; // a sprite that shows this state of a button

private:
	const Sprite* Find() const;
	Colour Shade() const;
	void PaintPart(Painter& painter, const Matrix& toPixels, Vec2 corner, Vec2 size, Colour shade) const;

	// What was found, and for what.
	mutable const Sprite* found = nullptr;
	mutable std::string foundName;
	mutable int foundEdition = -1;
	mutable Look foundLook = Look::Normal;
	mutable bool showsLook = false; // it is a twin for that look
};
