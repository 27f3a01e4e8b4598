/*
 * Reads template files, keeps them by path, and fills in their "$names". At reads a file on its
 * first use, settles its defaults and notes which arguments it takes; for that it may first have
 * to read the template that this one starts from. A TemplateScope joins a file with given
 * arguments: a name is looked for among these, then in the defaults, then in the theme, and one
 * found nowhere is an error.
 */
#include "engine/TemplateFile.h"
#include "engine/Assets.h"

// Colours, sizes and the like that all templates share.
static const Json& Theme() {
	static const Json theme = [] {
		const char* path = "prefabs/theme.json";
		return Assets::Exists(path) ? ParseJson(Assets::Read(path).value_or(""), path) : Json::object();
	}();
	return theme;
}

// The name behind the dollar, like "colour" in "button-$colour"; empty for an amount like "$5".
static std::string_view NameBehind(std::string_view text, size_t dollar) {
	// Digits may follow the first letter, and anything else ends the name: "$x2-y" gives "x2".
	auto letter = [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); };
	size_t start = dollar + 1, end = start;
	while (end < text.size() && (letter(text[end]) || (end > start && text[end] >= '0' && text[end] <= '9'))) ++end;
	return text.substr(start, end - start);
}
// Calls visit(place of the dollar, name) for each "$name".
template <class F> static void EachName(std::string_view text, F&& visit) {
	for (size_t dollar = text.find('$'); dollar != text.npos; dollar = text.find('$', dollar + 1))
		if (std::string_view name = NameBehind(text, dollar); !name.empty()) visit(dollar, name);
}

// ---- reading

static void CollectArguments(const Json& json, TemplateFile& file) {
	if (json.is_string())
		EachName(json.get_ref<const std::string&>(), [&](size_t, std::string_view name) {
			// Values are looked through, not keys. A name of the theme isn't noted here, though
			// Value lets a given argument win over it.
			if (!Theme().contains(name)) file.arguments.emplace(name);
		});
	if (json.is_structured())
		for (auto& item : json) CollectArguments(item, file);
}

static std::unique_ptr<TemplateFile> ReadTemplate(const std::string& path) {
	std::string name = path + ".json";
	if (!Assets::Exists(name)) throw std::runtime_error("there is no such template");
	auto file = std::make_unique<TemplateFile>(path, ParseJson(Assets::Read(name).value_or(""), "its text"));
	if (!file->json.is_object()) throw std::runtime_error("it is no object");
	if (auto defaults = file->json.find("defaults"); defaults != file->json.end()) {
		// A default can use the theme only: this scope has neither arguments nor defaults, so any
		// other name throws.
		const TemplateFile none;
		for (auto& [name, value] : defaults->items()) {
			file->defaults[name] = TemplateScope{none, none.defaults}.Filled(value);
			file->arguments.insert(name);
		}
		file->json.erase(defaults);
	}
	CollectArguments(file->json, *file);
	// It hands on what the template takes that it starts from, unless it settles that itself.
	if (auto is = file->json.find("is");
		is != file->json.end() && is->is_string() && is->get<std::string>().find('$') == std::string::npos)
		for (auto& name : TemplateFile::Included(*is).arguments)
			if (!file->json.contains(name)) file->arguments.insert(name);
	return file;
}

static std::map<std::string, std::unique_ptr<TemplateFile>>& Known() {
	static std::map<std::string, std::unique_ptr<TemplateFile>> files;
	return files;
}
// Destroys the files, so no reference from At may be used afterwards.
void TemplateFile::Forget() { Known().clear(); }
const TemplateFile& TemplateFile::At(const std::string& path) {
	// A new entry is null while its file is read, which reveals a circle: if a starts from b and b
	// from a, the error is "a: b: a includes itself".
	auto [file, added] = Known().try_emplace(path);
	if (!added && !file->second) throw std::runtime_error(path + " includes itself"); // it is still being read
	if (!added) return *file->second;
	try {
		file->second = ReadTemplate(path);
		return *file->second;
	} catch (const std::exception& error) {
		// Otherwise the null entry would stay, and the next try would wrongly report a circle.
		Known().erase(file);
		throw std::runtime_error(path + ": " + error.what());
	}
}
const TemplateFile& TemplateFile::Included(const std::string& name) {
	return At(name.find('/') == name.npos ? "prefabs/parts/" + name : name);
}

// ---- filling in. Templates may come from outside, so nothing may grow without end.

const Json* TemplateScope::Argument(std::string_view name) const {
	// Given ones come first. Null is a value too, so an argument given as null hides the default.
	for (const Json* values : {&arguments, &file.defaults})
		if (auto found = values->find(name); found != values->end()) return &*found;
	return nullptr;
}
const Json& TemplateScope::Value(std::string_view name) const {
	if (const Json* argument = Argument(name)) return *argument;
	if (auto found = Theme().find(name); found != Theme().end()) return *found;
	throw std::runtime_error("nobody gives $" + std::string(name));
}

// What was inserted isn't looked through again: an argument may hold a dollar.
Json TemplateScope::FilledText(const std::string& text) const {
	constexpr size_t Longest = 10000;
	std::string filled;
	size_t done = 0;
	const Json* whole = nullptr;
	EachName(text, [&](size_t dollar, std::string_view name) {
		const Json& value = Value(name);
		// The text is nothing but "$name", so the value keeps its type: with width 40, "$width"
		// gives the number 40, but "w$width" the text "w40".
		if (name.size() + 1 == text.size()) whole = &value;
		filled.append(text, done, dollar - done);
		filled += value.is_string() ? value.get_ref<const std::string&>() : value.dump();
		done = dollar + 1 + name.size();
		if (filled.size() > Longest) throw std::runtime_error("too long a text: " + text);
	});
	return whole ? *whole : Json(filled.append(text, done));
}

Json TemplateScope::Filled(const Json& json) const {
	if (json.is_string()) return FilledText(json.get_ref<const std::string&>());
	if (!json.is_structured()) return json;
	Json filled = json;
	for (Json& item : filled) {
		bool text = item.is_string();
		item = Filled(item);
		// Within a list or an object, a "$name" may become a number or a text, but nothing that
		// has items itself.
		if (text && item.is_structured()) throw std::runtime_error("a list can't be inserted into a list");
	}
	return filled;
}
