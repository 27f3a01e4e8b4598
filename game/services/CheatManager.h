#pragma once
#include <functional>
#include <map>
#include <optional>
#include "game/base/SingletonPersistent.h"

// What stands in the fields of a command.
struct CheatInput : std::map<std::string, std::string> {
	using map::map;
	std::optional<int> Number(const std::string& field) const; // none unless it is a whole number, and nothing else
};

// Something that a tester can do to the running game. A feature adds its own in its Register function:
//
//   CheatManager::Add({.order = 30, .name = "btnAddLevel", .fields = {"inputHotel", "inputLevel"}, .run = SetLevel});
//
// Button and fields say what the terms "Cheat/btnAddLevel", "Cheat/inputHotel" and so on say.
struct Cheat {
	int order = 0; // from the top of the panel
	std::string name;
	std::vector<std::string> fields;
	// False: it can't be done now, or not with these fields. What it removes from them disappears on the panel, too.
	std::function<bool(CheatInput&)> run;
	std::function<std::string()> state; // a term for how it is set now
	bool closes = false;                // the panel would hide what happens
};

// The tester's panel, behind a small button at the edge of the screen. Only who asks a server that calls this device a tester's sees
// it: that of ./play --test.
class CheatManager : public SingletonPersistent<CheatManager> {
public:
	static void Add(Cheat cheat);
	static const std::vector<Cheat>& GetCheats(); // in their order
	// By its name, as a tap on its button would.
	static bool Run(const std::string& name, CheatInput input = {});

	void CheckShowCheatBtn(); // asks the server; until it has said yes, everything is hidden
	void ShowCheatBtn();
	void HideCheat();
	static bool IsEnableCheat(); // the button is there: others may show what only testers need

private:
	Ref<Object> panel;
	int asked = 0; // only the latest answer counts
};
