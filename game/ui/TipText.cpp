/*
 * Opens a tip at a control in place of the last one; it rises, fades and destroys itself.
 */
#include "game/ui/TipText.h"
#include "engine/Tween.h"
#include "game/ui/UIUtils.h"

constexpr float FadeTime = 0.3f;

void TipText::Create(const Object& anchor, const std::string& msg, const TextParameters& i18nParams) {
	static Ref<TipText> present;
	if (present) present->object->Destroy();
	TipText* tip = UIUtils::OpenOverlay<TipText>("Prefabs/UI/Common/UITips");
	present = tip;
	if (!tip) return;
	// The text comes first, because PlaceOnScreen needs the tip's final size.
	tip->txtMsg->Show(msg, i18nParams);
	UIUtils::PlaceOnScreen(*tip->object, anchor);
	tip->Rise(40, 1.5f);
}

void TipText::Rise(float distance, float seconds) {
	Animate(this).MoveBy(object, {0, distance}, seconds).Done([this] { object->Destroy(); });
	// Runs beside the move: of 1.5 seconds it waits 1.2 and fades in the last 0.3.
	Animate(this).Wait(seconds - FadeTime).FadeTo(object, 0, FadeTime);
}
