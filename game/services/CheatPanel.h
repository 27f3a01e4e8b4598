#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Localised.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TouchBlocker.h"
#include "game/services/CheatManager.h"

// A command on the tester's panel: its fields, its button, and between them how it is set, or what came of the last tap.
class CheatRow : public Component {
public:
	Ref<Object> fields;
	Ref<Localised> txtState, txtLabel;
	Ref<Button> btnRun;
	FIELDS_OF(Component, fields, txtState, txtLabel, btnRun)

	void Show(const Cheat& cheat, std::function<void()> close);
};

// What CheatManager shows.
class CheatPanel : public Component {
public:
	Ref<Button> btnCheat;
	Ref<TouchBlocker> cheatRoot;
	Ref<ScrollView> scrollRect;
	FIELDS_OF(Component, btnCheat, cheatRoot, scrollRect)

	static bool IsOpen() { return instance && instance->cheatRoot->object->Active(); }
	void Started() override;

private:
	void Toggle();
	static inline Ref<CheatPanel> instance;
};
