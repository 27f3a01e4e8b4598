/*
 * Builds the chosen motion as one tween when the component is enabled, repeats it, and kills it
 * when disabled.
 */
#include "game/ui/IdleAnim.h"

void IdleAnim::Enabled() {
	startAt = object->at;
	running = Animate(this);
	switch (motion) {
	case Idle::Pulse:
		for (float size : {1.1f, 0.95f, 1.02f, 1.f}) running.ScaleTo(object, size, 0.15f);
		running.Wait(1.5f);
		break;
	case Idle::Breathe:
		for (float size : {1.05f, 1.f, 0.95f, 1.f}) running.ScaleTo(object, size, 0.5f).With(Ease::Linear);
		break;
	case Idle::Bob:
		// The steps add up to 0, so the object doesn't drift from round to round.
		for (float way : {6.f, -12.f, 6.f}) running.MoveBy(object, {0, way}, 0.25f);
		running.Wait(2.5f);
		break;
	case Idle::Blink: running.FadeTo(object, 0, .25f).Wait(seconds / 2).FadeTo(object, 1, .25f).Wait(seconds / 2); break;
	case Idle::Turn: running.TurnBy(object, seconds < 0 ? 360 : -360, std::abs(seconds)).With(Ease::Linear); break;
	}
	running.Loop();
}
void IdleAnim::Disabled() {
	running.Kill();
	// Stopped halfway, a hop would leave the object off its place, and the next Enabled would take
	// that for the start.
	if (motion == Idle::Bob) object->at = startAt;
}
