#pragma once
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// When a VIP pack was bought, and what is still to come from it.
class UIVipPackInfor : public UIPopup {
public:
	Ref<Localised> txtBuyAt, txtNextClaim, txtLastClaimTime, txtTotalClaimRemaing;
	Ref<Button> btnOk;
	FIELDS_OF(UIPopup, txtBuyAt, txtNextClaim, txtLastClaimTime, txtTotalClaimRemaing, btnOk)

	static void Open(int number);
	void SetupButtonsEvent() override;

private:
	void Refresh();
	int number = 1;
};
