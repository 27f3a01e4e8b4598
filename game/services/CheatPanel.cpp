/*
 * Builds one row for each command as the panel starts, and connects its button to the command. A
 * tap collects the texts of the fields, runs the command on them, writes them back and shows the
 * outcome.
 */
#include "game/services/CheatPanel.h"
#include "engine/Json.h"
#include "engine/Template.h"
#include "game/ui/PopupManager.h"

void CheatRow::Show(const Cheat& cheat, std::function<void()> close) {
	btnRun->object->name = cheat.name;
	txtLabel->Show("Cheat/" + cheat.name);
	for (auto& field : cheat.fields)
		Templates::Open("prefabs/ui/cheat/CheatField", *fields, Json{{"field", field}, {"hint", "Cheat/" + field}}.dump());
	if (cheat.state) txtState->Show(cheat.state());
	// The row keeps a reference into CheatManager's list. Commands have to be added before the
	// panel is built, since a later Add may move them.
	btnRun->OnTap([this, &cheat, close] {
		CheatInput input;
		for (auto& field : cheat.fields) input[field] = fields->Find(field)->Get<InputField>()->text;
		bool done = cheat.run(input);
		// An entry that the command erased is created anew here as an empty text, which clears its
		// field.
		for (auto& field : cheat.fields) fields->Find(field)->Get<InputField>()->text = input[field];
		txtState->Show(!done ? "Cheat/not_now" : cheat.state ? cheat.state() : "Cheat/done");
		if (done && cheat.closes) close();
	});
}

void CheatPanel::Started() {
	instance = this;
	for (auto& cheat : CheatManager::GetCheats())
		Templates::Open("prefabs/ui/cheat/CheatRow", *scrollRect->content)->Get<CheatRow>()->Show(cheat, [this] { Toggle(); });
	btnCheat->OnTap([this] { Toggle(); });
	PopupManager::Hold(*cheatRoot);
}
void CheatPanel::Toggle() { cheatRoot->object->SetActive(!cheatRoot->object->Active()); }
