#pragma once
#include "engine/ui/Align.h"
#include "engine/ui/Element.h"

// Places its active children side by side. One with `grow` gets a share of the free room. An object without a size of its own
// becomes as large as they need. Children that hang on both of its sides (left and right in a column) keep to them.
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
	void ArrangeAlong();
	void ArrangeAcross(float Vec2::*axis);
	void Place(Object& child, float Vec2::*axis, float start) const;
};

// Places its active children below each other.
class Column : public Row {
public:
	Column() { along = &Vec2::y; }
};
