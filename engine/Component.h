#pragma once
#include "engine/Ref.h"

class Element;
class Object;
class Routine;
using RoutineId = uint64_t;

// A behaviour on an object. Its steps, in their order:
// Created and Enabled inside the call that adds it (on an inactive object: at its first activation), Started on the next frame,
// Frame on every frame while it is active, Disabled and Enabled when it is switched off and on, Disabled and Destroyed at its end.
class Component : public Mortal {
public:
	Object* object = nullptr;

	virtual void Created() {}
	virtual void Enabled() {}
	virtual void Started() {}
	virtual void Frame(float /*seconds of game time*/) { wantsFrames = false; } // whoever doesn't override it isn't asked again
	virtual void Disabled() {}
	virtual void Destroyed() {}
	virtual void EachField(FieldVisitor&) {}
	virtual Element* AsElement() { return nullptr; } // the screen asks all in each frame: no time for a cast

	// Starts a course of events that ends when the object is switched off or destroyed. 0: refused, because it is off already.
	RoutineId Run(Routine routine);
	template <class T> T* Get() const;

private:
	friend class Object;
	friend class World;
	bool created = false, enabled = false, started = false, wantsFrames = true;
};
