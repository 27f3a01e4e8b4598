/*
 * Turns JSON text into typed values and back, guided by a Type that describes the value behind a
 * void pointer. ReadJson parses the text, then ReadValue goes down through lists, maps, optionals
 * and records; `where` grows on the way, so that an error names its place. WriteValue walks the
 * same kinds in the other direction. Values are written as they are read: an error halfway leaves
 * the earlier ones changed.
 */
#include "engine/Json.h"
#include <charconv>
#include <limits>

using Kind = Type::Kind;

static std::string_view Trimmed(std::string_view text) {
	while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
	while (!text.empty() && text.back() == ' ') text.remove_suffix(1);
	return text;
}

// Cuts the piece before the first comma off `names`: "A = 1, B" answers "A = 1" and leaves " B".
// After the last piece `names` is empty, which ends the loop in EachEnumerator.
std::string_view NextName(std::string_view& names) {
	size_t comma = names.find(',');
	std::string_view name = names.substr(0, comma);
	names = comma == names.npos ? std::string_view() : names.substr(comma + 1);
	return Trimmed(name);
}

// Calls visit(name, number) for each enumerator until it answers true.
template <class F> static void EachEnumerator(std::string_view names, F&& visit) {
	// Numbers run on as in C++: "Low, High = 5, Top" gives 0, 5 and 6, because from_chars
	// overwrites the loop's own counter.
	for (int number = 0; !names.empty(); ++number) {
		std::string_view name = NextName(names);
		if (size_t equals = name.find('='); equals != name.npos) {
			std::string_view value = Trimmed(name.substr(equals + 1));
			std::from_chars(value.data(), value.data() + value.size(), number);
			name = Trimmed(name.substr(0, equals));
		}
		if (visit(name, number)) return;
	}
}
std::optional<int> EnumNumber(std::string_view names, std::string_view wanted) {
	std::optional<int> found;
	EachEnumerator(names, [&](std::string_view name, int number) { return name == wanted && (found = number, true); });
	return found;
}
// The first of several names with the same number wins. The answer points into `names` and is
// empty if none has that number.
std::string_view EnumName(std::string_view names, int wanted) {
	std::string_view found;
	EachEnumerator(names, [&](std::string_view name, int number) { return number == wanted && (found = name, true); });
	return found;
}

// Only lists and objects count as levels. With levels = 1, [] passes, but [[]] reaches its inner
// list with 0 left and is too deep. The search stops there, so its own recursion stays bounded.
static bool IsDeeperThan(int levels, const Json& json) {
	auto isDeeper = [=](const Json& inner) { return IsDeeperThan(levels - 1, inner); };
	return json.is_structured() && (levels == 0 || std::any_of(json.begin(), json.end(), isDeeper));
}
Json ParseJson(std::string_view text, const std::string& file) {
	constexpr int Deepest = 100; // whoever walks through it would overflow the stack
	try {
		Json json = Json::parse(text, nullptr, true, true);
		if (IsDeeperThan(Deepest, json)) throw std::runtime_error("nested too deeply");
		return json;
	} catch (const std::exception& e) { throw std::runtime_error(file + ": " + e.what()); }
}

// Only builds the error; the caller throws it. Broken UTF-8 is replaced, since dump would
// otherwise throw an error of its own.
static std::runtime_error Wrong(const std::string& where, const std::string& expected, const Json& found) {
	return std::runtime_error(
		where + ": expected " + expected + ", found " + found.dump(-1, ' ', false, Json::error_handler_t::replace).substr(0, 60));
}

template <class T> static void ReadWhole(const Json& json, void* value, const std::string& where) {
	using Limits = std::numeric_limits<T>;
	// The parser keeps numbers from 0 upwards as unsigned and negative ones as signed, so each
	// case needs only one limit. For an int, 3000000000 is above 2147483647 and refused; 1.0 is
	// refused too, as the parser makes it a floating-point number.
	bool fits = json.is_number_unsigned() ? json.get<uint64_t>() <= static_cast<uint64_t>(Limits::max())
										  : json.is_number_integer() && json.get<int64_t>() >= Limits::min();
	if (!fits) throw Wrong(where, "a whole number", json);
	*static_cast<T*>(value) = json.get<T>();
}

