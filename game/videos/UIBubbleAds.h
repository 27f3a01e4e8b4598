#pragma once
#include "game/base/GameRewardItem.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// The gift from the bubble: one of several rewards, for a video.
class UIBubbleAds : public UIPopup {
public:
	static constexpr const char* Place = "BubbleAdsMap"; // as videos know it

	Ref<Object> box, opened;
	Ref<Button> btnBox, btnInfo;
	Ref<VideoButton> btnWatch;
	FIELDS_OF(UIPopup, box, opened, btnBox, btnInfo, btnWatch)

	static UIBubbleAds* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void ShowReward(const GameRewardItem& reward);
	void ShowAdsWhenOpen();
};
