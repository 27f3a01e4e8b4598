/*
 * Swings an object's position, scale, angle and opacity with one sine wave around the values it
 * had in Created, so nothing adds up over time.
 */
#include "game/map/Sway.h"
#include "engine/World.h"

void Sway::Created() {
	place = object->at;
	scale = object->scale;
	angle = object->angle;
	alpha = object->alpha;
	// Later by 0.6 radians for 100 units to the right.
	lag = place.x * .006f + place.y * .002f;
}

void Sway::Frame(float) {
	// Whole turns are removed in double, before a float would lose precision over a long game.
	double turns = World::Get().gameTime / seconds;
	float swing = std::sin(static_cast<float>(turns - std::floor(turns)) * 6.2831853f - lag);
	object->at = place + move * swing;
	object->scale = scale * (Vec2{1, 1} + stretch * swing);
	object->angle = angle + turn * swing;
	object->alpha = alpha * (1 - fade * (swing + 1) / 2);
}
