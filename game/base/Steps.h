#pragma once
#include <map>
#include "engine/Log.h"

// What many features do at one moment, like getting ready when the game starts. Each adds its own step, with its fixed place in the
// order.
class Steps {
public:
	void Add(int order, void (*step)()) { steps.emplace(order, step); }
	void Run() const { // one that fails doesn't stop the others
		for (auto& [order, step] : steps) Guarded(nullptr, "step", step);
	}

private:
	std::multimap<int, void (*)()> steps;
};
