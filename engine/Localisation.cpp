/*
 * Finds the text for a term in the present language, else in English, and fills in its parameters.
 * Both files are read at first use, when Present() picks the language; SetLanguage reads them
 * again. A missing file counts as an empty one, so a search falls through to English and at last
 * to the term itself.
 */
#include "engine/Localisation.h"
#include <SDL_locale.h>
#include <SDL_stdinc.h>
#include <unordered_set>
#include "engine/Assets.h"
#include "engine/Preferences.h"

using Terms = std::unordered_map<std::string, std::string>;

constexpr const char* English = "en";

static std::string FileOf(const std::string& code) { return "texts/" + code + ".json"; }
static Terms Read(const std::string& code) {
	Terms terms;
	if (auto text = Assets::Read(FileOf(code))) Guarded(nullptr, "texts", [&] { FromJson(*text, terms, FileOf(code)); });
	return terms;
}

namespace {
struct Texts {
	std::string code;
	Terms terms, english;
	std::unordered_set<std::string> missing;
	explicit Texts(const std::string& language) : code(language), terms(Read(language)), english(Read(English)) {}
	const std::string* Find(const std::string& term) const {
		for (auto* language : {&terms, &english})
			if (auto found = language->find(term); found != language->end()) return &found->second;
		return nullptr;
	}
};
}

static std::string FirstLanguage() {
	std::string chosen = Preferences::GetText("Language");
	if (Assets::Exists(FileOf(chosen))) return chosen;
	std::unique_ptr<SDL_Locale, decltype(&SDL_free)> wanted(SDL_GetPreferredLocales(), SDL_free);
	// SDL ends the list with an entry that has no language, and may give no list at all. The
	// country is ignored: a desktop set to de and AT gets texts/de.json.
	for (SDL_Locale* locale = wanted.get(); locale && locale->language; ++locale)
		if (Assets::Exists(FileOf(locale->language))) return locale->language;
	return English;
}
static Texts& Present() {
	static Texts texts(FirstLanguage());
	return texts;
}

const std::string& Localisation::Language() { return Present().code; }

void Localisation::SetLanguage(const std::string& code) {
	if (!Assets::Exists(FileOf(code))) return Log::Error("there are no texts in the language " + code);
	// This comes before Changed(), since listeners ask for their texts again. It also empties
	// `missing`, so a term that the new language lacks too is logged once more.
	Present() = Texts(code);
	Preferences::SetText("Language", code);
	Changed()();
}
Signal<>& Localisation::Changed() {
	static Signal<> changed;
	return changed;
}

bool Localisation::HasTerm(const std::string& term) { return Present().Find(term); }

static void Replace(std::string& text, const std::string& placeholder, const std::string& value) {
	// The search goes on behind the value just put in; a value that holds its own placeholder
	// would otherwise keep it running forever.
	for (size_t at = text.find(placeholder); at != text.npos; at = text.find(placeholder, at + value.size()))
		text.replace(at, placeholder.size(), value);
}
std::string Localisation::Term(const std::string& term, const TextParameters& parameters) {
	const std::string* found = Present().Find(term);
	if (!found && !term.empty() && Present().missing.insert(term).second) Log::Error("there is no text for the term " + term);
	std::string text = found ? *found : term;
	for (auto& parameter : parameters) Replace(text, "{[" + parameter.name + "]}", parameter.value);
	return text;
}
