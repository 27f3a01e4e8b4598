#pragma once
#include "engine/Object.h"

// Moves its object to and fro around its place: a palm in the wind, a boat on the waves. Neighbours follow each other.
class Sway : public Component {
public:
	float seconds = 4; // once to and fro
	float turn = 0;    // degrees, to each side
	Vec2 move, stretch;
	float fade = 0; // how much of it disappears meanwhile
	FIELDS(seconds, turn, move, stretch, fade)

	void Created() override;
	void Frame(float) override;

private:
	Vec2 place, scale;
	float angle = 0, alpha = 1, lag = 0;
};
