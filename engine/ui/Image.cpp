/*
 * Draws a sprite, a part of one, or a plain rectangle where no sprite is named. Find looks the
 * picture up, prefers the twin for the present look, and keeps the answer until the name, the look
 * or the painter's edition changes. Shade changes the colour only where no twin shows the look
 * already. PaintPart uses what Find has left in found, so Find must have succeeded before it.
 */
#include "engine/ui/Image.h"
#include "engine/Atlas.h"
#include "engine/Painter.h"

static std::string TwinFor(const std::string& name, Look look) {
	if (look == Look::Pressed && Painter::Has(name + "-down")) return name + "-down";
	if (look == Look::Disabled) {
		// The last part of the name gives way: "button-teal" becomes "button-grey". A name without
		// a hyphen is kept whole, so "star" looks for "star-grey".
		std::string grey = name.substr(0, name.rfind('-')) + "-grey";
		if (Painter::Has(grey)) return grey;
	}
	return name;
}

bool Image::HasTwinFor(Look state) const { return TwinFor(sprite, state) != sprite; }

const Sprite* Image::Find() const {
	if (foundEdition == Painter::Edition() && foundLook == look && foundName == sprite) return found;
	std::string twin = TwinFor(sprite, look);
	found = sprite.empty() ? nullptr : Painter::Find(twin);
	showsLook = twin != sprite;
	foundName = sprite;
	foundEdition = Painter::Edition();
	foundLook = look;
	return found;
}

Vec2 Image::Wanted() const {
	const Sprite* picture = Find();
	return picture ? Painter::SizeOf(*picture) : Vec2();
}

Colour Image::Shade() const {
	if (look == Look::Normal || showsLook || sprite.empty()) return colour;
	if (look == Look::Disabled) return colour.Faded(.5f);
	auto part = [](uint8_t light, int of) { return static_cast<uint8_t>(light * of / 255); };
	return {part(colour.r, 247), part(colour.g, 232), part(colour.b, 208), colour.a}; // as in a warm shadow
}

void Image::Paint(Painter& painter, const Matrix& toPixels, float alpha) {
	Vec2 size = object->Size(), corner = object->Corner();
	const Sprite* picture = Find();
	Colour shade = Shade().Faded(alpha);
	// A sprite that is named but can't be found draws nothing, not even the rectangle.
	if (!picture) {
		if (sprite.empty()) painter.Fill(toPixels, corner, size, shade);
		return;
	}
	if (keepAspect) {
		Vec2 natural = Painter::SizeOf(*picture);
		// The smaller ratio fits both sides: 200 × 100 in a square of 100 gives .5, so 100 × 50,
		// moved up by 25.
		Vec2 fitted = natural * std::min(size.x / natural.x, size.y / natural.y);
		corner = corner + (size - fitted) * .5f;
		size = fitted;
	}
	if (fill >= 1) return painter.Draw(toPixels, *picture, corner, size, shade);
	if (fill > 0) PaintPart(painter, toPixels, corner, size, shade);
}

void Image::PaintPart(Painter& painter, const Matrix& toPixels, Vec2 corner, Vec2 size, Colour shade) const {
	if (fillFrom == Fill::Clock) return painter.DrawPie(toPixels, *found, corner, size, fill, shade);
	const SpriteData& data = Painter::DataOf(*found);
	bool across = fillFrom == Fill::Left || fillFrom == Fill::Right;
	bool atEnd = fillFrom == Fill::Right || fillFrom == Fill::Top;
	float Vec2::*axis = across ? &Vec2::x : &Vec2::y;
	Vec2 part = size;
	part.*axis *= fill;
	if (atEnd) corner.*axis += size.*axis - part.*axis;
	if (data.slice > 0) return painter.Draw(toPixels, *found, corner, part, shade); // a bar keeps its round ends

	Vec2 whole = Painter::SizeOf(*found) * data.scale, from{data.out[0], data.out[1]}, shown = whole;
	shown.*axis *= fill;
	// In the picture y runs downwards, in the object upwards. So Bottom shifts the source here,
	// while Top has shifted the corner above.
	if (fillFrom == Fill::Right || fillFrom == Fill::Bottom) from.*axis += whole.*axis - shown.*axis;
	painter.DrawPart(toPixels, *found, corner, part, from, shown, shade);
}
