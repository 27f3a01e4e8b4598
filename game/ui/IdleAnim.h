#pragma once
#include "engine/Tween.h"

// Pulse swells for a moment now and then, Breathe swells and shrinks all the time, Bob hops, Turn goes round and round, Blink goes out
// and on.
ENUM(Idle, Pulse, Breathe, Bob, Turn, Blink)

// Keeps moving while it can be seen, to catch the eye: {"IdleAnim": "Bob"}
class IdleAnim : public Component {
public:
	Idle motion = Idle::Pulse;
	float seconds = 8; // for one turn, or a blink. Below 0: it turns against the clock
	FIELDS_OF(Component, motion, seconds)

	void Enabled() override;
	void Disabled() override;

private:
	Tween running;
	Vec2 startAt;
};
