#pragma once
#include <functional>
#include "engine/ui/Element.h"
#include "engine/ui/Touch.h"

// Calls its listeners when the finger is released over the object that it pressed. While it is pressed or can't be used, the pictures and texts
// below it show that: a picture "button-teal" has the twins "button-teal-down" and "button-grey".
class Button : public Element, public PressListener {
public:
	bool usable = true;
	bool locked = false; // ignores the player too, but looks as usual: while its popup appears
	bool escape = false; // the Escape key presses the topmost one of these
	FIELDS_OF(Element, usable, escape)

	void OnTap(std::function<void()> call) { listeners.push_back(std::move(call)); }
	void Tap(); // runs the listeners, even if the player can't use it

	void Show(View& view) override;
	void ShowBelow(View& view) override;
	void Pressed(Vec2 at) override;
	void Released(Vec2 at, bool inside) override;
	void Disabled() override { down = false; }

private:
	std::vector<std::function<void()>> listeners;
	bool down = false;
};
