#pragma once
#include "game/data/SavedValues.h"

// A part of the player's progress under one key K: named whole numbers in the entry K_i, fractions in K_f, texts in K_s.
// Every change survives the program's end and is reported to the server's queue. Counters have no floor: features test before
// they spend.
class DataItemBase {
public:
	explicit DataItemBase(const std::string& key);
	DataItemBase(const DataItemBase&) = delete;
	virtual ~DataItemBase() = default;

	int GetInt(const std::string& k) { return ints.Get(k); }
	int GetInt(const std::string& k, int v); // a missing value is stored, but not reported
	void SetInt(const std::string& k, int v) { ints.Set(k, v); }
	float GetFloat(const std::string& k) { return floats.Get(k); }
	float GetFloat(const std::string& k, float v); // a missing value is stored and reported
	void SetFloat(const std::string& k, float v) { floats.Set(k, v); }
	std::string GetString(const std::string& k) { return texts.Get(k); }
	std::string GetString(const std::string& k, const std::string& v); // a missing value is stored and reported
	void SetString(const std::string& k, const std::string& v) { texts.Set(k, v); }

	const std::string& GetIntKey() const { return ints.Entry(); }
	const std::string& GetFloatKey() const { return floats.Entry(); }
	const std::string& GetStringKey() const { return texts.Entry(); }
	const std::string& GetObjectKey() const { return key; }
	const std::map<std::string, int>& GetIntValuesDict() { return ints.All(); }
	const std::map<std::string, float>& GetFloatValuesDict() { return floats.All(); }
	const std::map<std::string, std::string>& GetStringValuesDict() { return texts.All(); }

	// Replaces what is in memory: by the given JSON, or by what the save holds. Nothing is written.
	virtual void LoadAll(const std::string& intValue = "", const std::string& floatValue = "",
		const std::string& stringValue = "", const std::string& objectValue = "");
	void ClearIntValues() { ints.Clear(); }
	void ClearFloatValues() { floats.Clear(); }
	void ClearStringValues() { texts.Clear(); }
	virtual void ClearObjectValues() {}
	// The records below the bare key, in the form that the server keeps; "{}" for a store without records.
	virtual std::string ObjectValueToJson() { return "{}"; }

private:
	std::string key;
	SavedValues<int> ints;
	SavedValues<float> floats;
	SavedValues<std::string> texts;
};
