#pragma once
#include "engine/ui/Element.h"
#include "engine/ui/Touch.h"

// Moves an object that is larger than its parent: by dragging, with the wheel, or from code. The parent is the view; with a Mask it cuts
// off what doesn't fit. A row that is shorter than the view stands in its middle, a short column at its top.
class ScrollView : public Element, public DragListener {
public:
	Ref<Object> content;
	Ref<Object> thumb; // of the scroll bar: its parent is the track, which disappears when everything fits
	bool horizontal = false, vertical = true;
	FIELDS_OF(Element, content, thumb, horizontal, vertical)

	Vec2 scrolled;                    // how far, to the right and downwards
	Vec2 Range() const;               // how far it can go
	void BringIntoView(Object& item); // to the middle, as far as the ends allow

	void Arrange(float Vec2::*axis) override;
	void Frame(float) override;
	bool WantsDrag(Vec2 way) override;
	void Dragged(Vec2 at) override;
	void DragEnded(Vec2 at) override;
	bool Wheeled(float notches) override;
	void Disabled() override;

protected:
	Vec2 speed;
	Vec2 pulled;  // where the finger would like to have it,
	Vec2 stretch; // and how far it gives way beyond its ends
	bool dragging = false;

private:
	void ArrangeThumb(float Vec2::*axis);
	void Pull(Vec2 to);

	Vec2 finger, moved; // since the last frame
};
