#pragma once
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Touch.h"

// Where a hole is, and its shape: each of these exists once.
ENUM(UIFocusType, Circle1, Circle2, Circle3, Rect1, Rect2, Rect3)
// Where the hand lies, seen from the hole.
ENUM(UIFocusHandDirection, BOTTOM_RIGHT, BOTTOM_LEFT, TOP_LEFT, TOP_RIGHT)
ENUM(UIFocusHandAnim, NONE, CLICK, DOUBLE_CLICK)

// One hole that the spotlight shall have, and what the player's taps do.
struct FocusModel {
	UIFocusType type = UIFocusType::Circle1;
	Vec2 center;                // in the world
	Vec2 size;                  // how far it reaches from there, in canvas units
	bool isShowImage = true;    // a bright line around it,
	bool playCircleAnim = true; // which draws itself
	UIFocusHandAnim handIndex = UIFocusHandAnim::NONE;
	UIFocusHandDirection handDirection = UIFocusHandDirection::BOTTOM_RIGHT;
	float delayCircleTime = 0; // before it opens, in real time
	bool isCheckDoubleTap = false, isCheckHold = false;
	bool escape = false; // the Escape key taps it, too

	std::function<void()> OnClickFocusCallback, OnDoubleClickFocusCallback, OnHoldFinishCallback;
	std::function<void()> OnClickBackgroundCallback; // beside all holes

	static FocusModel Around(UIFocusType type, const std::vector<const Object*>& things); // as last laid out
	bool Touches(const FocusModel& other) const;
	bool Shows(const FocusModel& other) const; // like a room that of its guest
};

// An open hole: its rim, and the finger on it.
class FocusHole : public Graphic, public PressListener {
public:
	FocusModel model;

	bool Round() const { return model.type <= UIFocusType::Circle3; }
	void DrawRimAnew();
	void Paint(Painter& painter, const Matrix& toPixels, float alpha) override;
	bool Catches(Vec2 point) const override;
	void Pressed(Vec2 at) override;
	void Released(Vec2 at, bool inside) override;

private:
	float rim = 1; // the drawn part
	Tween waiting; // for the second tap, or the end of the hold
};
