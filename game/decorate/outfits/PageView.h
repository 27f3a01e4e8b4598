#pragma once
#include "engine/Tween.h"
#include "engine/ui/Touch.h"

// Pages side by side, of which one is seen. A finger pushes them on, one at a time.
class PageView : public Component, public DragListener {
public:
	Ref<Object> pages; // a row without gaps; its parent cuts off the others
	FIELDS_OF(Component, pages)

	int page = 0;
	std::function<void()> onTurn;
	void GoTo(int newPage, float seconds = .3f); // the nearest that there is

	bool WantsDrag(Vec2 way) override;
	void Dragged(Vec2 at) override;
	void DragEnded(Vec2 at) override;

private:
	float PlaceOf(int number) const;
	Tween turning;
	float pressed = 0;
};
