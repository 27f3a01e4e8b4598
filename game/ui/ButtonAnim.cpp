/*
 * Shrinks its object while it is pressed and lets it spring back afterwards. One tween is shared
 * by both motions and killed before the next begins, and every size is a multiple of the scale
 * found at creation.
 */
#include "game/ui/ButtonAnim.h"
#include "engine/ui/Button.h"

void ButtonAnim::Created() {
	// A scale of 0 is not taken over, since Catches divides by startScale.
	if (object->scale.x != 0) startScale = object->scale.x;
}

void ButtonAnim::Pressed(Vec2) {
	if (auto* button = Get<Button>(); button && (!button->usable || button->locked)) return;
	down = true;
	motion.Kill();
	motion = Animate(this).ScaleTo(object, startScale * pressed, 0.15f).Real();
}
void ButtonAnim::Released(Vec2, bool) {
	if (std::exchange(down, false)) ZoomButton();
}
void ButtonAnim::ZoomButton() {
	float swing = (1 - pressed) * 0.15f; // a button that shrinks by a fifth springs 3 % too far
	motion.Kill();
	motion = Animate(this).Real();
	// With `pressed` at 0.8, swing is 0.03 and the sizes are 1.03, 0.979 and 1.
	for (float size : {1 + swing, 1 - swing * 0.7f, 1.f}) motion.ScaleTo(object, startScale * size, 0.1f);
}
void ButtonAnim::Disabled() {
	if (motion.Running()) object->scale = {startScale, startScale};
	motion.Kill();
	down = false;
}
