#pragma once
#include "game/level/UpgradeData.h"

ENUM(Upgrade_State, Invalid, Lock, Count_Down, NotClaim, Available, Full)

// Where one thing of a hotel stands: its levels before, now, next and at the end. While a level is on its way, that one is `current`.
// A thing that can't get any better has nothing next: `next` is `current` then.
struct UpgradeSteps {
	UpgradeSteps(int hotel, int id); // `Invalid`, and no levels: the hotel has no such thing

	const UpgradeData *prev = nullptr, *current = nullptr, *next = nullptr, *max = nullptr;
	Upgrade_State state = Upgrade_State::Invalid;
	const UpgradeData& InForce() const; // what guests get: not yet what still has to be claimed

	int secondsLeft = 0;          // until it is delivered
	std::string TimeLeft() const; // "04:32"
	float Progress() const;       // of the delivery, from 0 to 1

private:
	bool isOrdered = false; // and not claimed yet
};
