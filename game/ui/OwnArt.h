#pragma once
#include "engine/Component.h"

// The pictures of a feature that isn't always on the screen. They are in memory while something shows them: {"OwnArt": "art/worldtour"}
class OwnArt : public Component {
public:
	std::string atlas;
	FIELDS_OF(Component, atlas)

	void Created() override;
	void Destroyed() override;
};
