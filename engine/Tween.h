// Changes over time: move, fade, count, wait, then call. A tween has an owner; it outlives the owner's switching off and ends
// silently with its destruction.
//
//   Animate(this).ScaleTo(object, 1, 0.3f).With(Ease::BackOut).Done([this] { ... });
//   Later(this, 2, [this] { Hide(); });
#pragma once
#include <functional>
#include <string>
#include "engine/Object.h"

ENUM(Ease, QuadOut, Linear, QuadIn, QuadInOut, BackIn, BackOut, BackInOut, BounceOut)
float Eased(Ease ease, float t);

// A chain of steps. The handle stays safe after its end, when every call does nothing.
class Tween {
public:
	// ---- steps, one after the other. Each takes its starting value when it begins.
	Tween& MoveTo(Ref<Object> target, Vec2 to, float seconds); // `at`
	Tween& MoveBy(Ref<Object> target, Vec2 way, float seconds);
	Tween& ScaleTo(Ref<Object> target, float to, float seconds);
	Tween& TurnTo(Ref<Object> target, float degrees, float seconds);
	Tween& TurnBy(Ref<Object> target, float degrees, float seconds);
	Tween& FadeTo(Ref<Object> target, float alpha, float seconds);
	Tween& Count(float from, float to, float seconds, std::function<void(float)> set);
	Tween& Count(int from, int to, float seconds, std::function<void(int)> set); // rounded on the way
	Tween& Wait(float seconds) { return Then(seconds, {}); }
	Tween& Call(std::function<void()> call) { return Then(0, {}).Done(std::move(call)); }
	// Any other change: `begin` runs when the step begins, `set` gets 0 to 1, already eased, and at last exactly 1.
	Tween& Then(float seconds, std::function<void(float)> set, std::function<void()> begin = {});

	// ---- about the newest step
	Tween& With(Ease ease);
	Tween& Done(std::function<void()> call); // when it ends

	// ---- about the whole chain
	Tween& Real();               // real time instead of game time
	Tween& Loop(int times = -1); // for ever, unless a number is given
	Tween& Speed(float factor);
	Tween& Group(const std::string& group); // to end many at once: KillTweens

	void Pause();
	void Play();
	void Kill();     // without any callback
	void Complete(); // now, with all callbacks; a loop ends with its present round
	bool Running() const;

private:
	friend class Tweens;
	struct State;
	State* Find() const;
	uint32_t id = 0;
};

Tween Animate(Component* owner);
Tween Animate(Object* owner);
// A delayed call, in game time. One of 0 s runs at the next update, never inside this call.
Tween Later(Component* owner, float seconds, std::function<void()> call);
void KillTweens(const std::string& group);
void KillTweens(const Component* owner);
