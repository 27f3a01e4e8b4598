#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/eventbus/MapEvents.h"

// A column of buttons that may be longer than its place: then arrows lead on. One has a dot while something new waits out of sight there.
class AutoCheckScrollBtn : public ScrollView {
public:
	Ref<Button> btnUp, btnDown;
	Ref<Object> newsAbove, newsBelow;
	FIELDS_OF(ScrollView, btnUp, btnDown, newsAbove, newsBelow)

	Object* ScrollToBtn(const std::string& btnName); // none, and nothing happens, if it doesn't show

	void Started() override;
	void Frame(float seconds) override;
	void OnMapChange(OnMapChangeEvent) { ScrollTo(1, 0.1f); }

private:
	float Position() const; // 1 at the top, 0 at the bottom
	void ScrollTo(float position, float seconds);
	void MoveTo(float y, float seconds);
	float PlaceOf(Object& button); // to which it scrolls to show that one
	Object* OutOfSight(bool below, bool isNew = false) const; // the nearest one there
	void Lead(bool below);
	Tween motion;
};
