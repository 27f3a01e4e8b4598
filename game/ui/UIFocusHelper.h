#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Cover.h"
#include "game/ui/FocusHole.h"

// The tutorial's spotlight: darkens the screen but for some holes, and takes all taps. What lies behind a hole isn't tapped: the hole's
// callback does what that would have done.
//
//   UIFocusHelper::SetFocusOne({.center = Screen::MiddleOf(*btnPlay->object), .size = {200, 80},
//       .handIndex = UIFocusHandAnim::CLICK, .OnClickFocusCallback = [this] { Play(); }});
class UIFocusHelper : public Component {
public:
	Ref<Cover> cover;
	Ref<Button> btnBackground;
	Ref<Object> holes, hand, finger, ripple;
	FIELDS_OF(Component, cover, btnBackground, holes, hand, finger, ripple)

	static void TakeTaps();                           // no hole yet
	static void SetFocusOne(const FocusModel& model); // and no other
	static void AddOneFocus(const FocusModel& model); // replaces the one of its type
	// For targets that move. Nothing happens if there is no such hole; one that still waits opens.
	static void ChangeOldFocusPositionSize(UIFocusType type, Vec2 center, Vec2 size);
	static void HideFocus(); // the end
	static bool IsOn();
	static void ShowBlur(); // the darkness comes slowly,
	static void HideBlur(); // or goes at once; taps are still taken

	void Created() override;

private:
	void Clear();
	void Add(const FocusModel& model);
	void Open(FocusHole& hole);
	void PlaceHand(const FocusHole& hole);
	void OnClickBackground();
	std::vector<FocusHole*> OpenHoles() const; // in the order of their types

	Tween blur, tapping;
};
