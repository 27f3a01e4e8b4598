#pragma once
#include "game/player/GameRewardArrow.h"
#include "game/ui/UIPopup.h"

// The present at the first start of a new version, for those who have played an older one.
class UIRewardUpdate : public UIPopup {
public:
	Ref<GameRewardArrow> rewardUi;
	Ref<Object> mainChar; // brings it
	Ref<Button> btnClaim;
	FIELDS_OF(UIPopup, rewardUi, mainChar, btnClaim)

	static bool Offer(); // an automatic popup

	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void OnClickBtnClaim();
};
