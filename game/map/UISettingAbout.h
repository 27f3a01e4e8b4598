#pragma once
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// What this game is, and what the player can ask of those who run it.
class UISettingAbout : public UIPopup {
public:
	Ref<Localised> txtVersion;
	Ref<Button> btnPolicy, btnDelete; // only if there are such addresses
	FIELDS_OF(UIPopup, txtVersion, btnPolicy, btnDelete)

	static UISettingAbout* Open();
	void SetupButtonsEvent() override;
};
