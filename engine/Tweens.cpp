/*
 * Moves chains of timed steps on, frame by frame. New puts a State into the list and hands out a
 * Tween that holds only its id; calls on this handle look the State up and do nothing if it is
 * gone or dead. Run gives each chain its time, Advance spends it on steps, and EndStep closes one
 * and goes to the next. Killing only marks a chain: Run erases it after its pass, so the list
 * doesn't shrink under a running callback.
 */
#include "engine/Tweens.h"
#include "engine/Log.h"
#include "engine/World.h"

// Takes t from 0 to 1. The Back curves leave that range on the way: at 0.5, BackIn gives about
// -0.09 and BackOut 1.09.
float Eased(Ease ease, float t) {
	constexpr float s = 1.70158f; // how far "back" overshoots
	switch (ease) {
	case Ease::Linear: return t;
	case Ease::QuadIn: return t * t;
	case Ease::QuadOut: return t * (2 - t);
	case Ease::QuadInOut: return t < .5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
	case Ease::BackIn: return t * t * ((s + 1) * t - s);
	case Ease::BackOut: return 1 - Eased(Ease::BackIn, 1 - t);
	case Ease::BackInOut: return t < .5f ? Eased(Ease::BackIn, 2 * t) / 2 : 1 - Eased(Ease::BackIn, 2 - 2 * t) / 2;
	case Ease::BounceOut: {
		constexpr float k = 7.5625f, d = 2.75f;
		// Arcs that meet at 1: k is d * d, so the first reaches 1 at t = 1 / d, where the second
		// begins with 0.25 + 0.75.
		if (t < 1 / d) return k * t * t;
		if (t < 2 / d) return t -= 1.5f / d, k * t * t + .75f;
		if (t < 2.5f / d) return t -= 2.25f / d, k * t * t + .9375f;
		return t -= 2.625f / d, k * t * t + .984375f;
	}
	}
	return t;
}

// ---- the list

Tween Tweens::New(Mortal* owner, const Object* where) {
	auto state = std::make_unique<Tween::State>();
	state->id = ++last;
	state->owner = owner;
	state->where = where;
	all.push_back(std::move(state));
	Tween tween;
	tween.id = last;
	return tween;
}

Tween::State* Tweens::Find(uint32_t id) const {
	// Needs the list sorted by id, which holds as ids grow and New appends.
	auto found = std::lower_bound(all.begin(), all.end(), id, [](auto& state, uint32_t wanted) { return state->id < wanted; });
	return found != all.end() && (*found)->id == id && !(*found)->dead ? found->get() : nullptr;
}

void Tweens::Run(float gameStep, float realStep) {
	size_t count = all.size(); // one made during this update moves from the next one on
	for (size_t i = 0; i < count; ++i) {
		Tween::State& tween = *all[i];
		if (tween.dead || tween.paused) continue;
		if (!tween.real && World::Get().timeScale == 0) continue; // game time stands still: not even a wait of 0 ends
		Guarded(tween.where, "tween", [&] { tween.Advance((tween.real ? realStep : gameStep) * tween.speed); });
	}
	// A chain without steps goes too, so a new handle needs its first step before this is reached.
	std::erase_if(all, [](auto& tween) { return tween->dead || !tween->owner || tween->steps.empty(); });
}

// ---- one tween

// Goes on by so many seconds, through several steps if they are short.
void Tween::State::Advance(float left) {
	// The time left when the round began; a round that uses none of it has no length. Otherwise
	// one frame may hold several: with 0.5 s left, a looping round of 0.2 s ends twice and gets
	// 0.1 s into the third.
	float roundBegan = left;
	while (!dead && owner && !paused && !steps.empty()) {
		Step& step = steps[at];
		if (!begun) {
			begun = true;
			if (step.begin) step.begin();
		}
		if (left < step.seconds - time) {
			time += left;
			if (step.set) step.set(Eased(step.ease, time / step.seconds));
			return;
		}
		left -= step.seconds - time;
		bool last = at + 1 == steps.size();
		EndStep();
		if (last && (left <= 0 || left == roundBegan)) return; // an endless loop of no length must not hold up the frame
		if (last) roundBegan = left;
	}
}

void Tween::State::EndStep() {
	Step step = steps[at]; // a copy: its callback may add steps
	if (step.set) step.set(1);
	time = 0;
	begun = false;
	bool last = at + 1 == steps.size();
	at = last ? 0 : at + 1;
	// Counts rounds down: 3 ends after the third, 0 or less never ends. The mark is set before the
	// last callback runs, so the handle finds nothing by then.
	if (last && loops > 0 && --loops == 0) dead = true;
	if (step.done) step.done();
}

Tween::State* Tween::Find() const { return id ? World::Get().tweens.Find(id) : nullptr; }
bool Tween::Running() const { return Find(); }

