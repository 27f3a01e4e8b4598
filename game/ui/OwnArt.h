#pragma once
#include "engine/Component.h"

// The pictures of a feature that isn't always on the screen. They are in memory while something shows them: {"OwnArt": "art/worldtour"}
class OwnArt : public Component {
public:
	std::string atlas;
	FIELDS_OF(Component, atlas)

	// For whoever isn't a component, and may need the same ones: they go with the last one who needs them.
	static void Need(const std::string&atlas), NeedNoMore(const std::string&atlas);

	void Created() override;
	void Destroyed() override;
};
