#pragma once
#include "game/ui/UIPopup.h"

// All aboard: first class was bought outside the line's own popup.
class TicketPurchaseSuccess : public UIPopup {
public:
	Ref<Button> btnOK;
	FIELDS_OF(UIPopup, btnOK)

	static void Open();
	void SetupButtonsEvent() override;
	void SetHideCallBack() override; // the popup that sold it goes, too
};
