#pragma once
#include "engine/ui/Localised.h"
#include "game/player/GameRewardArrow.h"
#include "game/ui/UIPopup.h"

// The bonus for a first purchase: leads to the shop, and hands it out afterwards, however the player closes it.
class UIFirstPurchase : public UIPopup {
public:
	Ref<GameRewardArrow> rewardArrow;
	Ref<Localised> txtDes;
	Ref<Button> btnBuy, btnClaim;
	FIELDS_OF(UIPopup, rewardArrow, txtDes, btnBuy, btnClaim)

	static UIFirstPurchase* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override { Leave(); }
	void OnClickBtnOutSide() override { Leave(); }

private:
	void Leave();
};
