#pragma once
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Touch.h"

// A button that gives way under the finger and springs back: {"Button": {}, "ButtonAnim": 0.9}
class ButtonAnim : public Graphic, public PressListener {
public:
	float pressed = 0.8f; // its size meanwhile
	FIELDS_OF(Graphic, pressed)

	void ZoomButton(); // springs without a press

	void Created() override;
	void Disabled() override;
	void Pressed(Vec2 at) override;
	void Released(Vec2 at, bool inside) override;

	void Paint(Painter&, const Matrix&, float) override {}
	// All of the button, though it has shrunk: the finger may rest on its edge.
	bool Catches(Vec2 point) const override { return Graphic::Catches(point * (object->scale.x / startScale)); }

private:
	float startScale = 1;
	bool down = false;
	Tween motion;
};
