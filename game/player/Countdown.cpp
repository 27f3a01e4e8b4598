#include "game/player/Countdown.h"
#include "game/base/ComponentExtensions.h"

void Countdown::Enabled() {
	// More often than once a second, or it would skip one now and then.
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { Refresh(); }, 0, 0.2f);
}
void Countdown::Start(std::function<int()> newSecondsLeft, std::function<void()> newOnEnd) {
	secondsLeft = std::move(newSecondsLeft);
	onEnd = std::move(newOnEnd);
	running = false;
	Refresh();
}

void Countdown::Refresh() {
	if (!secondsLeft) return;
	int seconds = secondsLeft();
	txtTimeLeft->text = format(seconds);
	timeLeft->SetActive(seconds > 0);
	bool ended = std::exchange(running, seconds > 0) && !running;
	if (auto tell = onEnd; ended && tell) tell(); // may start it anew, or close the popup
}
