/*
 * Counts down the time of a board and makes its delayed calls. Frame takes both from the same real
 * step and skips them while the game is covered or the cheat panel is open.
 */
#include "game/minigames/common/BoardClock.h"
#include "engine/World.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/services/CheatPanel.h"

void BoardClock::Start(float seconds, float part) {
	// Never below one second, as Show divides by it.
	all = std::max(seconds, 1.f);
	left = all * part;
	running = true;
	Show();
}
void BoardClock::Stop() { running = false; }

void BoardClock::After(float seconds, std::function<void()> call) { waiting.push_back({seconds, std::move(call)}); }
void BoardClock::Forget() { waiting.clear(); }

void BoardClock::Frame(float) {
	if (IMiniGame::IsCovered() || CheatPanel::IsOpen()) return;
	float step = World::Get().realStep;
	for (auto& wait : waiting) wait.seconds -= step;
	auto due = [](auto& wait) { return wait.seconds <= 0; };
	// One at a time: a call may begin the next board, which forgets the others.
	for (auto next = std::ranges::find_if(waiting, due); next != waiting.end(); next = std::ranges::find_if(waiting, due)) {
		// Taken out before it is called, because the call may add to or clear waiting.
		auto call = std::move(next->call);
		waiting.erase(next);
		call();
	}
	if (!running) return;
	left = std::max(left - step, 0.f);
	Show();
	if (left > 0) return;
	// Set before onTimeUp, so a Start in there stays in force.
	running = false;
	onTimeUp();
}

void BoardClock::Show() {
	float part = left / all;
	imgProcess->fill = part;
	// By default .4 is gold, and exactly .3 is red already.
	imgProcess->sprite = part > orange ? "bar40-green" : part > red ? "bar40-gold" : "bar40-red";
}
