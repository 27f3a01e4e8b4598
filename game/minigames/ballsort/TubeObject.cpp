/*
 * Draws a scoop and a glass and animates them where they stand. The heights Foot and Scoop are the
 * base of PosOf, PosTop and SetSize, so the scoops and the glass around them stay in step.
 */
#include "game/minigames/ballsort/TubeObject.h"
#include <numbers>
#include "engine/Tween.h"

using namespace BallSort;

constexpr float Scoop = 100, Foot = 40;

void BallObject::Setup(int type) {
	ballImage->sprite = "scoop-" + std::to_string(type);
	drips->sprite = ballImage->sprite + "-drop";
}
void BallObject::Rest() {
	KillTweens(this);
	object->scale = {1, 1};
	drips->object->SetActive(false);
}
void BallObject::Stretch(float amount) {
	Animate(this)
		.Then(.25f,
			[this, amount](float part) {
				// Half a sine wave starts and ends at 0, so the scale returns to 1. Lift's .14
				// gives .86 in width and 1.14 in height halfway.
				float now = amount * std::sin(part * std::numbers::pi_v<float>);
				object->scale = {1 - now, 1 + now};
			})
		.With(Ease::Linear)
		.Real();
}

// The middle of a scoop: slot 0 is at 40 + 50 = 90, slot 3 at 390.
Vec2 TubeObject::PosOf(int slot) { return {0, Foot + Scoop * (static_cast<float>(slot) + .5f)}; }
Vec2 TubeObject::PosTop() { return PosOf(4) + Vec2{0, 24}; }

void TubeObject::SetSize(int currentBallMax) {
	cup->SetActive(currentBallMax == 1);
	glass->SetActive(currentBallMax > 1);
	float height = Foot + Scoop * static_cast<float>(currentBallMax) + 24;
	// Room for 4 scoops is 40 + 400 + 24 = 464; a glass of that height already needs no tween.
	if (glass->size.y == height) return;
	Animate(this).Count(glass->size.y, height, .25f, [this](float now) { glass->size.y = now; }).With(Ease::BackOut).Real();
}
void TubeObject::ShowCompleted(bool on) {
	completed->SetActive(on);
	if (!on) return;
	completed->scale = {.2f, .2f};
	Animate(this).ScaleTo(completed, 1, .3f).With(Ease::BackOut).Real();
	winingFx->SetActive(true);
	winingFx->alpha = 1;
	Animate(this).Wait(.5f).FadeTo(winingFx, 0, .3f).Done([this] { winingFx->SetActive(false); }).Real();
}
