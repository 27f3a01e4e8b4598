#pragma once
#include "engine/Component.h"

// A card of the help, or a part of its picture, that isn't there before the level in which it is new.
class GameHelpItem : public Component {
public:
	int fromLevel = 1;
	FIELDS_OF(Component, fromLevel)
};
