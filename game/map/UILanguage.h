#pragma once
#include "engine/ui/Text.h"
#include "game/data/MapTables.h"
#include "game/ui/UIPopup.h"

// One language in the popup below.
class LanguageItem : public Component {
public:
	Ref<Button> btnSelect;
	Ref<Object> selectedObject; // shown on the chosen one
	Ref<Text> txtLanguage;
	FIELDS_OF(Component, btnSelect, selectedObject, txtLanguage)
	LanguageData data;
};

// Where the player chooses a language; everything on the screen follows at once.
class UILanguage : public UIPopup {
public:
	Ref<Object> languageRoot;
	Ref<LanguageItem> languageItem; // the others are copies of it
	FIELDS_OF(UIPopup, languageRoot, languageItem)

	static UILanguage* Open();
	void OnShow() override;

private:
	void Select(LanguageItem& chosen);
	std::vector<Ref<LanguageItem>> listLanguageItems;
};
