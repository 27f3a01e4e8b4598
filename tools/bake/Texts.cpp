#include <set>
#include "engine/Fields.h"
#include "tools/bake/Makers.h"

using Terms = std::map<std::string, std::string>;

// "{[NUM]}" and the like.
static std::set<std::string> Placeholders(const std::string& text) {
	std::set<std::string> found;
	for (size_t start = text.find("{["); start != text.npos; start = text.find("{[", start + 1))
		found.insert(text.substr(start, text.find("]}", start) - start));
	return found;
}

// One file per language; each must say all that the others say.
std::vector<Step> Texts(const Content& content) {
	std::vector<std::string> files = content.Files("texts", ".json");
	std::ranges::stable_partition(files, [](auto& file) { return file == "texts/en.json"; }); // the others are held against it
	auto make = [&content, files](Output& output) {
		std::map<std::string, Terms> languages;
		Terms all;
		for (auto& file : files)
			output.Guarded([&] {
				Terms terms;
				FromJson(content.Read(file), terms, content.Shown(file));
				output.Write(file, ToJson(terms));
				all.insert(terms.begin(), terms.end());
				languages[file] = std::move(terms);
			});
		for (auto& [file, terms] : languages)
			for (auto& [term, text] : all) {
				auto found = terms.find(term);
				if (found == terms.end())
					output.Error(content.Shown(file) + ": " + term + " is missing");
				else if (Placeholders(found->second) != Placeholders(text))
					output.Error(content.Shown(file) + ": " + term + " has other placeholders than \"" + text + "\"");
			}
		output.summary = std::to_string(all.size()) + " terms in " + std::to_string(files.size()) + " languages";
	};
	return {{"texts", files, make}};
}
