#pragma once
#include "engine/ui/Image.h"

namespace LinkDot {
// The cat of the house. It tries every finished carpet, and then goes back to its cushion.
class CatObject : public Component {
public:
	Ref<Image> imgCat;
	FIELDS_OF(Component, imgCat)

	void Try(Vec2 world);
	void GoHome();

	void Created() override { home = object->at; }

private:
	void Jump(Vec2 to, const char* then);
	Vec2 home;
};
}
