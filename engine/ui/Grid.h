#pragma once
#include "engine/ui/Align.h"
#include "engine/ui/Element.h"

// Places its active children in rows, from the upper left corner on. All cells are as large as the largest child.
class Grid : public Element {
public:
	int columns = 0; // 0: as many as there is room for
	Vec2 gap{16, 16};
	Vec2 padding;
	Align align = Align::Middle; // of every row, also of the last one
	FIELDS_OF(Element, columns, gap, padding, align)

	Vec2 Wanted() const override;
	void Arrange(float Vec2::*axis) override;

private:
	Vec2 Cell() const;
	int Count() const;
	int Columns(float cellWidth) const;
};
