#pragma once
#include "engine/Tween.h"

struct Tween::State {
	struct Step {
		float seconds = 0;
		std::function<void()> begin;
		std::function<void(float)> set;
		std::function<void()> done;
		Ease ease = Ease::QuadOut;
	};
	uint32_t id = 0;
	Ref<Mortal> owner;
	const Object* where = nullptr; // for the log
	std::vector<Step> steps;
	std::string group;
	size_t at = 0;
	float time = 0, speed = 1;
	int loops = 1;
	bool real = false, paused = false, begun = false, dead = false;

	void Advance(float seconds);
	void EndStep();
};

// The tweens that are under way, in the order of their making: of two that change one thing, the later one wins.
class Tweens {
public:
	Tween New(Mortal* owner, const Object* where);
	Tween::State* Find(uint32_t id) const;
	void Run(float gameStep, float realStep);
	template <class F> void KillWhere(F&& matches) {
		for (auto& tween : all)
			if (matches(*tween)) tween->dead = true;
	}

private:
	std::vector<std::unique_ptr<Tween::State>> all; // ids only grow
	uint32_t last = 0;
};
