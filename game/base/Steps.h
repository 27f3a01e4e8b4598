#pragma once
#include <map>
#include "engine/Log.h"

// What many features do at one moment, like getting ready when the game starts. Each adds its own step, with its fixed place in the
// order. Steps<A> also hand something over.
template <class... A> class Steps {
public:
	void Add(int order, void (*step)(A...)) { steps.emplace(order, step); }
	void Run(A... arguments) const { // one that fails doesn't stop the others
		for (auto& [order, step] : steps) Guarded(nullptr, "step", [&] { step(arguments...); });
	}

private:
	std::multimap<int, void (*)(A...)> steps;
};
