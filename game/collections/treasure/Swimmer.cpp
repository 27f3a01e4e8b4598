/*
 * Moves one figure from place to place, with a plain hop or with a fall into the water, where it
 * comes up once more before it sinks.
 */
#include "game/collections/treasure/Swimmer.h"
#include "engine/Tween.h"
#include "game/ui/MoveLine.h"

using namespace EventFindingTreasure;

constexpr float JumpTakes = .4f, JumpHeight = .9f;

void Swimmer::Stand(const Object& place) { object->SetWorldAt(place.WorldAt()); }
void Swimmer::Jump(const Object& place) { MoveLine(*object, place.WorldAt(), JumpTakes, JumpHeight).Real(); }
void Swimmer::FallIn(const Object& place) {
	auto dive = [this] {
		splash->SetActive(true);
		splash->scale = {.4f, .4f};
		Animate(this).ScaleTo(splash, 1.3f, .3f).FadeTo(splash, 0, .2f).Real();
	};
	auto comeUp = [this] { starfish->SetActive(true); };
	MoveLine(*object, place.WorldAt(), JumpTakes, JumpHeight).Done(dive).Real();
	// Counted from the start of the leap: under at .55, up again at 1.05, afloat until 2.25, then
	// down for good.
	Animate(this)
		.Wait(JumpTakes)
		.MoveBy(body, {0, -50}, .15f)
		.With(Ease::QuadIn)
		.Done(comeUp)
		.Wait(.25f)
		.MoveBy(body, {0, 50}, .25f)
		.With(Ease::BackOut)
		.Wait(1.2f)
		.MoveBy(body, {0, -90}, 2)
		.Real();
	// Keeps step with the moves above: faint from .55 to .8, while he is under, and gone at 4.1,
	// just before the sinking ends at 4.25.
	Animate(this)
		.Wait(JumpTakes + .1f)
		.FadeTo(body, .2f, .05f)
		.Wait(.25f)
		.FadeTo(body, 1, .1f)
		.Wait(1.6f)
		.FadeTo(body, 0, 1.6f)
		.Real();
}
