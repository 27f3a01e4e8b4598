// One list of fields per record or component: FIELDS(a, b, c) serves reading, writing, copying and wiring.
#pragma once
#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

struct Type;
class Mortal;
template <class T> class Ref;

// Sees every field of a record, those of the base class first.
class FieldVisitor {
public:
	virtual void Field(std::string_view name, void* value, const Type& type) = 0;
	template <class... T> void All(std::string_view names, T&... members);

protected:
	~FieldVisitor() = default;
};

// Names the members of a plain record.
#define FIELDS(...)                                                                                                              \
	void EachField(FieldVisitor& visitor) { visitor.All(#__VA_ARGS__ __VA_OPT__(, ) __VA_ARGS__); }
// Names the members that a component, or a record with a base, adds to those of its base.
#define FIELDS_OF(Base, ...)                                                                                                     \
	void EachField(FieldVisitor& visitor) override {                                                                             \
		Base::EachField(visitor);                                                                                                \
		visitor.All(#__VA_ARGS__ __VA_OPT__(, ) __VA_ARGS__);                                                                    \
	}
// An enumeration that knows its names: ENUM(Mood, Happy, Sad = 5, Angry). Stands outside of classes.
// It is read from a name or a number, and written as a number.
#define ENUM(Name, ...)                                                                                                          \
	enum class Name { __VA_ARGS__ };                                                                                             \
	inline const char* NamesOf(Name) { return #__VA_ARGS__; }

// Any JSON: whoever keeps it looks into it later, or never. A text that holds JSON is read as that JSON; empty: null.
struct JsonText {
	std::string text;
};

// What reading, writing and copying need to know about the type of a field; no JSON in sight.
struct Type {
	enum class Kind { Bool, Int, Long, Float, Double, Text, AsText, Json, Enum, List, Map, Optional, Record, Reference };
	Kind kind = Kind::Record;
	void (*copy)(void* to, const void* from) = nullptr;
	// List, Map, Optional (also a shared pointer, which may be none):
	const Type* (*inner)() = nullptr;
	size_t (*count)(const void*) = nullptr;
	void (*clear)(void*) = nullptr;
	void* (*item)(void*, size_t index) = nullptr;
	void* (*add)(void*, const std::string& key) = nullptr; // none when a map can't have this key
	void (*eachEntry)(void*, void* context, void (*)(void* context, const std::string& key, void* value)) = nullptr;
	// Record:
	void (*fields)(void*, FieldVisitor&) = nullptr;
	// AsText:
	bool (*fromText)(void*, const std::string&) = nullptr;
	std::string (*toText)(const void*) = nullptr;
	// Enum:
	const char* names = nullptr; // "A, B = 5, C"
	int (*number)(const void*) = nullptr;
	void (*setNumber)(void*, int) = nullptr;
	// Reference:
	std::string_view className;
	void (*point)(void*, void* target, const Mortal& life) = nullptr; // see Ref::Point
	uint32_t (*slot)(const void*) = nullptr;

	// A reference to something in the scene, or a list of such: wired by templates, never read or written as text.
	bool IsReference() const { return kind == Kind::Reference || (kind == Kind::List && inner()->kind == Kind::Reference); }
};

// The class' own name, as it stands in the code, with its namespaces.
template <class T> constexpr std::string_view NameOf() {
	std::string_view s = __PRETTY_FUNCTION__;
	s = s.substr(s.find("T = ") + 4);
	return s.substr(0, s.find_first_of(";]"));
}

// The number of an enumerator's name, or none; the name of a number, or an empty text.
std::optional<int> EnumNumber(std::string_view names, std::string_view name);
std::string_view EnumName(std::string_view names, int number);
template <class E> std::string ToName(E value) { return std::string(EnumName(NamesOf(value), static_cast<int>(value))); }

template <class T> const Type* TypeOf();

#include "engine/FieldTypes.h"

// The fields of a record, to go through them or to pick one.
class FieldList final : public FieldVisitor {
public:
	struct Entry {
		std::string_view name;
		void* value;
		const Type* type;
	};
	template <class T> explicit FieldList(T& record) {
		entries.reserve(16);
		record.EachField(*this);
	}
	void Field(std::string_view name, void* value, const Type& type) override { entries.push_back({name, value, &type}); }
	size_t size() const { return entries.size(); }
	const Entry& operator[](size_t index) const { return entries[index]; }
	auto begin() const { return entries.begin(); }
	auto end() const { return entries.end(); }
	const Entry* Find(std::string_view name) const {
		auto found = std::find_if(begin(), end(), [&](auto& entry) { return entry.name == name; });
		return found == end() ? nullptr : &*found;
	}

private:
	std::vector<Entry> entries;
};

// Fills a record from JSON text: a missing key keeps its default, an unknown one is skipped. A value of the wrong kind
// throws an error that names the file and the field.
enum class Lists { Replace, Append };
void ReadJson(std::string_view text, void* record, const Type& type, const std::string& file, Lists lists);
std::string WriteJson(const void* record, const Type& type);
template <class T>
void FromJson(std::string_view text, T& record, const std::string& file = "text", Lists lists = Lists::Replace) {
	ReadJson(text, &record, *TypeOf<T>(), file, lists);
}
template <class T> std::string ToJson(const T& record) { return WriteJson(&record, *TypeOf<T>()); }
