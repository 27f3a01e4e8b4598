#pragma once
#include <functional>
#include <string>

// Translates what others write.
namespace ChatManager {
std::string ChatLanguageSetting();               // the player's own, as translation services call it: "DE"
std::string CodeOf(const std::string& language); // of "de"
// A service does it if the settings name one, else the game's server; an empty text if nobody can.
void TranslateText(const std::string& text, std::function<void(const std::string&)> onTranslated);
}
