/*
 * Keeps the testers' commands sorted, runs them by name, and opens or removes their panel.
 * Features fill the list through Add, and CheatPanel reads it to build its rows. CheckShowCheatBtn
 * hides the panel first and opens it only when the server's answer to the latest question says so.
 */
#include "game/services/CheatManager.h"
#include <charconv>
#include "engine/Template.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/PlayerRequests.h"
#include "game/ui/PopupManager.h"

std::optional<int> CheatInput::Number(const std::string& field) const {
	auto found = find(field);
	if (found == end()) return std::nullopt;
	const std::string& text = found->second;
	int number = 0;
	auto [rest, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
	// The number must reach to the end of the text: "12a" stops at the letter and gives none, as
	// do an empty text and a number too large for an int.
	return problem == std::errc() && rest == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// ---- commands

static std::vector<Cheat>& All() {
	static std::vector<Cheat> all;
	return all;
}
const std::vector<Cheat>& CheatManager::GetCheats() { return All(); }
void CheatManager::Add(Cheat cheat) {
	// Goes before the first command with a higher order, so equal orders stay as they were added.
	auto later = std::find_if(All().begin(), All().end(), [&](auto& other) { return other.order > cheat.order; });
	All().insert(later, std::move(cheat));
}
bool CheatManager::Run(const std::string& name, CheatInput input) {
	auto found = std::find_if(All().begin(), All().end(), [&](auto& cheat) { return cheat.name == name; });
	return found != All().end() && found->run(input);
}

// ---- who may use them

void CheatManager::CheckShowCheatBtn() {
	// This also raises `asked`, so it has to come before the question notes the number: an answer
	// to an older question then no longer matches.
	HideCheat();
	if (!APIServerManager::CanReachServer()) return;
	APIHandler::SendPost(APITesterDevice{}, [this, question = asked](const APITesterDeviceResult* result) {
		if (question == asked && IsSuccess(result) && result->t == 1) ShowCheatBtn();
	});
}
void CheatManager::ShowCheatBtn() {
	if (!panel) panel = Templates::Open("prefabs/ui/cheat/UICheat", PopupManager::UiCanvas());
}
void CheatManager::HideCheat() {
	++asked;
	if (panel) panel->Destroy();
}
bool CheatManager::IsEnableCheat() { return Exists() && Instance()->panel; }
