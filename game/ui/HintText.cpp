/*
 * Keeps at most one bubble, in `present`. Open removes the old one and makes a new one, unless the
 * same target was tapped again; Appear then places it, lets it pop up and starts the timer that
 * hides it. Frame hides it earlier, when the target is gone or the player taps elsewhere.
 */
#include "game/ui/HintText.h"
#include "engine/Input.h"
#include "engine/Tween.h"
#include "engine/ui/Screen.h"
#include "game/ui/UIUtils.h"

constexpr float Hasty = 0.5f; // a second tap beside the button, right after the first, doesn't close it

static Ref<HintText> present;

void HintText::Hide() {
	if (present) present->object->Destroy();
}

HintText* HintText::Open(const char* path, Object& target) {
	// Must be found out before Hide destroys the bubble that knows its target.
	bool again = present && present->target == &target;
	Hide();
	if (again) return nullptr;
	HintText* hint = UIUtils::OpenOverlay<HintText>(path);
	present = hint;
	if (hint) hint->target = &target;
	return hint;
}
void HintText::HangBelow() {
	object->pivot.y = 1;
	for (auto& part : object->Children()) {
		part->at.y *= -1;
		part->pivot.y = 1 - part->pivot.y;
		// Mirrors the anchors and swaps them, so that the lower one stays first: 0.2 and 0.5
		// become 0.5 and 0.8.
		std::tie(part->anchorMin.y, part->anchorMax.y) = std::pair(1 - part->anchorMax.y, 1 - part->anchorMin.y);
	}
	tail->scale.y = -1;
}
void HintText::Appear(float seconds) {
	UIUtils::PlaceOnScreen(*object, *target, {0.5f, 1});
	float top = (target->ToWorld() * (target->Corner() + target->Size())).y;
	if (object->WorldAt().y < top - .01f) { // there is no room above it
		HangBelow();
		UIUtils::PlaceOnScreen(*object, *target, {0.5f, 0});
	}
	tail->SetWorldAt({Screen::MiddleOf(*target).x, tail->WorldAt().y});
	Animate(this).ScaleTo(object, 1.1f, 0.15f).ScaleTo(object, 1, 0.15f).Real();
	Later(this, seconds, [] { Hide(); }).Real();
}

HintText* HintText::Show(Object& target, const std::string& msg, const TextParameters& i18nParams, float seconds) {
	HintText* hint = Open("Prefabs/UI/Common/UIHintText", target);
	if (!hint) return nullptr;
	hint->txtMsg->Show(msg, i18nParams);
	hint->Appear(seconds);
	return hint;
}

void HintText::Frame(float) {
	auto& pointer = Input::GetPointer();
	shown += World::Get().realStep;
	bool tapped = pointer.wentDown && shown > Hasty && !staysWhenTapped;
	// A tap on the target is left to its button: that calls Show again, and Open closes the
	// bubble. If it were hidden here already, Open would not know it and would show it anew.
	if (!target || !target->Live() || (tapped && !Screen::Get().Reaches(*target, pointer.at))) Hide();
}
