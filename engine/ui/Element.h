#pragma once
#include "engine/Object.h"

class Graphic;

enum class Look { Normal, Pressed, Disabled };

// How an object is shown. It is handed down the tree, each object adding its share.
struct View {
	Matrix toWorld;
	float alpha = 1;
	int64_t order = 0;  // what lies in front has the higher one
	int enclosure = -1; // see Screen
	Look look = Look::Normal;
	bool touchable = true;
};

// A component that has a say in what the screen looks like.
class Element : public Component {
public:
	// The size it would like to have. It counts where the object has no size of its own, or lies in a row or column.
	virtual Vec2 Wanted() const { return {}; }
	// Places the object's children, first along x, then along y, when the object's own size is known.
	virtual void Arrange(float Vec2::* /*axis*/) {}
	// Changes how the object is shown, with everything below it; then how only what lies below it is shown.
	virtual void Show(View& /*view*/) {}
	virtual void ShowBelow(View& /*view*/) {}

	Element* AsElement() override { return this; }
	virtual Graphic* AsGraphic() { return nullptr; }
};
