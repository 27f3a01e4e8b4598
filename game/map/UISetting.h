#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"

// The settings: sounds, music, language, and the player's account.
class UISetting : public UIPopup {
public:
	Ref<Button> btnLanguage, btnConnect, btnLogOut;
	Ref<Object> account; // missing without a server
	Ref<Text> txtName;
	Ref<Localised> txtVersion, txtId, txtCode;
	FIELDS_OF(UIPopup, btnLanguage, btnConnect, btnLogOut, account, txtName, txtVersion, txtId, txtCode)

	static UISetting* Open();
	void Created() override;
	void SetupButtonsEvent() override;
	void Frame(float) override; // a login may end while they are open
};
