/*
 * Closes and opens the barrier by chained tweens; it is down at an angle of 0 and up at Open.
 */
#include "game/contests/ticket/AnimUnlockTicket.h"

using namespace GoldenTicket;

constexpr float Open = 78; // degrees

void AnimUnlockTicket::PlayAnimShowLock(std::function<void()> done) {
	// PlayAnimHideLock fades the object to 0, so it has to be made visible again first.
	object->alpha = 1;
	imgLine->angle = Open;
	imgLock->scale = {};
	Animate(this)
		.ScaleTo(imgLock, 1.1f, .3f)
		.ScaleTo(imgLock, 1, .15f)
		.TurnTo(imgLine, 0, .5f)
		.With(Ease::BounceOut)
		.Done(std::move(done))
		.Real();
}
void AnimUnlockTicket::PlayAnimHideLock(std::function<void()> done) {
	Animate(this)
		.TurnTo(imgLine, Open, .5f)
		.With(Ease::QuadInOut)
		.ScaleTo(imgLock, 1.2f, .15f)
		.FadeTo(object, 0, .3f)
		.Done(std::move(done))
		.Real();
}
