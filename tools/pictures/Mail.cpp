/*
 * Photographs the mailbox with letters of many kinds, and then empty. The test server takes its
 * letters from a file in its own folder, so Write puts the game's real letters there together with
 * three made-up ones. The popup is closed and opened again whenever that file has changed.
 */
#include "engine/Files.h"
#include "engine/Json.h"
#include "game/data/DataCommon.h"
#include "game/net/APIServerManager.h"
#include "game/social/mail/EmailController.h"
#include "game/social/mail/EmailManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/PopupManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

// The letters that players get, and one of each other kind.
static void Write(const TestServer& server) {
	// The path is relative and the result is used unchecked, so this must run where the file can
	// be found.
	Json letters = ParseJson(*Files::Read("tools/server/letters.json"), "letters.json");
	auto both = [](const char* text) { return Json{{"en", text}, {"de", text}}; };
	// Takes more by value and adds the common fields to it. These win if more has one of the same
	// name.
	auto add = [&](int id, int type, const char* title, const char* text, Json more) {
		more.update({{"id", id}, {"type", type}, {"sender", both("Pebble Bay")}, {"title", both(title)}, {"text", both(text)}});
		letters.push_back(more);
	};
	add(51, 2, "The server moves", "On Monday morning it can't be reached for an hour. Nothing gets lost.", {{"face", 31}});
	add(52, 3, "Your lost save", "Here it is again.",
		{{"gift", {{"reward", {{{"type", "Gem"}, {"number", 120}}, {{"type", "Rocket"}, {"number", 0}}}}}}});
	add(53, 0, "The summer party", "There are pictures!",
		{{"data_extension", {{"action", 1}, {"web_url", "https://example.org"}, {"button_text", "Have a look"}}}});
	// Letter 10 is bound to a season; from January 1 to December 31 it is there on any day.
	for (auto& letter : letters)
		if (letter["id"] == 10) letter["from"] = "01/01", letter["until"] = "12/31"; // whenever the picture is taken
	// Goes to the server's own folder, so the letters that were read stay as they are.
	Files::Write(server.folder.path + "/letters.json", letters.dump());
}

static const Pictures mail("mail", 1, 31, [](Photographer& player) {
	TestServer server;
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil(EmailManager::HasNewEmail);
	Social::APITeamManager::JoinTeam(1, Social::TeamType::Public); // the boatman writes, too
	player.PlayUntil(Social::SocialManager::IsJoinTeam);
	player.Take("map-with-post");
	Write(server);
	// The answer takes time, so it plays on until a letter or the note about an empty box is seen.
	auto open = [&] {
		EmailController::Open();
		player.PlayUntil([&] { return player.Sees("emailDetail/letter") || player.Sees("noMail"); });
	};
	open();
	// 53, 52 and 51 are those added by Write; the others come with the game.
	for (int letter : {53, 52, 51, 102026, 5, 1}) {
		PopupManager::Find<EmailController>()->OnSelect(letter);
		player.Take("letter-" + std::to_string(letter));
	}
	PopupManager::CloseAllPopups();
	Files::Write(server.folder.path + "/letters.json", "[]");
	open();
	player.Take("letters-none");
	PopupManager::CloseAllPopups();
});
