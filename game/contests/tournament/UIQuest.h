#pragma once
#include "game/contests/tournament/APIManager.h"
#include "game/contests/tournament/EventInfor.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace EventHT {
// Not on the list yet: what counts this week, and how much of it is still missing. Who has enough gets his present at once, and then sees
// the list.
class UIQuest : public UIPopup {
public:
	Ref<Button> btnPlay, btnReward, btnInfor;
	Ref<Judge> judge;
	Ref<Icon> imgQuest;
	Ref<Localised> txtSays, txtContent;
	Ref<Text> txtProcess;
	Ref<Image> imgProcess;
	Ref<Countdown> countdown;
	Ref<EventInfor> uiInfor;
	FIELDS_OF(
		UIPopup, btnPlay, btnReward, btnInfor, judge, imgQuest, txtSays, txtContent, txtProcess, imgProcess, countdown, uiInfor)

	static UIPopup* Open();
	static UIPopup* OpenIntro(); // the judge comes in first

	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override { OnClickBtnClose(); }

private:
	void OnClickBtnPlay();
	void ShowGiftUnlock();
	bool AsksForName();
	EventModel eventModel;
};
}
