/*
 * Keeps one record for each store, as JSON in the common data under a key made from the store's
 * object key. PutAside copies the raw text of the store's four entries, and Fill writes such a
 * copy back and reloads the store.
 */
#include "game/events/PastRun.h"
#include "engine/Preferences.h"
#include "game/base/ReadOrNew.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"

static std::string Place(const DataItemBase& store) { return "past_" + store.GetObjectKey(); }
static std::array<std::string, 4> EntriesOf(const DataItemBase& store) {
	return {store.GetIntKey(), store.GetFloatKey(), store.GetStringKey(), store.GetObjectKey()};
}

PastRun PastRun::Of(const DataItemBase& store) {
	return ReadOrNew<PastRun>(DataManager::Get().common.GetString(Place(store)), Place(store));
}
PastRun PastRun::Take(const DataItemBase& store) {
	// Read before the place is cleared, or there would be nothing left to return.
	PastRun past = Of(store);
	DataManager::Get().common.SetString(Place(store), "");
	return past;
}
void PastRun::PutAside(const DataItemBase& store, const std::string& run, int mark) {
	PastRun past{run, mark};
	for (auto& entry : EntriesOf(store)) past.entries[entry] = Preferences::GetText(entry);
	DataManager::Get().common.SetString(Place(store), ToJson(past));
}
// Without a word to the disk before the frame's end: a store never holds a part of each.
void PastRun::Fill(DataItemBase& store) const {
	for (auto& entry : EntriesOf(store)) {
		auto kept = entries.find(entry);
		// A missing or blank entry is written as "{}", so a record without entries resets all
		// four.
		Preferences::SetText(entry, kept == entries.end() || kept->second.empty() ? "{}" : kept->second);
		DataSyncUtils::AddCategoryForceSet(entry);
	}
	// Only after all four are written, so that the store in memory matches the new texts.
	store.LoadAll();
}
