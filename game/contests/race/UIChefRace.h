#pragma once
#include "engine/ui/Localised.h"
#include "game/contests/race/PlayerInfo.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

class TouchBlocker;

namespace EventChefRace {
// The Tray Race: five lanes along the sea wall. Whenever it opens, the player's waiter runs what the last levels brought. At the
// table he gets his dish, and the round is over.
class UIChefRace : public UIPopup {
public:
	Ref<Image> imgTray;
	Ref<Localised> txtRound, txtShortDesc;
	Ref<Object> lost;    // three trays were quicker
	Ref<Object> txtTime; // the weekend is over
	std::vector<Ref<PlayerInfo>> lanes;
	Ref<Button> btnPlay, btnPlayDis, btnStartNew, btnStartNewDis, btnInfo;
	Ref<UIPiggyBankInfor> uiInfo;
	Ref<Countdown> countdown;
	Ref<TouchBlocker> preventTouch;
	FIELDS_OF(UIPopup, imgTray, txtRound, txtShortDesc, lost, txtTime, lanes, btnPlay, btnPlayDis, btnStartNew, btnStartNewDis,
		btnInfo, uiInfo, countdown, preventTouch)

	static UIPopup* Open(); // none: nobody runs
	// Without a connection the player is told so, and it doesn't begin.
	static bool StartWithCousins();

	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void SetData();
	void CheckShowButtons();
	void Run();
	void LetOthersTalk();
	void ShowFlyingRewardBox();
	void OnClickBtnPlay();
	void OnClickBtnStartNew();
	std::vector<PlayerModel> listPlayerModels;
	bool isRoundEnded = false;
};
}
