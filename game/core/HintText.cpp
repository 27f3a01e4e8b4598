/*
 * Keeps at most one hint, held in present. Show removes the old one before it opens and places the
 * next, and Frame takes it away on a tap elsewhere or when its target is gone.
 */
#include "game/core/HintText.h"
#include "engine/Input.h"
#include "engine/Tween.h"
#include "engine/ui/Screen.h"
#include "game/core/UIUtils.h"

constexpr float ShownFor = 3;
constexpr float Hasty = 0.5f; // a second tap beside the button, right after the first, doesn't close it

static Ref<HintText> present;

void HintText::Hide() {
	if (present) present->object->Destroy();
}

void HintText::Show(Object& target, const std::string& msg, const TextParameters& i18nParams) {
	// Asked before Hide destroys the hint. A second Show for the same target only closes it.
	bool again = present && present->target == &target;
	Hide();
	if (again) return;
	HintText* hint = UIUtils::OpenOverlay<HintText>("Prefabs/UI/Common/UIHintText");
	if (!hint) return;
	present = hint;
	hint->target = &target;
	hint->txtMsg->Show(msg, i18nParams);
	hint->PointAtTarget();
	Animate(hint).ScaleTo(hint->object, 1.1f, 0.15f).ScaleTo(hint->object, 1, 0.15f).Real();
	Later(hint, ShownFor, [] { Hide(); }).Real();
}

void HintText::PointAtTarget() {
	UIUtils::PlaceOnScreen(*object, *target, {0.5f, 1});
	tail->SetWorldAt({Screen::MiddleOf(*target).x, tail->WorldAt().y});
}

void HintText::Frame(float) {
	auto& pointer = Input::GetPointer();
	shown += World::Get().realStep;
	bool tapped = pointer.wentDown && shown > Hasty;
	// A tap on the target is left alone here: if it calls Show, that closes the hint, but would
	// open it anew were it hidden already.
	if (!target || !target->Live() || (tapped && !Screen::Get().Reaches(*target, pointer.at))) Hide();
}
