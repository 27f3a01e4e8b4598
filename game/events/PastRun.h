#pragma once
#include "game/data/DataItemBase.h"

// What a store held for an event's last run, put aside when another run took its place. It comes back if that one goes on after all: a clock
// was wrong for a while, or somebody has given it more days. It belongs to the save, so that it comes back on each device.
struct PastRun {
	std::string run;                            // as its event calls it; empty: nothing is put aside
	int mark = 0;                               // that lies elsewhere
	std::map<std::string, std::string> entries; // of the store
	FIELDS(run, mark, entries)

	static PastRun Of(const DataItemBase& store);
	static void PutAside(const DataItemBase& store, const std::string& run, int mark = 0); // a copy, in place of the last one
	static PastRun Take(const DataItemBase& store);                                        // it isn't put aside any more
	void Fill(DataItemBase& store) const; // in place of all that is in there; an empty record empties it
};
