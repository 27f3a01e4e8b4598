#pragma once
#include "engine/Object.h"

// Before a level little lanterns hang from the awning while the old lord has a cold; a bat sleeps among them if the level is hard.
class CandyTimer : public Component {
public:
	Ref<Object> halloweenDeco, batHard;
	Ref<Object> candyTimer; // each sweet counts twice
	FIELDS_OF(Component, halloweenDeco, batHard, candyTimer)

	void CheckShowBatDeco(bool hardLevel);
};
