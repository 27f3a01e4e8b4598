#pragma once
#include "game/base/GameAnalytics.h"
#include "game/base/SingletonPersistent.h"
#include "game/data/AdsConfig.h"
#include "game/services/AdService.h"

enum class AdsCountLevelAction { Win, Lose, BackMap };

// Videos that the player chooses, and interruptions: keeps one of each ready, shows them, and reports them. A feature offers a video
// with a VideoButton.
class AllAdsManager : public SingletonPersistent<AllAdsManager> {
public:
	// Who has the advertisements. None: no video is ever ready.
	static inline std::unique_ptr<AdService> (*newService)(AdService::Tell) = nullptr;

	void DoStart(); // with the keys of the present configuration

	// One of two things is told: `isCanShow(false)`, that none can be shown; or `isCanShow(true)`, and when the player is back `onFinish`
	// with whether he has earned the reward. `onEarned` comes as soon as he has, while the video still has to be closed: the game may end
	// there. The place is the feature that asks. True if none had to be waited for.
	bool ShowRewardedVideo(std::function<void(bool)> onFinish, const std::string& place, std::function<void(bool)> isCanShow = {},
		std::function<void()> onEarned = {});
	static inline Signal<const std::string&> Watched; // for the reward of this place

	void Forget(); // who has asked for the video that runs, or is looked for: another player gets nothing for it

	// An interruption, if the rules allow one here and now.
	void ShowInterstitial(const std::string& place);
	static bool CheckShowInterstitialByAdsPlace(const std::string& place);
	static inline bool (*isTutorialRunning)() = nullptr;
	static void CountLevelShowAds(AdsCountLevelAction action);

	static const InterstitialConditionModel& GetRules(); // for the player's country

	bool isHideAds = false; // a tester's videos are paid at once, and nothing interrupts him

	void Destroyed() override;

private:
	// What is known of the advertisements of one format.
	struct Slot {
		AdFormat format;
		std::string loadEvent, showEvent;
		std::string unit, place;
		int failures = 0; // to load one, since the last that was there
		bool loading = false;
	};
	Slot interstitial{AdFormat::Interstitial, "MAX_LoadInterstitial", "MAX_ShowInterstitial"};
	Slot rewarded{AdFormat::Rewarded, "MAX_LoadRewardVideo", "MAX_ShowRewardedVideo"};
	Slot& Of(AdFormat format) { return format == AdFormat::Rewarded ? rewarded : interstitial; }

	void DoInit();
	void Load(Slot& slot);
	bool IsReady(const Slot& slot) const { return service && service->IsReady(slot.format); }
	void Show(Slot& slot);
	Routine ShowWhenReady(bool isReady);
	Routine ShowInterruption(bool isReady);
	void AnswerCanShow(bool can);

	void Hear(AdNotice notice, AdFormat format, const AdInfo& info);
	void OnLoadFailed(Slot& slot, const AdInfo& info);
	void OnDisplayed(Slot& slot);
	void OnHidden(Slot& slot);
	void OnRevenuePaid(Slot& slot, const AdInfo& info);
	void Report(const std::string& event, AnalyticsData data = {}) const;

	std::unique_ptr<AdService> service;
	std::string sdkKey, lastInitedKey;
	std::function<void(bool)> onVideoFinish, isCanShowVideo;
	std::function<void()> onVideoEarned;
	bool isRewarded = false;
	int countRetryShow = 0; // checks for a video since one was shown
	RoutineId showing = 0;
};