static void ReadEnum(const Json& json, void* value, const Type& type, const std::string& where) {
	// People can write the name, while WriteValue writes the number, so both are read.
	std::optional<int> number;
	if (json.is_string())
		number = EnumNumber(type.names, json.get_ref<const std::string&>());
	else if (json.is_number_integer())
		number = json.get<int>();
	if (!number) throw Wrong(where, std::string("one of ") + type.names, json);
	type.setNumber(value, *number);
}

static void ReadRecord(const Json& json, void* value, const Type& type, const std::string& where, Lists lists) {
	if (!json.is_object()) throw Wrong(where, "an object", json);
	struct Reader final : FieldVisitor {
		const Json& json;
		const std::string& where;
		Lists lists;
		Reader(const Json& j, const std::string& w, Lists l) : json(j), where(w), lists(l) {}
		void Field(std::string_view name, void* field, const Type& fieldType) override {
			auto found = json.find(name);
			// A field that the JSON leaves out keeps the value it has, so defaults survive. A key
			// without a field goes unnoticed here; RefuseUnknown finds it.
			if (found != json.end()) ReadValue(*found, field, fieldType, where + "." + std::string(name), lists);
		}
	} reader(json, where, lists);
	type.fields(value, reader);
}

void ReadValue(const Json& json, void* value, const Type& type, const std::string& where, Lists lists) {
	if (json.is_null()) {
		// Null is what WriteValue writes for an empty optional or JsonText. A kind that has
		// neither clear nor a case here keeps its value.
		if (type.clear)
			type.clear(value);
		else if (type.kind == Kind::Text)
			static_cast<std::string*>(value)->clear();
		else if (type.kind == Kind::Json)
			static_cast<JsonText*>(value)->text.clear();
		return;
	}
	switch (type.kind) {
	case Kind::Bool:
		if (!json.is_boolean()) throw Wrong(where, "true or false", json);
		*static_cast<bool*>(value) = json.get<bool>();
		break;
	case Kind::Int: ReadWhole<int>(json, value, where); break;
	case Kind::Long: ReadWhole<int64_t>(json, value, where); break;
	case Kind::Float:
		if (!json.is_number()) throw Wrong(where, "a number", json);
		*static_cast<float*>(value) = json.get<float>();
		break;
	case Kind::Double:
		if (!json.is_number()) throw Wrong(where, "a number", json);
		*static_cast<double*>(value) = json.get<double>();
		break;
	case Kind::Text:
		if (!json.is_string()) throw Wrong(where, "a text", json);
		*static_cast<std::string*>(value) = json.get_ref<const std::string&>();
		break;
	case Kind::AsText:
		if (!type.fromText(value, json.is_string() ? json.get_ref<const std::string&>() : json.dump()))
			throw Wrong(where, "a readable value", json);
		break;
	case Kind::Json:
		static_cast<JsonText*>(value)->text = json.is_string() ? json.get_ref<const std::string&>() : json.dump();
		break;
	case Kind::Enum: ReadEnum(json, value, type, where); break;
	case Kind::List:
		if (!json.is_array()) throw Wrong(where, "a list", json);
		if (lists == Lists::Replace) type.clear(value);
		for (size_t i = 0; i < json.size(); ++i)
			ReadValue(json[i], type.add(value, ""), *type.inner(), where + "[" + std::to_string(i) + "]", lists);
		break;
	case Kind::Map:
		if (!json.is_object()) throw Wrong(where, "an object", json);
		for (auto& [key, entry] : json.items()) {
			// The map isn't emptied first, whatever `lists` says. Null from add means that the
			// key's text doesn't suit this map.
			void* place = type.add(value, key);
			if (!place) throw Wrong(where, "another kind of key", key);
			ReadValue(entry, place, *type.inner(), where + "." + key, lists);
		}
		break;
	case Kind::Optional:
		// A value that is already there is read into, so a record inside keeps the fields that the
		// JSON doesn't mention.
		ReadValue(json, type.count(value) ? type.item(value, 0) : type.add(value, ""), *type.inner(), where, lists);
		break;
	case Kind::Record: ReadRecord(json, value, type, where, lists); break;
	case Kind::Reference: break;
	}
}

