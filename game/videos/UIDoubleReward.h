#pragma once
#include "game/player/GameRewardArrow.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// Doubles a reward for a video. It grants nothing itself: whoever opens it is told once what the player chose, and gives him the reward or
// twice as much.
class UIDoubleReward : public UIPopup {
public:
	Ref<GameRewardArrow> uiCurrentReward, uiRewardX2;
	Ref<VideoButton> btnX2;
	Ref<Button> btnNoX2;
	FIELDS_OF(UIPopup, uiCurrentReward, uiRewardX2, btnX2, btnNoX2)

	// `trackingFunction` is the video's place.
	static UIDoubleReward* Open(const std::vector<GameRewardItem>& currentReward, const std::string& trackingFunction,
		std::function<void()> onX2, std::function<void()> onNoX2);

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override { OnClickBtnClose(); }

private:
	std::function<void(bool doubled)> answer; // the first one counts
	bool isClaim = false;
};
