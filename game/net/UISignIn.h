#pragma once
#include "engine/ui/InputField.h"
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

struct Account;

// Where the player connects an account: a new one by its name, or one that he has by its code. Those that were used on this device
// are buttons.
class UISignIn : public UIPopup {
public:
	Ref<InputField> input;
	Ref<Localised> txtAsk, txtOther;
	Ref<Button> btnConnect, btnOther; // the second turns the field into one for the code, and back
	std::vector<Ref<Button>> known;
	Ref<Object> knownAccounts;
	FIELDS_OF(UIPopup, input, txtAsk, txtOther, btnConnect, btnOther, known, knownAccounts)

	static UISignIn* Open();

	void SetupButtonsEvent() override;

private:
	void Ask(bool code);
	void Connect();
	void LogIn(const Account& account);
	bool isCode = false;
	std::string typedName;
};
