// What components hear of the player's finger, beside being components. Places are in world units.
#pragma once
#include "engine/Geometry.h"

// A press goes to the topmost object under the finger, or to the nearest one above it in the tree that has such a component; all of that
// object's components hear it. The release goes to the same object, wherever the finger is by then.
class PressListener {
public:
	virtual ~PressListener() = default;
	virtual void Pressed(Vec2 /*at*/) {}
	// `inside` is false if the finger has left the object, or began to drag something else.
	virtual void Released(Vec2 /*at*/, bool /*inside*/) {}
};

// Whoever lies under the pressed finger is asked while it moves, the nearest first, until one wants the drag and gets it.
class DragListener {
public:
	virtual ~DragListener() = default;
	virtual bool WantsDrag(Vec2 way) = 0;
	virtual void Dragged(Vec2 /*at*/) {}
	virtual void DragEnded(Vec2 /*at*/) {}
	// The mouse wheel was turned above it. False hands it on.
	virtual bool Wheeled(float /*notches*/) { return false; }
};
