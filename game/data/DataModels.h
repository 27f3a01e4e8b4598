#pragma once
#include "game/data/DataItemBase.h"

// A store that also keeps records by their id, as one JSON object under the bare key. Whoever holds a record sees it change;
// after changing one, call Save.
template <class Record> class DataModels : public DataItemBase {
public:
	using Models = std::map<int, std::shared_ptr<Record>>;
	explicit DataModels(const std::string& key) : DataItemBase(key), records(key) {}

	Models& All() { return records.Get(); }
	std::shared_ptr<Record> Find(int id) { // none if there is none
		auto found = All().find(id);
		return found == All().end() ? nullptr : found->second;
	}
	std::shared_ptr<Record> FindOrAdd(int id) {
		auto& record = All()[id];
		if (!record) {
			record = std::make_shared<Record>();
			if constexpr (requires { record->id = id; }) record->id = id;
		}
		return record;
	}
	void Save(int id) {
		records.Save();
		DataSyncUtils::AddChangedKey(GetObjectKey(), std::to_string(id), [record = FindOrAdd(id)] { return SyncForm(*record); });
	}

	void Delete(int id) {
		if (!All().erase(id)) return;
		records.Save();
		DataSyncUtils::AddDeletedKey(GetObjectKey(), std::to_string(id));
	}
	// Puts other records in the place of all; the server gets the whole category.
	void Replace(Models models) {
		All() = std::move(models);
		records.Save();
		DataSyncUtils::AddCategoryForceSet(GetObjectKey());
	}

	void LoadAll(const std::string& intValue = "", const std::string& floatValue = "", const std::string& stringValue = "",
		const std::string& objectValue = "") override {
		DataItemBase::LoadAll(intValue, floatValue, stringValue, objectValue);
		if (objectValue.empty())
			records.Forget();
		else
			records.Load(objectValue);
	}
	void ClearObjectValues() override { records.Clear(); }
	std::string ObjectValueToJson() override {
		std::string json = "{";
		for (auto& [id, record] : All()) {
			if (!record) continue;
			if (json.size() > 1) json += ",";
			json += "\"" + std::to_string(id) + "\":" + SyncForm(*record);
		}
		return json + "}";
	}

private:
	// A record may have a shorter form for the server.
	static std::string SyncForm(const Record& record) {
		if constexpr (requires { record.ToSyncJson(); })
			return record.ToSyncJson();
		else
			return ToJson(record);
	}
	SavedRecord<Models> records;
};
