/*
 * Queues what may not open yet and runs it later, oldest first, one per OpenNext.
 */
#include "game/ui/Postponed.h"
#include <deque>

static std::deque<std::function<void()>> waiting;

bool Postponed::Add(std::function<void()> open) {
	bool waits = mustWait && mustWait();
	if (waits) waiting.push_back(std::move(open));
	return waits;
}
bool Postponed::OpenNext() {
	if (waiting.empty()) return false;
	auto open = std::move(waiting.front());
	// Removed before it runs, as it may call Add again.
	waiting.pop_front();
	open();
	return true;
}
void Postponed::Forget() { waiting.clear(); }
