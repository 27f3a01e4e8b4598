#pragma once
#include "game/base/DateTime.h"
#include "game/data/DataItemBase.h"

// Things that are used up and grow back, one every so often, until there are as many as fit: hearts, tickets. They also grow
// while nobody plays.
struct GrowingStock {
	DataItemBase& store;
	std::function<int()> get;
	std::function<void(int)> set;
	int max = 1, interval = 1; // seconds for each

	bool IsFull() const { return get() >= max; }
	void Add(int number) const; // no more than fit
	void Take() const;          // one, if there is any
	void Regenerate() const;    // every half second
	int TimeLeft() const;       // seconds until the next one

	// When the present one began to grow; empty: all are there.
	static constexpr const char* GrowthBegan = "time_recovery";

private:
	DateTime Start() const;
	void SetStart(DateTime time) const;
};
