#pragma once
#include "engine/ui/Text.h"
#include "game/player/GameUtils.h"

// Time that runs out. It lies on an object that stays on, and is shown while there is some left:
//
//   {"Countdown": {}, "children": [{"name": "timeLeft", "children": [{"name": "txtTimeLeft", "Text": {"counts": true}}]}]}
class Countdown : public Component {
public:
	Ref<Object> timeLeft;
	Ref<Text> txtTimeLeft;
	FIELDS_OF(Component, timeLeft, txtTimeLeft)

	std::string (*format)(int seconds) = GameUtils::GetTimeStringFormat; // "01h 02m"

	// Asks for the seconds again and again. At the end, and at each later one, the owner is told.
	void Start(std::function<int()> newSecondsLeft, std::function<void()> newOnEnd = {});
	void Refresh(); // at once

	void Enabled() override;

private:
	std::function<int()> secondsLeft;
	std::function<void()> onEnd;
	bool running = false;
};
