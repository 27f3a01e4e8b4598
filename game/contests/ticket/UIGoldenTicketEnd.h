#pragma once
#include "game/player/GameRewardArrow.h"
#include "game/ui/UIPopup.h"

// Granny has collected what the player left at the last season's stops.
class UIGoldenTicketEnd : public UIPopup {
public:
	Ref<GameRewardArrow> rewardArrow;
	Ref<Object> txtContent;
	Ref<Button> btnOK;
	FIELDS_OF(UIPopup, rewardArrow, txtContent, btnOK)

	static UIPopup* Open(); // he has them from then on
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override { OnClickBtnClose(); }

private:
	bool isClosing = false;
};
