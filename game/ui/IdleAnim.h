#pragma once
#include "engine/Tween.h"

// Pulse swells for a moment now and then, Breathe swells and shrinks all the time, Bob hops, Turn goes round and round.
ENUM(Idle, Pulse, Breathe, Bob, Turn)

// Keeps moving while it can be seen, to catch the eye: {"IdleAnim": "Bob"}
class IdleAnim : public Component {
public:
	Idle motion = Idle::Pulse;
	float seconds = 8; // for one turn
	FIELDS_OF(Component, motion, seconds)

	void Enabled() override;
	void Disabled() override;

private:
	Tween running;
	Vec2 startAt;
};
