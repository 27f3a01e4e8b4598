/*
 * Translates chat text into the player's language through the service named in the settings, or
 * through the game's server if none is named. The target comes from the chosen language or else
 * the desktop's, turned into a code by CodeOf. An answer from the service that Read can't make out
 * sends the text to the game's server after all; a failed request gives an empty text.
 */
#include "game/social/chat/ChatManager.h"
#include <curl/curl.h>
#include "engine/Http.h"
#include "engine/Json.h"
#include "engine/Preferences.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/social/chat/ChatRequests.h"

static const std::string From = "auto";

std::string ChatManager::CodeOf(const std::string& language) {
	// These have a code of their own or borrow that of another language, so they are looked up
	// before the general rule.
	static const std::map<std::string, std::string> special{{"be", "BY"}, {"bs", "SH"}, {"he", "IW"}, {"hr", "SH"}, {"id", "IN"},
		{"nb", "NO"}, {"nn", "NO"}, {"sr", "SH"}, {"zh", "EN"}};
	static const std::string known =
		" af ar eu bg ca cs da nl en et fo fi fr de el hu is it ja ko lv lt pl pt ro ru sk sl es sv th tr uk vi ";
	if (auto found = special.find(language); found != special.end()) return found->second;
	// The spaces around each entry make the search match whole codes. The length test is needed
	// too, as "af ar" would otherwise be found. Unknown ones such as "xx" become "EN".
	if (language.size() != 2 || known.find(" " + language + " ") == known.npos) return "EN";
	std::string code = language;
	std::ranges::transform(code, code.begin(), [](unsigned char letter) { return std::toupper(letter); });
	return code;
}
// The game may not speak the desktop's language, but others can translate into it.
std::string ChatManager::ChatLanguageSetting() {
	// The game's own setting wins, then the first variable that isn't empty. "de_DE.UTF-8" and
	// "de:en" are both cut to "de" and give "DE"; "C" gives "EN".
	std::string chosen = Preferences::GetText("Language");
	for (auto name : {"LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"}) // "de_DE.UTF-8"
		if (const char* desktop = std::getenv(name); desktop && chosen.empty()) chosen = desktop;
	chosen = chosen.substr(0, chosen.find_first_of("_.:@"));
	return CodeOf(chosen);
}

static void AskServer(const std::string& text, const std::function<void(const std::string&)>& onTranslated) {
	APIGetTranslate request{.text = text, .from_language = From, .to_language = ChatManager::ChatLanguageSetting()};
	APIHandler::SendPost(
		request, [=](const APIGetTextTranslateResult* result) { onTranslated(IsSuccess(result) ? result->text : ""); });
}

// [[["Hello. ", "Hallo. ", ...], ["How are you?", ...]], ...]; else what stands between the first two quotation marks from the fourth sign on.
static std::string Read(const std::string& answer) {
	std::string whole;
	try {
		// The pieces of the first list are joined: the example above gives "Hello. How are you?".
		// If anything in it has another shape, the exception discards what was joined, and the
		// plain search below takes over.
		Json parts = ParseJson(answer, "translation");
		for (auto& part : parts.at(0)) whole += part.at(0).get<std::string>();
		return whole;
	} catch (const std::exception&) {}
	// Three brackets and a quotation mark fill places 0 to 3, so the text begins at 4. In [[["Hi",
	// the closing mark is at 6, and 6 - 4 leaves "Hi".
	size_t end = answer.size() < 5 ? answer.npos : answer.find('"', 4);
	return end == answer.npos ? "" : answer.substr(4, end - 4);
}

static std::string Escaped(const std::string& text) {
	char* escaped = curl_easy_escape(nullptr, text.c_str(), static_cast<int>(text.size()));
	std::string copy = escaped ? escaped : "";
	curl_free(escaped);
	return copy;
}

void ChatManager::TranslateText(const std::string& text, std::function<void(const std::string&)> onTranslated) {
	if (APIConstants::API_TRANSLATE.empty()) return AskServer(text, onTranslated);
	std::string url = APIConstants::API_TRANSLATE;
	// The player's text goes in last and escaped, so braces in it can't be taken for one of the
	// places.
	for (auto& [place, value] :
		{std::pair{"{from}", From}, std::pair{"{to}", ChatLanguageSetting()}, std::pair{"{text}", Escaped(text)}})
		if (size_t at = url.find(place); at != url.npos) url.replace(at, std::strlen(place), value);
	static std::shared_ptr<HttpCall> call; // a new one takes the place of one that still waits
	call = Http::Send({.url = url, .timeout = 20, .largestAnswer = 100'000}, [=](const HttpAnswer& answer) {
		if (!answer.Good()) return onTranslated("");
		std::string translated = Read(answer.body);
		if (translated.empty()) return AskServer(text, onTranslated);
		onTranslated(translated);
	});
}
