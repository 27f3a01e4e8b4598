/*
 * Declares the popup of the video ladder, which keeps one item per step and remembers how much
 * progress it last drew.
 */
#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/ScrollView.h"
#include "game/services/VideoButton.h"
#include "game/services/WatchAdsManager.h"
#include "game/ui/UIPopup.h"
#include "game/videos/WatchAdsItem.h"

// The ladder of videos.
class UIWatchAds : public UIPopup {
public:
	Ref<ScrollView> scrollRect;
	Ref<Object> available, coolDown;
	Ref<VideoButton> btnWatchAds;
	Ref<Localised> txtWatchAdsDis;
	Ref<Text> txtTimer; // until the ladder begins anew
	FIELDS_OF(UIPopup, scrollRect, available, coolDown, btnWatchAds, txtWatchAdsDis, txtTimer)

	static UIWatchAds* Open();
	static void OpenOnMap();

	void Created() override;
	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void UpdateUi(); // every second
	void ShowProgress(int steps);
	void Play(const WatchAdsManager::Taken& taken);
	void ShowReward(const WatchAdsManager::Taken& taken);

	// In the order of the steps: the index of an item is the index of its step.
	std::vector<Ref<WatchAdsItem>> listWatchAdsItem;
	// The progress that was last drawn. -1 differs from a real count, so the first UpdateUi draws
	// the ladder.
	int shown = -1; // steps
	// While it is true, UpdateUi refreshes the timers but leaves the ladder alone.
	bool isPlayAnimation = false;
};
