#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "engine/ui/TouchBlocker.h"
#include "game/collections/glasshouse/TableEventTulip.h"
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace EventTulip {
// Her bed. What somebody tries in this stage to wake her stands on the bedside table, and with each stage it gets lighter behind the panes.
class UIEventTulip : public UIPopup {
public:
	Ref<Skeleton> flower;
	std::vector<Ref<Object>> dawns, listSprire; // by stage: the sky, and what stands on the table
	Ref<Object> doNotDisturb, says;
	Ref<Localised> txtSays, txtStage, txtLevel;
	Ref<Object> bgProgress;
	Ref<Image> imgProcess;
	Ref<Text> txtProcess;
	Ref<Button> btnPlay, btnGift, btnTulipPack, btnInfor;
	Ref<Object> btnPlayDis, btnComplete;
	Ref<Countdown> countdown, packTime;
	Ref<UIPiggyBankInfor> uiInfor;
	Ref<TouchBlocker> preventTouch;
	FIELDS_OF(UIPopup, flower, dawns, listSprire, doNotDisturb, says, txtSays, txtStage, txtLevel, bgProgress, imgProcess,
		txtProcess, btnPlay, btnGift, btnTulipPack, btnInfor, btnPlayDis, btnComplete, countdown, packTime, uiInfor, preventTouch)

	static UIEventTulip* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnHideAnimation() override;
	void Destroyed() override;
	void OnClickBtnInfor() { uiInfor->Show(); }

private:
	void SetupUI(int stage); // from 0; one more than there are: she blooms
	void ShowButtons();
	void ShowProgress(int level, const StageData& stage, float seconds);
	void CheckShowReward();
	void FallBack();
	void Say(const std::string& term);
	void OnClickBtnPlay();
};
}
