#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Toggle.h"
#include "game/core/UIPopup.h"

// The settings: sounds, music and language.
class UISetting : public UIPopup {
public:
	Ref<Button> btnSound, btnMusic, btnLanguage; // the first two are switches
	Ref<Localised> txtVersion;
	FIELDS_OF(UIPopup, btnSound, btnMusic, btnLanguage, txtVersion)

	void Created() override;
	void SetupButtonsEvent() override;

private:
	void OnClickBtnSound();
	void OnClickBtnMusic();
};
