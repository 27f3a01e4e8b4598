/*
 * Parses a saved entry into a record, and resets an entry to an empty object. Text that can't be
 * read gives false, not an exception.
 */
#include "game/data/SavedRecord.h"
#include "engine/Log.h"
#include "game/data/DataSyncUtils.h"

bool ReadSaved(const std::string& entry, const std::string& text, void* record, const Type& type) {
	try {
		ReadJson(text, record, type, entry, Lists::Replace);
		return true;
	} catch (const std::exception& e) {
		Log::Error("Parse Exception Key :  " + entry + "  Exception : " + e.what() + "  Data : " + text.substr(0, 500) + " ");
		// The raw text is kept under a second name, as the next save overwrites the entry itself.
		Preferences::SetText(entry + ".unreadable", text);
		return false;
	}
}
void ClearSaved(const std::string& entry) {
	Preferences::SetText(entry, "{}");
	// Commits at once, where SavedRecord::Save waits for the frame's end.
	Preferences::Commit();
	DataSyncUtils::AddCategoryForceSet(entry);
}
