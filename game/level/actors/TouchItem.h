#pragma once
#include "engine/ui/Image.h"

// A place of the hotel from which rings can spread, to show where to tap. Part of prefabs/level/Place.
class TouchItem : public Component {
public:
	int touchId = -1;
	std::vector<Ref<Image>> listImage; // as many rings as can be seen at once
	FIELDS_OF(Component, touchId, listImage)

	void Show();
	void Created() override;
};
