#pragma once
#include <map>
#include "engine/Tween.h"
#include "game/base/FaceType.h"
#include "game/ui/FocusHole.h"
#include "game/ui/TutorialManager.h"

class OrderBubble;
class StaffController;

// What a step waits for.
ENUM(ActiveByTrigger, FoodBubbleShow, // a guest wants something, or the audience of the stage
	OnClickFocus,                     // the player did what the step before asked for
	MainCharFinishAction,             // the waiter has done all that was tapped,
	ReceptionFinishAction,            // or the receptionist has
	StartGame, CusStorageBag,         // a guest has left its bag at the shelf,
	OnCusFinishHappy)                 // or was served
// What a tap does beside calling somebody: the booster works, and costs nothing.
ENUM(ActionFocus, None, UsingRocket, UsingGenie)

// One thing that the player learns.
struct TutModel {
	ActiveByTrigger trigger = ActiveByTrigger::OnClickFocus;
	std::string keyContent; // what is said
	FaceType faceType = FaceType::Girl;
	std::string focusByName; // what is to be tapped. If a tap can't do anything there, or there is none, one anywhere will do.
	std::string reason; // what is lit up too, to show what the tap is good for. Without one it is the guest who wants something.
	ActionFocus action = ActionFocus::None;
	// ---- of the first step
	bool createOneSpecialCus = false;       // the guest who comes is a special one
	std::vector<std::string> roomOverrides; // rooms that are dirty from the start
	FIELDS(trigger, keyContent, faceType, focusByName, reason, action, createOneSpecialCus, roomOverrides)
};

// Teaches how a level is played, while it is played: shows the next thing to tap whenever there is something to do, and nothing else
// can be tapped. One guest comes, and has all the time in the world; the others, and the clock, wait until the last step is done. A level
// that is left begins its tutorial anew.
//
// It lies in the hotel's scene with the steps of each level that teaches something. The things of the hotel don't know of it.
class TutorialController : public Component {
public:
	std::map<int, std::vector<TutModel>> tutConfigs; // by level
	FIELDS_OF(Component, tutConfigs)

	void Created() override;
	void Disabled() override { End(); }
	void Frame(float) override; // the window may have changed its shape

	void End(); // nothing more is taught in this level

	void OnPause() { tweenShow.Pause(); } // the next step waits
	void OnUnPause() { tweenShow.Play(); }

private:
	void OnStartGame();
	void OnBubbleShow(OrderBubble& bubble);
	void OnStaffFinishAction(StaffController& staff);
	void OnCusStorageBag() { Trigger(ActiveByTrigger::CusStorageBag); }
	void OnCusFinishHappy() { Trigger(ActiveByTrigger::OnCusFinishHappy); }
	void Trigger(ActiveByTrigger trigger);
	void ShowNext();
	void Show(const TutModel& step);
	void WaitForAnyTap(Object* target);
	void Point(Object& target, const std::vector<const Object*>& reason);
	std::vector<const Object*> ReasonFor(const TutModel& step) const;
	void OnClickFocus(Ref<Object> target);
	void Hide();
	void FinishTutorial(); // and the level goes on

	const std::vector<TutModel>* steps = nullptr; // none: there is nothing to learn, or not any more
	size_t currentStep = 0;                       // the next one
	bool isShown = false;                         // the one before it still waits for its tap
	Tween tweenShow;
	Vec2 screen;
	Ref<OrderBubble> order; // what somebody wants, if anybody does
};
