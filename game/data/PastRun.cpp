/*
 * Keeps copies of a store's four preference entries, one record for each run, as a JSON list in
 * the common data under a key made from the store's own. PutAside copies the entries in, Take
 * removes a record and returns it, and Fill writes a record back over the entries and reloads the
 * store. Each change reads the whole list, alters it and writes it back through Keep.
 */
#include "game/data/PastRun.h"
#include <algorithm>
#include "engine/Preferences.h"
#include "game/base/ReadOrNew.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"

static std::string Place(const DataItemBase& store) { return "past_" + store.GetObjectKey(); }
static std::array<std::string, 4> EntriesOf(const DataItemBase& store) {
	return {store.GetIntKey(), store.GetFloatKey(), store.GetStringKey(), store.GetObjectKey()};
}

static void Keep(const DataItemBase& store, const std::vector<PastRun>& runs) {
	DataManager::Get().common.SetString(Place(store), runs.empty() ? "" : ToJson(runs));
}

std::vector<PastRun> PastRun::Of(const DataItemBase& store) {
	std::string text = DataManager::Get().common.GetString(Place(store));
	if (text.starts_with('{')) text = "[" + text + "]"; // once there was only one
	return ReadOrNew<std::vector<PastRun>>(text, Place(store));
}
bool PastRun::Has(const DataItemBase& store, const std::string& run) {
	auto runs = Of(store);
	return std::ranges::find(runs, run, &PastRun::run) != runs.end();
}
PastRun PastRun::Take(const DataItemBase& store, const std::string& run) {
	auto runs = Of(store);
	auto found = std::ranges::find(runs, run, &PastRun::run);
	if (found == runs.end()) return {};
	PastRun past = std::move(*found);
	runs.erase(found);
	Keep(store, runs);
	return past;
}
void PastRun::PutAside(const DataItemBase& store, const std::string& run, int mark) {
	constexpr size_t Most = 3;
	PastRun past{run, mark};
	for (auto& entry : EntriesOf(store)) past.entries[entry] = Preferences::GetText(entry);
	// An older record of the same run goes first, so that the new one doesn't push out another
	// run: with c, b, a kept, putting b aside again gives b, c, a.
	Take(store, run);
	auto runs = Of(store);
	runs.insert(runs.begin(), std::move(past));
	// Without the minimum, resize would pad a short list with empty records.
	runs.resize(std::min(runs.size(), Most));
	Keep(store, runs);
}
// Without a word to the disk before the frame's end: a store never holds a part of each.
void PastRun::Fill(DataItemBase& store) const {
	for (auto& entry : EntriesOf(store)) {
		auto kept = entries.find(entry);
		// An entry that the record lacks becomes an empty object, so nothing of the present run
		// stays behind.
		Preferences::SetText(entry, kept == entries.end() || kept->second.empty() ? "{}" : kept->second);
		DataSyncUtils::AddCategoryForceSet(entry);
	}
	store.LoadAll();
}
