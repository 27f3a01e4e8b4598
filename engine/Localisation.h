// The texts that players read: terms like "Upgrade/title" in the language they chose. texts/<code>.json holds one line for each:
// "Upgrade/title": "Upgrades"
#pragma once
#include <string>
#include <vector>
#include "engine/Callback.h"

// Stands for {[name]} in a text.
struct TextParameter {
	std::string name, value;
	FIELDS(name, value)
};
using TextParameters = std::vector<TextParameter>;

namespace Localisation {
// A language is the name of its file, texts/<code>.json. This is the player's last choice, at first the desktop's language.
const std::string& Language();
void SetLanguage(const std::string& code); // every text on the screen follows
// In the present language, else in English; an unknown term is logged once and shown as it is. The parameters are filled in one
// after the other: a value may hold the placeholder of a later one.
std::string Term(const std::string& term, const TextParameters& parameters = {});
bool HasTerm(const std::string& term);
Signal<>& Changed();
}