static Json ShortestFloat(float value) { // the double next to 0.1f would be written as 0.10000000149011612
	char text[32];
	// to_chars gives the fewest digits that read back as the same float, "0.1" for 0.1f;
	// from_chars makes them the double that is written as 0.1 again.
	auto end = std::to_chars(text, text + sizeof text, value).ptr;
	double number = 0;
	std::from_chars(text, end, number);
	return number;
}

static Json WriteText(const std::string& text) {
	if (text.empty()) return Json();
	// Text that is JSON itself goes in as structure: {"a":1} becomes an object and 12 a number,
	// anything else a string. accept asks first, so that plain words don't end in a parse error.
	return Json::accept(text) ? ParseJson(text, "text") : Json(text);
}

static Json WriteMap(void* map, const Type& type) {
	struct Context {
		Json json = Json::object();
		const Type& inner;
	} context{.inner = *type.inner()};
	type.eachEntry(map, &context, [](void* c, const std::string& key, void* value) {
		auto& into = *static_cast<Context*>(c);
		into.json[key] = WriteValue(value, into.inner);
	});
	return std::move(context.json);
}

static Json WriteRecord(void* record, const Type& type) {
	struct Writer final : FieldVisitor {
		Json json = Json::object();
		void Field(std::string_view name, void* value, const Type& fieldType) override {
			// ReadValue passes over references too, so they keep what they point to.
			if (!fieldType.IsReference()) json[std::string(name)] = WriteValue(value, fieldType);
		}
	} writer;
	type.fields(record, writer);
	return std::move(writer.json);
}

Json WriteValue(const void* constant, const Type& type) {
	void* value = const_cast<void*>(constant); // visitors serve reading too
	switch (type.kind) {
	case Kind::Bool: return *static_cast<bool*>(value);
	case Kind::Int: return *static_cast<int*>(value);
	case Kind::Long: return *static_cast<int64_t*>(value);
	case Kind::Float: return ShortestFloat(*static_cast<float*>(value));
	case Kind::Double: return *static_cast<double*>(value);
	case Kind::Text: return *static_cast<std::string*>(value);
	case Kind::AsText: return type.toText(value);
	case Kind::Json: return WriteText(static_cast<JsonText*>(value)->text);
	case Kind::Enum: return type.number(value);
	case Kind::List: {
		Json list = Json::array();
		for (size_t i = 0; i < type.count(value); ++i) list.push_back(WriteValue(type.item(value, i), *type.inner()));
		return list;
	}
	case Kind::Optional: return type.count(value) ? WriteValue(type.item(value, 0), *type.inner()) : Json();
	case Kind::Map: return WriteMap(value, type);
	case Kind::Record: return WriteRecord(value, type);
	case Kind::Reference: break;
	}
	return Json();
}

// Looks for keys that left no trace in the result: {"prize": 5} fails if the record has only
// `price`. An enumerator read by name comes back as a number, so differing types end the
// comparison instead of failing it.
void RefuseUnknown(const Json& read, const Json& known, const std::string& where) {
	if (read.type() != known.type()) return; // it was written another way
	// Element i must be the same one in both, which needs a list that was read with
	// Lists::Replace.
	for (size_t i = 0; read.is_array() && i < read.size(); ++i)
		RefuseUnknown(read[i], known[i], where + "[" + std::to_string(i) + "]");
	if (!read.is_object()) return;
	for (auto& [key, value] : read.items()) {
		if (!known.contains(key)) throw std::runtime_error(where + ": there is no field \"" + key + "\"");
		RefuseUnknown(value, known[key], where + "." + key);
	}
}

void ReadJson(std::string_view text, void* record, const Type& type, const std::string& file, Lists lists) {
	ReadValue(ParseJson(text, file), record, type, file, lists);
}
std::string WriteJson(const void* record, const Type& type) {
	return WriteValue(record, type).dump(-1, ' ', false, Json::error_handler_t::replace);
}
