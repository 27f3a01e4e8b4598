#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace EventChefRace {
// Before a round: what lies on the trays this time, and how one gets there. The cousins are waiting.
class UIChefRaceIntro : public UIPopup {
public:
	Ref<Image> imgTray;
	Ref<Localised> txtRound, txtDesc;
	Ref<Button> btnInfo, btnStart, btnStartDis;
	Ref<UIPiggyBankInfor> uiInfo;
	Ref<Countdown> countdown;
	FIELDS_OF(UIPopup, imgTray, txtRound, txtDesc, btnInfo, btnStart, btnStartDis, uiInfo, countdown)

	static UIPopup* Open();
	static UIPopup* OpenByItself(); // the first time of a weekend it explains itself
	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void OnClickBntStart();
};
}
