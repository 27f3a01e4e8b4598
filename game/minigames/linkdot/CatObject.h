#pragma once
#include "engine/ui/Image.h"

namespace LinkDot {
// The cat of the house. It tries every finished carpet, until the finger comes near, or for a while.
class CatObject : public Component {
public:
	Ref<Image> imgCat;
	FIELDS_OF(Component, imgCat)

	void Try(Vec2 world);
	void GoHome();

	void Created() override { home = object->at; }
	void Frame(float) override;

private:
	void Jump(Vec2 to, const char* then);
	Vec2 home;
	bool isResting = false; // on a carpet
};
}
