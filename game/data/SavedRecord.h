#pragma once
#include <memory>
#include <string>
#include "engine/Fields.h"
#include "engine/Preferences.h"

// Reads an entry of the save into a record. One that can't be read is logged, put aside, and leaves the record as it is.
bool ReadSaved(const std::string& entry, const std::string& text, void* record, const Type& type);
void ClearSaved(const std::string& entry);

// One record, or a map of them, kept as JSON in one preference entry. It is read on first use. However often it changes in a
// frame, it is written once, at the frame's end.
template <class T> class SavedRecord {
public:
	explicit SavedRecord(std::string entryName) : entry(std::move(entryName)) {}

	const std::string& Entry() const { return entry; }
	T& Get() {
		if (!record) Load(Preferences::GetText(entry));
		return *record;
	}
	void Save() { // the record lives on in the closure: the store may be gone before the frame's end
		Get();
		Preferences::SetTextLater(entry, [kept = record] { return ToJson(*kept); });
	}

	void Forget() { record.reset(); }    // it is read again on next use
	void Load(const std::string& json) { // in memory only; the next change writes it
		record = std::make_shared<T>();
		if (!json.empty() && !ReadSaved(entry, json, record.get(), *TypeOf<T>())) record = std::make_shared<T>();
	}
	void Clear() { // and has the server's copy replaced by the empty one
		record.reset();
		ClearSaved(entry);
	}

private:
	std::string entry;
	std::shared_ptr<T> record;
};
