#pragma once
#include "engine/Component.h"
#include "engine/ui/Touch.h"

// Lets the player look around in the town: drags and zooms its object, which goes on covering the whole of its parent.
class MapCameraController : public Component, public DragListener {
public:
	float nearest = 1.7f; // how large everything can be seen
	FIELDS_OF(Component, nearest)

	bool WantsDrag(Vec2) override;
	void Dragged(Vec2 at) override;
	bool Wheeled(float notches) override;
	void Frame(float) override; // the window may have changed its shape

private:
	void SetScale(float scale);
	void StayInside();
	std::optional<Vec2> grip; // where the finger was last
};
