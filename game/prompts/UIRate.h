#pragma once
#include "game/ui/UIPopup.h"

// Asks for a rating in the store. Who is unhappy finds help.
class UIRate : public UIPopup {
public:
	Ref<Button> btnRate, btnLater;
	FIELDS_OF(UIPopup, btnRate, btnLater)

	static UIRate* Open();
	void SetupButtonsEvent() override;

private:
	void OnClickRate();
	void OnClickBtnLater();
};
