#pragma once
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// The settings: sounds, music and language.
class UISetting : public UIPopup {
public:
	Ref<Button> btnLanguage;
	Ref<Localised> txtVersion;
	FIELDS_OF(UIPopup, btnLanguage, txtVersion)

	static UISetting* Open();
	void Created() override;
	void SetupButtonsEvent() override;
};
