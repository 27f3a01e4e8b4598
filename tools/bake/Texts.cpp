/*
 * Merges the text files of each language into one file of terms and then holds the languages
 * against each other. The first pass gathers each language's terms in spoken and the first text
 * seen for a term in all. The second pass can only start when all is complete, as a term may stand
 * in just one language, and that need not be English.
 */
#include <set>
#include "engine/Fields.h"
#include "tools/bake/Makers.h"

using Terms = std::map<std::string, std::string>;

// "{[NUM]}" and the like.
static std::set<std::string> Placeholders(const std::string& text) {
	// The closing "]}" is left off: "Buy {[NUM]}" gives "{[NUM". If it is missing, the rest of the
	// text counts. As this is a set, translations may reorder or repeat placeholders.
	std::set<std::string> found;
	for (size_t start = text.find("{["); start != text.npos; start = text.find("{[", start + 1))
		found.insert(text.substr(start, text.find("]}", start) - start));
	return found;
}

// A folder per language, and in it a file per feature: texts/en/shop.json. The game opens one file for each language; each must say
// all that the others say.
std::vector<Step> Texts(const Content& content) {
	std::vector<std::string> files = content.Files("texts", ".json");
	std::vector<std::string> languages = content.Folders("texts");
	// The first language to bring a term provides the text that the others are compared with.
	std::ranges::stable_partition(languages, [](auto& code) { return code == "en"; }); // the others are held against it
	auto make = [&content, files, languages](Output& output) {
		struct Text {
			std::string text, file;
		};
		std::map<std::string, Text> all;
		std::map<std::string, std::map<std::string, Text>> spoken;
		for (auto& code : languages) {
			auto& texts = spoken[code];
			for (auto& file : files) {
				if (!file.starts_with("texts/" + code + "/")) continue;
				output.Guarded([&] {
					Terms terms;
					FromJson(content.ReadJson(file), terms, content.Shown(file));
					for (auto& [term, text] : terms) {
						auto [found, isNew] = texts.emplace(term, Text{text, file});
						if (!isNew)
							output.Error(
								content.Shown(file) + ": " + term + " stands in " + content.Shown(found->second.file) + ", too");
					}
				});
			}
			// Keeps the entries that are there already, so English wording wins wherever it
			// exists.
			all.insert(texts.begin(), texts.end());
			Terms joined;
			for (auto& [term, text] : texts) joined[term] = text.text;
			output.Write("texts/" + code + ".json", ToJson(joined));
		}
		for (auto& [code, texts] : spoken)
			for (auto& [term, text] : all) {
				auto found = texts.find(term);
				if (found == texts.end()) {
					// For a term from texts/en/shop.json that German lacks, this names
					// texts/de/shop.json.
					std::string file = "texts/" + code + text.file.substr(text.file.rfind('/'));
					output.Error(content.Shown(file) + ": " + term + " is missing, which stands in " + content.Shown(text.file));
				} else if (Placeholders(found->second.text) != Placeholders(text.text))
					output.Error(
						content.Shown(found->second.file) + ": " + term + " has other placeholders than \"" + text.text + "\"");
			}
		output.summary = std::to_string(all.size()) + " terms in " + std::to_string(languages.size()) + " languages";
	};
	return {{"texts", files, make}};
}
