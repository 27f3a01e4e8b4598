// The texts that players read: terms like "Upgrade/title" in the language they chose.
#pragma once
#include <string>
#include <vector>
#include "engine/Callback.h"

namespace Localisation {
// The languages that have a file texts/<code>.json.
std::vector<std::string> Languages();
const std::string& Language();
void SetLanguage(const std::string& code); // every text on the screen follows
// In the present language, else in English; an unknown term is logged once and shown as it is.
std::string Term(const std::string& term);
bool HasTerm(const std::string& term);
Signal<>& Changed();
}
