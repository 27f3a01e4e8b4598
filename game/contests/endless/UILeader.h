#pragma once
#include "engine/ui/Localised.h"
#include "game/contests/endless/ScrollLeader.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/player/Countdown.h"
#include "game/player/GameRewardArrow.h"
#include "game/ui/Tabs.h"
#include "game/ui/UIPopup.h"

namespace EventEndless {
// The porter's desk: both boards, what comes next for oneself, and the way into the night. When the weekend is over, also the prizes.
class UILeader : public UIPopup {
public:
	Ref<Button> btnPlay, btnInfor, btnBoxMe, btnClaim, btnOke;
	Ref<Localised> txtContent, txtInforBox, txtBestRank, txtTotalRank;
	Ref<Countdown> countdown;
	Ref<Object> txtTime, txtNote, txtNoteEnd; // it is over; what one can still do, or can't
	Ref<Tabs> boards;
	Ref<ScrollLeader> scrollLeaderBest, scrollLeaderTotal;
	Ref<UIPiggyBankInfor> uiInfor;
	Ref<Object> uiReward, txtBestRewardEmpty, txtTotalRewardEmpty, iconDone;
	Ref<GameRewardArrow> rewardBest, rewardTotal;
	Ref<Text> txtScoreMe;
	Ref<Image> imgProcess;
	FIELDS_OF(UIPopup, btnPlay, btnInfor, btnBoxMe, btnClaim, btnOke, txtContent, txtInforBox, txtBestRank, txtTotalRank,
		countdown, txtTime, txtNote, txtNoteEnd, boards, scrollLeaderBest, scrollLeaderTotal, uiInfor, uiReward,
		txtBestRewardEmpty, txtTotalRewardEmpty, iconDone, rewardBest, rewardTotal, txtScoreMe, imgProcess)

	static void OpenCurrent(); // this weekend's. What isn't known yet is asked for first.
	static UILeader* Open(int event, bool showReward = false);

	void SetupButtonsEvent() override;

private:
	void InitUI(int newEvent, bool showReward);
	void ShowTime();
	void OnStandingChanged();
	void SetDataRewardMe();
	void ShowReward();
	void OnClickBtnPlay();
	void OnClickBtnClaim();

	int event = 0;
	bool showRewardEnd = false, isClaiming = false;
	std::vector<RewardMeData> rewardMeData;
};
}
