// The values of a store by name, used like variables.
#pragma once
#include <optional>
#include "game/data/DataItemBase.h"

// Stops at the ends of the number's range.
inline int Sum(int a, int b) { return static_cast<int>(std::clamp<int64_t>(static_cast<int64_t>(a) + b, INT32_MIN, INT32_MAX)); }

// One named number of a store, used like a variable: `currency.Gems += 5`. Every change is saved and reported.
class SavedInt {
public:
	SavedInt(DataItemBase& owner, std::string valueName) : store(owner), name(std::move(valueName)) {}
	// A missing value is stored as `missing` on first use.
	SavedInt(DataItemBase& owner, std::string valueName, int missing) : SavedInt(owner, std::move(valueName)) {
		initial = missing;
	}
	SavedInt(const SavedInt&) = delete;

	operator int() const { return initial ? store.GetInt(name, *initial) : store.GetInt(name); }
	SavedInt& operator=(int value) {
		store.SetInt(name, value);
		return *this;
	}
	SavedInt& operator+=(int amount) { return *this = Sum(*this, amount); }
	SavedInt& operator-=(int amount) { return *this += amount == INT32_MIN ? INT32_MAX : -amount; }

private:
	DataItemBase& store;
	std::string name;
	std::optional<int> initial;
};

// The same for a text. A missing one is stored as the empty text on first use.
class SavedText {
public:
	SavedText(DataItemBase& owner, std::string valueName) : store(owner), name(std::move(valueName)) {}
	SavedText(const SavedText&) = delete;
	operator std::string() const { return store.GetString(name, ""); }
	SavedText& operator=(const std::string& value) {
		store.SetString(name, value);
		return *this;
	}

private:
	DataItemBase& store;
	std::string name;
};

// The same for a fraction.
class SavedFloat {
public:
	SavedFloat(DataItemBase& owner, std::string valueName) : store(owner), name(std::move(valueName)) {}
	SavedFloat(const SavedFloat&) = delete;
	operator float() const { return store.GetFloat(name, 0); }
	SavedFloat& operator=(float value) {
		store.SetFloat(name, value);
		return *this;
	}

private:
	DataItemBase& store;
	std::string name;
};

// A list of whole numbers, kept as the text of a JSON list: "[1,2,5]". Text that is none counts as an empty list.
class SavedList {
public:
	SavedList(DataItemBase& owner, std::string valueName) : store(owner), name(std::move(valueName)) {}
	SavedList(const SavedList&) = delete;
	std::vector<int> Get() const;
	void Set(const std::vector<int>& list);
	void Add(int item); // also one that is there already

private:
	DataItemBase& store;
	std::string name;
};
