#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/Localised.h"
#include "game/base/FaceType.h"
#include "game/ui/FocusHole.h"

struct BubbleTutData {
	std::string keyContent;             // the term "Tutorial/<keyContent>"
	FaceType faceType = FaceType::Girl; // the receptionist, or the waiter
	bool isShowTap = false;             // a finger says that a tap anywhere goes on
};

// Somebody who tells the player something, at the lower edge of the screen. Lies in front of the spotlight, and taps pass through.
class TutorialManager : public Component {
public:
	Ref<Object> bubble, panel, tapToSkip;
	Ref<Localised> txtContent;
	Ref<Skeleton> face;
	FIELDS_OF(Component, bubble, panel, tapToSkip, txtContent, face)

	static void ShowBubble(const BubbleTutData& data); // takes the place of the present one
	static void HideBubble();
	// Steps aside if it would cover it, to where there is more room; if that isn't enough it rises.
	static void MakeRoomFor(const FocusModel& hole);
	// Leaves free why something shall be tapped, if the screen is wide enough: to the left, or to the right past the hole and its hand.
	static void StepAsideFor(const FocusModel& reason, const FocusModel& hole);

private:
	void Come(const BubbleTutData& data);
	void Leave();
};
