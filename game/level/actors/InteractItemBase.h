#pragma once
#include "engine/Object.h"
#include "engine/ui/Touch.h"

// Something that a tap on an object of the hotel can do. An object may have several, and a tap reaches them all: each looks whether it is
// meant. The prefabs/level/Place below the object says which place of the hotel it is.
class InteractItemBase : public Component, public PressListener {
public:
	virtual void OnTouchButton() = 0;
	int PositionId() const;

	void Pressed(Vec2 at) override; // only counts while the level is played
};
