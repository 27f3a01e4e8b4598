/*
 * Compares the hand's picture with the one shown in each frame and animates the difference. The
 * tap only empties the hand and sets `thrown`; the next Frame sees the change and picks the throw
 * instead of the plain shrinking.
 */
#include "game/level/actors/HandUiController.h"
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/PlayerController.h"
#include "game/ui/AudioManager.h"

void HandUiController::Started() {
	held->scale = {};
	Get<Button>()->OnTap([this] {
		auto player = PlayerController::Instance();
		if (!player || GamePlayManager::hasGameResult || GamePlayManager::isPreventTouch) return;
		player->RemoveHand(handType);
		// The hand may still hold something after RemoveHand, so it counts as thrown only if it
		// was full and is empty now.
		thrown = !shown.empty() && player->PictureIn(handType).empty();
	});
}

void HandUiController::Frame(float) {
	auto player = PlayerController::Instance();
	std::string holds = player ? player->PictureIn(handType) : "";
	if (holds == shown) return;
	shown = holds;
	KillTweens(this);
	// Leaves before the sprite is changed, so the old picture is what falls. The flag is cleared
	// for the next change.
	if (std::exchange(thrown, false)) return ThrowAway();
	// A throw ends at y 60 - 400 = -340 and turned by 140 degrees, which has to be undone.
	held->at = {};
	held->angle = 0;
	if (shown.empty()) {
		Animate(this).ScaleTo(held, 0, .12f).Real();
		return;
	}
	imgFood->sprite = shown;
	held->scale = {.4f, .4f};
	Animate(this).ScaleTo(held, 1, .3f).With(Ease::BackOut).Real();
}
// It tips out of the hand and falls off the screen.
void HandUiController::ThrowAway() {
	AudioManager::PlayAudio("Throw_Away");
	Animate(this)
		.MoveBy(held, {0, 60}, .15f)
		.MoveBy(held, {0, -400}, .4f)
		.With(Ease::QuadIn)
		.Done([this] { held->scale = {}; })
		.Real();
	Animate(this).TurnTo(held, handType == HandType::Left ? 140 : -140, .55f).Real();
}
