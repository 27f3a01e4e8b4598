/*
 * Runs a level's tutorial as a list of steps, each waiting for its trigger. Signals from the
 * level, the guests, the staff and the order bubbles all end in Trigger, which after a short delay
 * lets ShowNext advance currentStep and Show put up the bubble and the focus. A tap comes back
 * through OnClickFocus, which carries it out and either triggers the next step or finishes. A null
 * steps pointer means that no tutorial is running, and Trigger then ignores every signal.
 */
#include "game/level/tutorial/TutorialController.h"
#include "engine/World.h"
#include "engine/ui/Screen.h"
#include "game/base/GameAnalytics.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerController.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemBase.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/OrderBubble.h"
#include "game/level/actors/PlayerController.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIFocusHelper.h"

constexpr float LookFirst = .5f; // so long the player sees what happened before the next step covers it

void TutorialController::Created() {
	GamePlayManager::onStartLevel.Add<&TutorialController::OnStartGame>(this);
	OrderBubble::onShowOrder.Add<&TutorialController::OnBubbleShow>(this);
	StaffController::onFinishAction.Add<&TutorialController::OnStaffFinishAction>(this);
	CustomerController::onStorageBag.Add<&TutorialController::OnCusStorageBag>(this);
	CustomerController::onFinishHappy.Add<&TutorialController::OnCusFinishHappy>(this);
	GamePlayManager::onGamePause.Add<&TutorialController::OnPause>(this);
	GamePlayManager::onUnPause.Add<&TutorialController::OnUnPause>(this);
}

static Object* Find(const std::string& name) { return name.empty() ? nullptr : World::Get().root.Find(name); }

void TutorialController::OnStartGame() {
	auto found = tutConfigs.find(GamePlayManager::currentLevel);
	// Only normal levels with at least one step are taught; the code below relies on front() being
	// there.
	if (GamePlayManager::currentMode != LevelModeType::Normal || found == tutConfigs.end() || found->second.empty()) return;
	steps = &found->second;
	currentStep = 0;
	GamePlayManager::isPreventTouch = GamePlayManager::isTimeHeld = true;
	GamePlayManager::isSpecialTaught = steps->front().createOneSpecialCus && GamePlayConfig::Instance()->HasSpecialCus();
	for (auto& name : steps->front().roomOverrides)
		if (Object* room = Find(name)) room->Get<InteractToMove>()->ChangeStatus(ItemStatus::Dirty);
	// Only a first step that waits for StartGame appears now; with another trigger it stays
	// pending, though touch and time are already held.
	Trigger(ActiveByTrigger::StartGame);
}

// ---- one step after the other

void TutorialController::OnBubbleShow(OrderBubble& bubble) {
	order = &bubble;
	Trigger(ActiveByTrigger::FoodBubbleShow);
}
void TutorialController::OnStaffFinishAction(StaffController& staff) {
	bool waiter = &staff == PlayerController::Instance();
	Trigger(waiter ? ActiveByTrigger::MainCharFinishAction : ActiveByTrigger::ReceptionFinishAction);
}
void TutorialController::Trigger(ActiveByTrigger trigger) {
	// A signal that the next step doesn't wait for is dropped, not remembered.
	if (!steps || isShown || (*steps)[currentStep].trigger != trigger) return;
	// Set before the delay, not after it, so that a second signal within that half second can't
	// schedule the step again.
	isShown = true;
	tweenShow = Later(this, LookFirst, [this] { ShowNext(); }).Real();
	// The pause signal may have come before this timer existed, so a timer made during a pause has
	// to be stopped by hand.
	if (GamePlayManager::Instance()->IsPause()) tweenShow.Pause();
}

void TutorialController::ShowNext() {
	// From here on currentStep is the index of the following step, and the one on screen is
	// currentStep - 1.
	const TutModel& step = (*steps)[currentStep++];
	GameAnalytics::TrackEventGamePlayOld("GP_Tut", {{"step", static_cast<int>(currentStep)}, {"detail", step.keyContent}});
	Show(step);
}
void TutorialController::Frame(float) {
	Vec2 size = PopupManager::UiCanvas().Size();
	bool moved = std::exchange(screen, size) != size; // what is lit up is elsewhere now
	// During the delay isShown is already true but currentStep hasn't moved on, so currentStep - 1
	// would be the step before, or out of range for the first.
	if (moved && isShown && !tweenShow.Running()) Show((*steps)[currentStep - 1]);
}

