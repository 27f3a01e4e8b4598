#pragma once
#include "engine/Tween.h"
#include "engine/ui/Touch.h"

// Lets the player look around in the town, or wherever the scene plays: drags and zooms its object, which goes on covering the whole of
// its parent.
class MapCameraController : public Component, public DragListener {
public:
	float nearest = 1.7f; // how large everything can be seen
	FIELDS_OF(Component, nearest)

	void GoTo(const Object& target, float seconds = 0); // which comes into the middle, as far as the edges allow
	// Glides to it, so near that all of it can be seen between what covers the screen's upper and lower edge. Until Uncover, the place may
	// be pushed up beyond its lower edge.
	void ShowBetween(const Object& thing, float above, float below);
	void Uncover();

	bool WantsDrag(Vec2) override;
	void Dragged(Vec2 at) override;
	bool Wheeled(float notches) override;
	void Frame(float) override; // the window may have changed its shape

private:
	float Possible(float scale) const; // the nearest one that covers the screen
	void SetScale(float scale);
	Vec2 Inside(Vec2 place) const; // the nearest one that shows no edge
	std::optional<Vec2> grip;      // where the finger was last
	float covered = 0;             // at the lower edge
	Tween going, uncovering;
};