Tween& Tween::Then(float seconds, std::function<void(float)> set, std::function<void()> begin) {
	if (State* s = Find()) s->steps.push_back({std::max(seconds, 0.f), std::move(begin), std::move(set), {}});
	return *this;
}
Tween& Tween::With(Ease ease) {
	if (State* s = Find(); s && !s->steps.empty()) s->steps.back().ease = ease;
	return *this;
}
Tween& Tween::Done(std::function<void()> call) {
	// A step has one callback: a second Done replaces the first, and right after Call it replaces
	// the call itself.
	if (State* s = Find(); s && !s->steps.empty()) s->steps.back().done = std::move(call);
	return *this;
}
Tween& Tween::Real() {
	if (State* s = Find()) s->real = true;
	return *this;
}
Tween& Tween::Loop(int times) {
	if (State* s = Find()) s->loops = times;
	return *this;
}
Tween& Tween::Speed(float factor) {
	if (State* s = Find()) s->speed = factor;
	return *this;
}
Tween& Tween::Group(const std::string& group) {
	if (State* s = Find()) s->group = group;
	return *this;
}
void Tween::Pause() {
	if (State* s = Find()) s->paused = true;
}
void Tween::Play() {
	if (State* s = Find()) s->paused = false;
}
void Tween::Kill() {
	if (State* s = Find()) s->dead = true;
}
void Tween::Complete() {
	State* s = Find();
	if (!s) return;
	s->loops = 1;
	while (!s->dead && s->owner && !s->steps.empty()) {
		// Needed even for a step that is jumped over, as Lead works out its goal there. A step
		// under way has done this already.
		if (!s->begun && s->steps[s->at].begin) s->steps[s->at].begin();
		s->EndStep();
	}
}

// ---- what most steps change

// A step that leads a value of an object from where it is to somewhere.
template <class V, class Get, class Set, class End>
static Tween& Lead(Tween& tween, Ref<Object> target, float seconds, Get get, Set set, End end) {
	struct Way {
		V from, to;
	};
	auto way = std::make_shared<Way>();
	return tween.Then(
		seconds,
		[=](float t) {
			// At 1 the goal itself is set, free of rounding. If the target is gone nothing is set,
			// but the step still takes its time.
			if (target) set(*target, t == 1 ? way->to : way->from + (way->to - way->from) * t);
		},
		[=] {
			// Runs anew in each round: a MoveBy of 10, looped three times, leads from 0 to 30.
			if (target) way->from = get(*target), way->to = end(way->from);
		});
}
static Vec2 GetAt(Object& o) { return o.at; }
static void SetAt(Object& o, Vec2 v) { o.at = v; }
static float GetAngle(Object& o) { return o.angle; }
static void SetAngle(Object& o, float v) { o.angle = v; }

Tween& Tween::MoveTo(Ref<Object> o, Vec2 to, float seconds) {
	return Lead<Vec2>(*this, o, seconds, GetAt, SetAt, [to](Vec2) { return to; });
}
Tween& Tween::MoveBy(Ref<Object> o, Vec2 way, float seconds) {
	return Lead<Vec2>(*this, o, seconds, GetAt, SetAt, [way](Vec2 from) { return from + way; });
}
Tween& Tween::TurnTo(Ref<Object> o, float degrees, float seconds) {
	// The plain difference, not the shorter way round: from 350 to 10 it turns back by 340.
	return Lead<float>(*this, o, seconds, GetAngle, SetAngle, [degrees](float) { return degrees; });
}
Tween& Tween::TurnBy(Ref<Object> o, float degrees, float seconds) {
	return Lead<float>(*this, o, seconds, GetAngle, SetAngle, [degrees](float from) { return from + degrees; });
}
Tween& Tween::ScaleTo(Ref<Object> o, float to, float seconds) {
	auto get = [](Object& target) { return target.scale; };
	auto set = [](Object& target, Vec2 v) { target.scale = v; };
	return Lead<Vec2>(*this, o, seconds, get, set, [to](Vec2) { return Vec2{to, to}; });
}
Tween& Tween::FadeTo(Ref<Object> o, float alpha, float seconds) {
	auto get = [](Object& target) { return target.alpha; };
	auto set = [](Object& target, float v) { target.alpha = v; };
	return Lead<float>(*this, o, seconds, get, set, [alpha](float) { return alpha; });
}
Tween& Tween::Count(float from, float to, float seconds, std::function<void(float)> set) {
	return Then(seconds, [=](float t) { set(t == 1 ? to : from + (to - from) * t); });
}
Tween& Tween::Count(int from, int to, float seconds, std::function<void(int)> set) {
	// In double, as the difference of two ints may not fit an int. Halves go away from zero: 2.5
	// gives 3.
	return Then(seconds, [=](float t) { set(static_cast<int>(std::lround(from + (static_cast<double>(to) - from) * t))); });
}

// ---- making and ending them

Tween Animate(Component* owner) { return World::Get().tweens.New(owner, owner->object); }
Tween Animate(Object* owner) { return World::Get().tweens.New(owner, owner); }
Tween Later(Component* owner, float seconds, std::function<void()> call) {
	Tween tween = Animate(owner);
	tween.Wait(seconds).Done(std::move(call));
	return tween;
}
void KillTweens(const std::string& group) {
	World::Get().tweens.KillWhere([&](auto& tween) { return tween.group == group; });
}
void KillTweens(const Component* owner) {
	// Tweens made for the component's object have another owner and go on.
	World::Get().tweens.KillWhere([&](auto& tween) { return tween.owner.Get() == owner; });
}
