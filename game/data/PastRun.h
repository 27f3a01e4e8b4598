#pragma once
#include "game/data/DataItemBase.h"

// What a store held for a run of its event, or for a day, put aside when another one took its place. It comes back if that one goes on after
// all: a clock was wrong for a while, or somebody has given it more days. The last few are kept, as a clock may be wrong more than once.
// They belong to the save, so that they come back on each device.
struct PastRun {
	std::string run;                            // as its event calls it
	int mark = 0;                               // that lies elsewhere
	std::map<std::string, std::string> entries; // of the store
	FIELDS(run, mark, entries)

	static std::vector<PastRun> Of(const DataItemBase& store); // the newest first
	static bool Has(const DataItemBase& store, const std::string& run);
	static void PutAside(const DataItemBase& store, const std::string& run, int mark = 0); // a copy
	static PastRun Take(const DataItemBase& store, const std::string& run);                // it isn't put aside any more
	void Fill(DataItemBase& store) const; // in place of all that is in there; an empty record empties it
};
