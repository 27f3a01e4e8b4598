/*
 * Swaps a rock for what it really is and sends that to its goal, either at once or in steps the
 * player can watch.
 */
#include "game/collections/treasure/LandItem.h"
#include "engine/Tween.h"
#include "game/ui/HintText.h"

using namespace EventFindingTreasure;

void LandItem::Created() {
	if (btnInfo) btnInfo->OnTap([this] { HintText::Show(*btnInfo->object, info); });
}
void LandItem::Hide(bool fadeOut) {
	DisableBtnInfo();
	auto show = [this] {
		btnInfo->object->SetActive(false);
		truth->SetActive(true);
	};
	if (!fadeOut) {
		show();
		truth->at = goal->at;
		truth->scale = goal->scale;
		return;
	}
	Ref<Object> rock = btnInfo->object;
	Animate(this).TurnTo(rock, 3, .08f).TurnTo(rock, -3, .16f).TurnTo(rock, 2, .12f).TurnTo(rock, 0, .1f).Call(show).Real();
	// Runs beside the chain above, whose turns take .08 + .16 + .12 + .1 = .46: truth swells only
	// once it is there to be seen.
	Animate(this)
		.Wait(.46f)
		.ScaleTo(truth, 1.12f, .14f)
		.ScaleTo(truth, 1, .14f)
		.Wait(.5f)
		.ScaleTo(truth, goal->scale.x, 2)
		.Real();
	// Sets off together with the shrinking: .46 + .14 + .14 + .5 = 1.24.
	Animate(this).Wait(1.24f).MoveTo(truth, goal->at, 2).With(Ease::QuadInOut).Real();
}
