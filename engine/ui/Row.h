#pragma once
#include "engine/ui/Align.h"
#include "engine/ui/Element.h"

// Places its active children side by side. One with `grow` gets a share of the free room. An object without a size of its own
// becomes as large as they need. Children that hang on both of its sides (left and right in a column) keep to them. Where room is
// short, texts give way; a child that needs none, like an empty text, takes no gap either.
class Row : public Element {
public:
	float gap = 16;
	Vec2 padding;
	Align align = Align::Middle;
	VerticalAlign vertical = VerticalAlign::Middle;
	FIELDS_OF(Element, gap, padding, align, vertical)

	Vec2 Wanted() const override;
	void Arrange(float Vec2::*axis) override;

protected:
	float Vec2::*along = &Vec2::x;

private:
	bool TakesRoom(const Object& child) const;
	void ArrangeAlong();
	float Squeeze(float missing); // what it gained
	void ArrangeAcross(float Vec2::*axis);
	void Place(Object& child, float Vec2::*axis, float start) const;
};

// Places its active children below each other.
class Column : public Row {
public:
	Column() { along = &Vec2::y; }
};
