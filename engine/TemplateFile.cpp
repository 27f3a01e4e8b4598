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
			if (!Theme().contains(name)) file.arguments.emplace(name);
		});
	if (json.is_structured())
		for (auto& item : json) CollectArguments(item, file);
}

// What a template doesn't tell the one that it starts from, its own users may.
static void AddInherited(TemplateFile& file) {
	auto is = file.json.find("is");
	if (is == file.json.end() || !is->is_string() || is->get<std::string>().find('$') != std::string::npos) return;
	try {
		for (auto& name : TemplateFile::At(TemplateFile::PathOf(*is)).arguments)
			if (!file.json.contains(name)) file.arguments.insert(name);
	} catch (const std::exception& error) { throw std::runtime_error(file.path + ": " + error.what()); }
}

static std::unique_ptr<TemplateFile> ReadTemplate(const std::string& path) {
	std::string name = path + ".json";
	if (!Assets::Exists(name)) throw std::runtime_error("there is no template " + path);
	auto file = std::make_unique<TemplateFile>(path, ParseJson(Assets::Read(name).value_or(""), path));
	if (!file->json.is_object()) throw std::runtime_error(path + " is no object");
	if (auto defaults = file->json.find("defaults"); defaults != file->json.end()) {
		const TemplateFile none;
		for (auto& [name, value] : defaults->items()) {
			file->defaults[name] = TemplateScope{none, none.defaults}.Filled(value);
			file->arguments.insert(name);
		}
		file->json.erase(defaults);
	}
	CollectArguments(file->json, *file);
	AddInherited(*file);
	return file;
}

const TemplateFile& TemplateFile::At(const std::string& path) {
	static std::unordered_map<std::string, std::unique_ptr<TemplateFile>> files;
	auto [entry, isNew] = files.try_emplace(path);
	auto& file = entry->second;
	if (isNew) try {
			file = ReadTemplate(path);
		} catch (...) {
			files.erase(path);
			throw;
		}
	if (!file) throw std::runtime_error(path + " includes itself"); // it is still being read
	return *file;
}

// ---- filling in. Templates may come from outside, so nothing may grow without end.

const Json& TemplateScope::Value(std::string_view name) const {
	for (const Json* values : {&arguments, &file.defaults, &Theme()})
		if (auto found = values->find(name); found != values->end()) return *found;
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
		if (text && item.is_structured()) throw std::runtime_error("a list can't be inserted into a list");
	}
	return filled;
}
