#pragma once
#include "engine/ui/InputField.h"
#include "game/ui/UIPopup.h"

// Where the player types a gift code.
class UIGiftCode : public UIPopup {
public:
	Ref<InputField> inputCode;
	Ref<Button> btnClaim;
	int minText = 8; // letters
	FIELDS_OF(UIPopup, inputCode, btnClaim, minText)

	static UIGiftCode* Open();
	void SetupButtonsEvent() override;

private:
	bool IsInvalidInputField() const;
	void OnValidInputField(); // takes out what no code has
	void OnClickBtnClaim();
};
