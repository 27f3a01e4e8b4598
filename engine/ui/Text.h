#pragma once
#include "engine/ui/Align.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Paragraph.h"

// Letters, shown as they are: nothing in the text has a meaning of its own but a line break.
class Text : public Graphic {
public:
	std::string text;
	float size = 32;
	Colour colour{43, 58, 107, 255};
	Align align = Align::Middle;
	VerticalAlign vertical = VerticalAlign::Middle;
	bool wrap = false;       // into lines as wide as the object
	bool fit = true;         // letters shrink until the text fits into the object,
	float least = 24;        // but not below this size
	bool counts = false;     // a number that changes: it keeps its place, although some digits are narrower
	float lineHeight = 1.2f; // as a part of the size
	float outline = 0;       // how far it reaches beyond the letters; a tenth of the size looks right
	Colour outlineColour{29, 40, 80, 255};
	Vec2 shadow; // its shift; none at 0
	Colour shadowColour{29, 40, 80, 90};
	Colour disabledColour{142, 132, 104, 255}; // on a button that can't be used
	FIELDS_OF(Graphic, text, size, colour, align, vertical, wrap, fit, least, counts, lineHeight, outline, outlineColour, shadow,
		shadowColour, disabledColour)

	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
	// The width without wrapping, and the height of the lines at the present width.
	Vec2 Wanted() const override;
	bool Catches(Vec2) const override { return false; } // taps go to what lies behind the letters

	float ShownSize() const; // of the letters, after fitting

private:
	const std::vector<Paragraph::Line>& LinesAt(float letterSize, float width) const;
	Paragraph& Measured() const;
	mutable Paragraph paragraph;
};
