#pragma once
#include "engine/Object.h"

// Marks its object as something that tutorials on the map point at, by a name of its own or else by the object's.
class TutorialGetPosition : public Component {
public:
	std::string objectName;
	FIELDS_OF(Component, objectName)

	const std::string& Name() const { return objectName.empty() ? object->name : objectName; }
};
