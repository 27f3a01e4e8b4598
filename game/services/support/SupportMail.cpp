/*
 * Builds mailto addresses with subject and body filled in and passes them to Browser::Open, so the
 * player's own mail program does the sending. Both kinds of letter end with the same block about
 * the player, taken from SupportPage::GetUserInfo. The support address comes from the global
 * table; HasAddress tells whether there is one.
 */
#include "game/services/support/SupportMail.h"
#include <curl/curl.h>
#include "engine/Localisation.h"
#include "game/base/AppVersion.h"
#include "game/base/GameAnalytics.h"
#include "game/data/TableManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/services/support/Browser.h"
#include "game/services/support/SupportPage.h"

static constexpr const char* Game = "Pebble Bay";

static std::string EscapeURL(const std::string& text) {
	// The text from curl must be given back with curl_free, which the pointer does after the copy
	// is made.
	std::unique_ptr<char, decltype(&curl_free)> escaped(
		curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
	return escaped.get();
}

static std::string AboutPlayer() {
	auto player = SupportPage::GetUserInfo();
	std::string text;
	for (int i = 0; i < 10; ++i) text += " \n"; // room for what he wants to say
	text += std::string(62, '-') + "\nPlease keep this user information:";
	// Each pair becomes a line of its own, such as "[Current Level]: 12".
	for (auto& [name, value] :
		std::initializer_list<std::pair<const char*, std::string>>{{"UserID", std::to_string(player.user_id)},
			{"User", GameAnalytics::GetUserType(player.money_spent)}, {"Current Hotel", std::to_string(player.map)},
			{"Current Level", std::to_string(player.level)}, {"Version", AppVersion}, {"Platform", DataLoginUtils::Platform},
			{"OS", player.os}, {"DeviceID", player.device_id}, {"GAME", Game}})
		text += "\n[" + std::string(name) + "]: " + value;
	return text + "\n" + std::string(65, '-') + "\n\n\n\n";
}

static void Send(const std::string& subject, const std::string& body) {
	// Subject and body are escaped separately: an "&" in them would otherwise begin a new field,
	// and line breaks have to travel as %0A.
	Browser::Open("mailto:" + TableManager::Get().tableGlobal->supportEmail + "?subject=" + EscapeURL(subject + Game) +
		"&body=" + EscapeURL(body));
}
bool SupportMail::HasAddress() { return !TableManager::Get().tableGlobal->supportEmail.empty(); }
void SupportMail::Write() { Send("Feedback ", AboutPlayer()); }
void SupportMail::AskForDeletion() {
	Send("Feedback delete profile ", Localisation::Term("content_delete_profile") + "\n" + AboutPlayer());
}
