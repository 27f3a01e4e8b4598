#pragma once
#include "engine/Skeleton.h"
#include "game/collections/board/GameBoard.h"
#include "game/collections/board/LastLook.h"
#include "game/collections/lanterns/CandyShop.h"
#include "game/collections/lanterns/LanternStreet.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/player/Countdown.h"
#include "game/ui/Tabs.h"
#include "game/ui/UIPopup.h"

// Lantern Nights: the streets with their lanterns, and the sheets over them.
class HalloweenController : public UIPopup {
public:
	Ref<GameBoard> board;
	Ref<Tabs> sides;
	Ref<CandyShop> shop;
	Ref<Skeleton> lord;
	Ref<Countdown> countdown;
	Ref<Object> txtTime; // stands there when the time is up
	Ref<Button> btnPlay, btnInfor;
	Ref<UIPiggyBankInfor> uiInfor;
	FIELDS_OF(UIPopup, board, sides, shop, lord, countdown, txtTime, btnPlay, btnInfor, uiInfor)

	static HalloweenController* Open();
	static UIPopup* ShowLastTimePopup();
	static void ShowPopupNotEnoughCandy();
	void Created() override;
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override { OnClickBtnClose(); }
	void OnClickBtnInfo() { uiInfor->Show(); }
	void Refresh(); // what the time, or a purchase, has changed

private:
	LanternStreet* Street() const; // the one that is looked at
	void ShowStreet(int stage);
	void LightCorner(Vec2 from);
	void OnClickBtnPlay();
	LastLook lastLook;
};
