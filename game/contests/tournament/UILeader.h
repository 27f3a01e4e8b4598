#pragma once
#include "engine/ui/ListView.h"
#include "game/contests/tournament/APIManager.h"
#include "game/contests/tournament/EventInfor.h"
#include "game/player/Countdown.h"
#include "game/players/Face.h"
#include "game/ui/UIPopup.h"

namespace EventHT {
// The list of a week: the first three stand on the steps of the town hall. It stays as it was when it opened. When the week is over, the
// player's prize jumps out of his row, as soon as he has seen who won.
class UILeader : public UIPopup {
public:
	Ref<Button> btnPlay, btnInfor;
	Ref<Localised> txtContent;
	Ref<Object> txtTime; // it is over
	Ref<Countdown> countdown;
	Ref<ListView> scrollView;
	std::vector<Ref<Face>> avtTops;
	Ref<EventInfor> uiInfor;
	FIELDS_OF(UIPopup, btnPlay, btnInfor, txtContent, txtTime, countdown, scrollView, avtTops, uiInfor)

	static void OpenCurrent(); // or what is still missing for this week's. What isn't known yet is asked for first.
	static UIPopup* Open(int event, bool showReward = false);

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override { OnClickBtnClose(); }

private:
	void InitUI(int event, bool showReward);
	void ShowReward();
	void Fill(int index, Object& row) const;
	EventModel eventModel;
	std::vector<RewardEventInfor> rewardValues;
	std::vector<ItemLeaderData> dataLeader;
	int indexOfMe = 0;
	bool hasPrize = false;
};
}