void TutorialController::Show(const TutModel& step) {
	Object* target = Find(step.focusByName);
	if (!target && !step.focusByName.empty()) {
		Log::Error("The tutorial points at " + step.focusByName + ", which isn't there");
		return FinishTutorial(); // the player finds out alone
	}
	Screen::Get().LayoutNow();
	// A target without any InteractItemBase still takes a tap if the step has an action of its
	// own, such as the rocket.
	bool canBeTapped = target && (step.action != ActionFocus::None || target->GetBelow<InteractItemBase>());
	TutorialManager::ShowBubble({step.keyContent, step.faceType, !canBeTapped});
	canBeTapped ? Point(*target, ReasonFor(step)) : WaitForAnyTap(target);
}

void TutorialController::WaitForAnyTap(Object* target) {
	FocusModel hole = target ? FocusModel::Around(UIFocusType::Rect1, {target}) : FocusModel();
	// The hole and the background share one callback, and the null target means that no item is
	// touched.
	hole.OnClickFocusCallback = hole.OnClickBackgroundCallback = [this] { OnClickFocus(nullptr); };
	UIFocusHelper::SetFocusOne(hole);
}
void TutorialController::Point(Object& target, const std::vector<const Object*>& reason) {
	UIFocusHelper::HideFocus();
	FocusModel hole = FocusModel::Around(UIFocusType::Rect1, {&target});
	hole.OnClickFocusCallback = [this, target = Ref(&target)] { OnClickFocus(target); };
	hole.handIndex = UIFocusHandAnim::CLICK;
	// The second hole is left out if there is no reason to show or the first one already shows it.
	if (FocusModel why = FocusModel::Around(UIFocusType::Rect2, reason); !reason.empty() && !hole.Shows(why)) {
		// A tap on the reason counts as a tap on the target.
		why.OnClickFocusCallback = hole.OnClickFocusCallback;
		why.isShowImage = false;
		UIFocusHelper::AddOneFocus(why);
		TutorialManager::StepAsideFor(why, hole);
		if (hole.Touches(why)) hole.isShowImage = false;                                          // no line through a face,
		if (why.center.x > hole.center.x) hole.handDirection = UIFocusHandDirection::BOTTOM_LEFT; // nor the hand over it
	}
	UIFocusHelper::AddOneFocus(hole);
}
std::vector<const Object*> TutorialController::ReasonFor(const TutModel& step) const {
	// A named thing wins; otherwise the last order bubble serves as the reason, as long as it can
	// still be served, together with its guest's figure if there is one.
	if (const Object* thing = Find(step.reason)) return {thing};
	if (!order || !order->CanServe()) return {};
	auto* figure = order->object->Parent()->GetBelow<Skeleton>();
	return figure ? std::vector<const Object*>{order->object, figure->object} : std::vector<const Object*>{order->object};
}

void TutorialController::OnClickFocus(Ref<Object> target) {
	// This has to come first: while isShown is set, Trigger refuses everything, including the call
	// at the end of this method.
	Hide();
	if (target) target->EachBelow<InteractItemBase>([](auto& item) { item.OnTouchButton(); });
	ActionFocus action = (*steps)[currentStep - 1].action;
	if (action == ActionFocus::UsingRocket) GamePlayManager::onUsingRocket();
	if (action == ActionFocus::UsingGenie) GamePlayManager::onUsingGenie();
	if (currentStep == steps->size()) return FinishTutorial();
	Trigger(ActiveByTrigger::OnClickFocus);
}

void TutorialController::Hide() {
	isShown = false;
	tweenShow.Kill();
	UIFocusHelper::HideFocus();
	TutorialManager::HideBubble();
}
void TutorialController::End() {
	// Disabled may call this when no tutorial runs or after it has finished; touch is then left as
	// it is.
	if (!steps) return;
	Hide();
	steps = nullptr;
	GamePlayManager::isPreventTouch = false;
}
// End lifts only the touch lock, so time is released separately here. When the component is merely
// disabled, End runs alone.
void TutorialController::FinishTutorial() {
	End();
	GamePlayManager::Instance()->LetTimeGoOn();
}
