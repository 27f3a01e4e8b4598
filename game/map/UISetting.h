#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"

// The settings: sounds, music, language, and the player's account; and the way to everything that isn't part of the game.
class UISetting : public UIPopup {
public:
	Ref<Button> btnLanguage, btnConnect, btnLogOut;
	Ref<Button> btnSupport, btnGiftCode, btnAbout;
	Ref<Button> btnFanpage, btnContact; // only if there are such addresses
	Ref<Button> btnCheat;               // nobody sees it; ten taps show testers their panel, or hide it
	Ref<Object> account;                // missing without a server
	Ref<Text> txtName;
	Ref<Localised> txtId, txtCode;
	FIELDS_OF(UIPopup, btnLanguage, btnConnect, btnLogOut, btnSupport, btnGiftCode, btnAbout, btnFanpage, btnContact, btnCheat,
		account, txtName, txtId, txtCode)

	static UISetting* Open();
	void SetupButtonsEvent() override;
	void Frame(float) override; // a login may end while they are open

private:
	void OnClickBtnCheat();
	int countCheatTouch = 0;
};
