#pragma once
#include "game/collections/board/GameBoard.h"
#include "game/collections/lanterns/LanternStreet.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

// Lantern Nights: the streets with their lanterns, and the sheets over them.
class HalloweenController : public UIPopup {
public:
	Ref<GameBoard> board;
	Ref<Object> street; // the one that is looked at
	Ref<Countdown> countdown;
	Ref<Object> txtTime; // stands there when the time is up
	Ref<Button> btnPlay, btnInfor;
	Ref<UIPiggyBankInfor> uiInfor;
	FIELDS_OF(UIPopup, board, street, countdown, txtTime, btnPlay, btnInfor, uiInfor)

	static HalloweenController* Open();
	static void ShowPopupNotEnoughCandy();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnInfo() { uiInfor->Show(); }

private:
	void ShowStreet(int stage);
	void LightCorner(Vec2 from);
	void CheckShowBtnPlay();
	void OnClickBtnPlay();
};
