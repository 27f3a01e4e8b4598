/*
 * Shows and hides the light, the cup and the error mark of one window. Each animation is bound to
 * the window itself, so Setup and ShowItemCorrect can cut off whatever still runs.
 */
#include "game/minigames/memorygrid/ItemSquare.h"
#include "engine/Tween.h"

using namespace MemoryGrid;

void ItemSquare::Setup(int guest) {
	KillTweens(this);
	HideItem();
	imgGuest->sprite = "night-guest-" + std::to_string(guest);
}
void ItemSquare::HideItem() {
	for (auto& shown : {iconCorrect, cup, iconWrong}) shown->SetActive(false);
}
void ItemSquare::Appear(Object& shown) {
	shown.SetActive(true);
	shown.alpha = 0;
	Animate(this).FadeTo(&shown, 1, .12f).Real();
}
void ItemSquare::Light(float delay, float seconds) {
	// The second wait is what the delay leaves over: 3 seconds with a delay of 0.4 give 2.6, and a
	// long delay still leaves half a second.
	Animate(this)
		.Wait(delay)
		.Call([this] { Appear(*iconCorrect); })
		.Wait(std::max(seconds - delay, .5f))
		.FadeTo(iconCorrect, 0, .15f)
		.Done([this] { HideItem(); })
		.Real();
}
void ItemSquare::ShowItemCorrect(bool isFound) {
	// Otherwise the fade that Light has queued would darken a window that was just found.
	KillTweens(this);
	if (!iconCorrect->Active()) Appear(*iconCorrect);
	if (!isFound) return;
	cup->SetActive(true);
	cup->scale = {.3f, .3f};
	Animate(this).ScaleTo(cup, 1, .25f).With(Ease::BackOut).Real();
}
void ItemSquare::ShowItemError() { Appear(*iconWrong); }
