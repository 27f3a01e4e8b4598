#pragma once
#include <map>
#include <memory>
#include <string>
#include "game/data/DataSyncUtils.h"
#include "game/data/SavedRecord.h"

// Named values of one kind, kept as one JSON object in one preference entry: "cr_i" holds {"pg":120,"c1":3500}.
// They are read on first use, and every change is reported to the server's queue.
template <class T> class SavedValues {
public:
	explicit SavedValues(std::string entry) : record(std::move(entry)) {}

	const std::string& Entry() const { return record.Entry(); }
	const std::map<std::string, T>& All() { return record.Get(); }
	T Get(const std::string& name) { return Has(name) ? All().at(name) : T(); }
	bool Has(const std::string& name) { return All().contains(name); }
	void Set(const std::string& name, const T& value) {
		SetUnreported(name, value);
		DataSyncUtils::AddChangedKey(Entry(), name, [value] { return ToJson(value); });
	}
	void SetUnreported(const std::string& name, const T& value) {
		record.Get()[name] = value;
		record.Save();
	}
	void Delete(const std::string& name) {
		if (!record.Get().erase(name)) return;
		record.Save();
		DataSyncUtils::AddDeletedKey(Entry(), name);
	}

	void Forget() { record.Forget(); }
	void Load(const std::string& json) { record.Load(json); }
	void Clear() { record.Clear(); }

private:
	SavedRecord<std::map<std::string, T>> record;
};
