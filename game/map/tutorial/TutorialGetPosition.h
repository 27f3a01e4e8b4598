#pragma once
#include "engine/Component.h"

// Marks its object as something that tutorials on the map point at: {"TutorialGetPosition": "play"}. Code may add one, too.
class TutorialGetPosition : public Component {
public:
	std::string objectName;
	FIELDS_OF(Component, objectName)
};
