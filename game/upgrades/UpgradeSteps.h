#pragma once
#include "game/level/UpgradeUtils.h"

// Where one thing of a hotel stands: its levels before, now, next and at the end. While a level is on its way, that one is `current`.
// A thing that can't get any better, or whose level isn't known, has nothing next: `next` is `current` then.
struct UpgradeSteps {
	UpgradeSteps(int hotel, int id); // the hotel must have that thing

	const UpgradeData *prev = nullptr, *current = nullptr, *next = nullptr, *max = nullptr;
	Upgrade_State state = Upgrade_State::Invalid;

	int secondsLeft = 0;          // until it is delivered
	std::string TimeLeft() const; // "04:32"
	float Progress() const;       // of the delivery, from 0 to 1
};
