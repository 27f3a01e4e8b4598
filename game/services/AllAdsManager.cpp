/*
 * Keeps an interruption and a rewarded video loading ahead, decides when an interruption may come,
 * and leads each request to its callbacks. DoStart sets the keys and DoInit starts the service,
 * whose notices arrive in Hear; the first Initialised loads both slots, and later OnHidden and
 * OnLoadFailed ask again. A request runs as a routine that waits until an advertisement is ready
 * and then calls Show. The video's callbacks are single members, so a new request replaces the one
 * before.
 */
#include "game/services/AllAdsManager.h"
#include "engine/Preferences.h"
#include "engine/Tween.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/GameAnalytics.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/GameUtils.h"
#include "game/services/Attribution.h"
#include "game/services/UserSegmentManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/UIUtils.h"

// Of this device, and in no save.
constexpr const char *LevelsPlayed = "count_lv_ads", *LastInterstitial = "LAST_TIME_SHOW_INTERSTITIAL",
					 *LastRewarded = "LAST_TIME_SHOW_REWARDED";
constexpr const char* Indicator = "Ads";

// ---- the rules for interruptions

const InterstitialConditionModel& AllAdsManager::GetRules() {
	return TableManager::Get().tableAds->adsConfig.GetConfigInterstitialByCountry(DataLoginUtils::PlayerCountryCode.Get());
}

static bool HasPassed(int seconds, const char* since) {
	DateTime last; // an unreadable one was long ago
	std::string text = Preferences::GetText(since);
	return text.empty() || !DateTimeUtils::TryParseExact(text, last) || TimeUtils::GetGameClockTime() - last >= seconds;
}

bool AllAdsManager::CheckShowInterstitialByAdsPlace(const std::string& place) {
	DataCurrency& player = DataManager::Get().currency;
	// One purchase is enough to end interruptions for this player.
	if (player.TotalBuyIAP > 0 || player.DisableInterAds != 0) return false;
	if (isTutorialRunning && isTutorialRunning()) return false;
	const InterstitialConditionModel& rules = GetRules();
	if (rules.enableLogicShowAdsMoreByLevel) {
		bool more = GameUtils::IsFeatureUnlocked(rules.unlockShowMoreAdsByLevel);
		// The count grows in CountLevelShowAds and returns to zero once an interruption is
		// displayed. The feature's unlocking decides which of the two thresholds it has to reach.
		if (Preferences::GetInt(LevelsPlayed) < (more ? rules.numLevelShowAdsMore : rules.numLevelShowAdsLittle)) return false;
	}
	// Two waits must both be over: one since the last interruption, one since the last rewarded
	// video.
	return !rules.CheckIgnorePlace(place) && player.GetLevelMap(1) >= rules.min_level &&
		HasPassed(rules.min_seconds, LastInterstitial) && HasPassed(rules.min_seconds_after_reward, LastRewarded);
}

void AllAdsManager::CountLevelShowAds(AdsCountLevelAction action) {
	const InterstitialConditionModel& rules = GetRules();
	int more = action == AdsCountLevelAction::Win ? rules.countLevelShowAdsWin
		: action == AdsCountLevelAction::Lose     ? rules.countLevelShowAdsLose
												  : rules.countLevelShowAdsBackMap;
	Preferences::SetInt(LevelsPlayed, Preferences::GetInt(LevelsPlayed) + more);
}

// ---- keeping one of each ready

// Short enough for a report.
static std::string LabelOf(const std::string& key) { return key.size() < 10 ? key : key.substr(0, 5) + "-" + key.substr(0, 5); }
void AllAdsManager::Report(const std::string& event, AnalyticsData data) const {
	// emplace keeps a key that the caller gave: DoInit reports the new one while lastInitedKey
	// still holds the old.
	data.emplace("key", LabelOf(lastInitedKey));
	data["inter_key"] = interstitial.unit;
	data["reward_key"] = rewarded.unit;
	data["is_test"] = "0";
	GameAnalytics::LogEvent(event, data);
}

void AllAdsManager::DoStart() {
	const AdsConfig& config = TableManager::Get().tableAds->adsConfig;
	sdkKey = config.MAX_SDK_KEY;
	interstitial.unit = config.MAX_KEY_INTERSTITIAL;
	rewarded.unit = config.MAX_KEY_REWARDED_VIDEO;
	DoInit();
}
void AllAdsManager::DoInit() {
	// lastInitedKey changes only when the service reports Initialised, so a known key isn't
	// started twice. With no key set at all both are empty, and nothing starts either.
	if (sdkKey == lastInitedKey || !newService) return;
	Report("MAX_DoInit_Call", {{"key", LabelOf(sdkKey)}});
	if (!service)
		service = newService([this](AdNotice notice, AdFormat format, const AdInfo& info) { Hear(notice, format, info); });
	service->Init();
}

void AllAdsManager::Load(Slot& slot) {
	// A second request for an interruption is dropped while one is loading; a request for a video
	// goes through regardless.
	if (!service || (slot.loading && slot.format == AdFormat::Interstitial)) return;
	Report(slot.loadEvent + "_Call");
	slot.loading = true;
	service->Load(slot.format, slot.unit);
}
static AnalyticsData WhyNot(const std::string& unit, const AdInfo& info) {
	return {{"adUnitId", unit}, {"error_code", info.errorCode}, {"error_msg", info.error}, {"fail_info", info.failInfo}};
}
void AllAdsManager::OnLoadFailed(Slot& slot, const AdInfo& info) {
	// Must be cleared before the retry, or Load would turn an interruption away.
	slot.loading = false;
	// Waits 2 seconds after the first failure, then 4, 8, 16, 32, and 64 from the sixth on. A
	// successful load starts the row anew.
	float delay = std::exp2(static_cast<float>(std::min(6, ++slot.failures)));
	Later(this, delay, [this, &slot] { Load(slot); }).Real();
	Report(slot.loadEvent + "_Fail", WhyNot(slot.unit, info));
}

// ---- showing one

bool AllAdsManager::ShowRewardedVideo(std::function<void(bool)> onFinish, const std::string& place,
	std::function<void(bool)> isCanShow, std::function<void()> onEarned) {
	if (isHideAds) {
		if (onEarned) onEarned();
		if (onFinish) onFinish(true);
		if (isCanShow) isCanShow(true);
		GameAnalytics::TrackEvent("WatchAdsCheatBtn");
		return true;
	}
	DoInit();
	Report("MAX_ShowRewardedVideo_Call", {{"place", place}});
	// The older search ends and its asker is answered before the callbacks are replaced; otherwise
	// that routine would go on and speak to the new asker.
	World::Get().routines.Stop(showing);
	AnswerCanShow(false); // to who asked before, and still waits
	onVideoFinish = std::move(onFinish);
	isCanShowVideo = std::move(isCanShow);
	onVideoEarned = std::move(onEarned);
	rewarded.place = place;
	UIUtils::ShowLoadIndicator(14, {}, Indicator); // longer than the search: nobody is surprised by a film
	// The slot is asked before Load, and the routine then either goes straight on or begins
	// checking once a second.
	bool isReady = IsReady(rewarded);
	if (!isReady) Load(rewarded);
	showing = Run(ShowWhenReady(isReady));
	return isReady;
}
void AllAdsManager::Forget() {
	// A video already on the screen plays on, but its notices find no callback any more.
	World::Get().routines.Stop(showing);
	UIUtils::HideLoadIndicator(Indicator);
	onVideoFinish = {}, isCanShowVideo = {}, onVideoEarned = {};
}
void AllAdsManager::AnswerCanShow(bool can) {
	// Emptied before the call, so the answer comes once, and the callback may itself ask for
	// another video.
	if (auto call = std::exchange(isCanShowVideo, {})) call(can);
}

// The first request that finds no video waits for twelve seconds. After that each one waits for one, until a video was shown.
Routine AllAdsManager::ShowWhenReady(bool isReady) {
	constexpr int MostChecks = 12;
	while (!isReady) {
		co_await RealSeconds(1);
		isReady = IsReady(rewarded);
		if (isReady) break;
		// From 0, eleven failed checks bring the count to 11 and the twelfth gives up. The count
		// stays at 11, so the next request gives up at its first failed check.
		if (countRetryShow == MostChecks - 1) {
			Report("MAX_ShowRewardedVideo_Failure", {{"place", rewarded.place}});
			UIUtils::HideLoadIndicator(Indicator);
			AnswerCanShow(false);
			co_return;
		}
		++countRetryShow;
	}
	countRetryShow = 0;
	co_await RealSeconds(.5);
	UIUtils::HideLoadIndicator(Indicator);
	// A reward left over from an earlier video must not count for this one.
	isRewarded = false;
	// Asked again, because half a second has gone by since the last check.
	if (IsReady(rewarded))
		Show(rewarded);
	else
		AnswerCanShow(false);
}

void AllAdsManager::ShowInterstitial(const std::string& place) {
	// The rules come before anything is loaded or reported, and the caller isn't told of a
	// refusal.
	if (isHideAds || !CheckShowInterstitialByAdsPlace(place)) return;
	DoInit();
	Report("MAX_ShowInterstitial_Call", {{"place", place}});
	interstitial.place = place;
	bool isReady = IsReady(interstitial);
	if (!isReady) Load(interstitial);
	Run(ShowInterruption(isReady));
}
Routine AllAdsManager::ShowInterruption(bool isReady) {
	if (!isReady) {
		// Looks once more after three seconds instead of checking repeatedly, as nobody is waiting
		// for an interruption.
		co_await RealSeconds(3);
		isReady = IsReady(interstitial) && !GameUtils::InSceneGamePlay(); // he may be in the next level by now
	}
	if (isReady) {
		UIUtils::ShowLoadIndicator(1.5f, {}, Indicator);
		co_await RealSeconds(.5);
		UIUtils::HideLoadIndicator(Indicator);
	}
	if (isReady && IsReady(interstitial))
		Show(interstitial);
	else
		Report("MAX_ShowInterstitial_Failure", {{"place", interstitial.place}});
}

static void Stamp(AdFormat format) {
	Preferences::SetText(format == AdFormat::Rewarded ? LastRewarded : LastInterstitial,
		DateTimeUtils::GetStringFormatExact(TimeUtils::GetGameClockTime()));
}
void AllAdsManager::Show(Slot& slot) {
	// Sound comes back in OnHidden, which also follows a failed display, or in Destroyed if this
	// object goes first.
	AudioManager::SetSilent(true);
	Stamp(slot.format);
	Report(slot.showEvent + "_Success", {{"place", slot.place}});
	// Callers ask IsReady just before, which is false without a service, so the pointer is set
	// here.
	service->Show(slot.format, slot.place);
}
void AllAdsManager::Destroyed() { AudioManager::SetSilent(false); }

// ---- what the service tells

void AllAdsManager::Hear(AdNotice notice, AdFormat format, const AdInfo& info) {
	Slot& slot = Of(format);
	switch (notice) {
	case AdNotice::Initialised: {
		// Only the first start begins the loading; with a later key the slots are already going
		// round through OnHidden and OnLoadFailed.
		bool isFirst = std::exchange(lastInitedKey, sdkKey).empty();
		Report("MAX_DoInit_Done");
		if (!isFirst) return;
		Load(interstitial);
		return Load(rewarded);
	}
	case AdNotice::Loaded:
		slot.failures = 0;
		slot.loading = false;
		return Report(slot.loadEvent + "_Loaded", {{"adUnitId", slot.unit}});
	case AdNotice::LoadFailed: return OnLoadFailed(slot, info);
	case AdNotice::Displayed: return OnDisplayed(slot);
	case AdNotice::DisplayFailed:
		if (format == AdFormat::Interstitial) Report("MAX_Interstitial_FailToDisplay", WhyNot(slot.unit, info));
		// Nothing was seen, so nothing is earned; the rest is the same as after closing.
		isRewarded = false;
		return OnHidden(slot);
	case AdNotice::Rewarded:
		isRewarded = true;
		// Paid while the video is still open, and once only, even if the notice comes again.
		if (auto call = std::exchange(onVideoEarned, {})) call();
		return;
	case AdNotice::Hidden:
		// Replaces the time written by Show, so that the waiting time runs from the closing and
		// not from the start.
		Stamp(format);
		// Has to come before OnHidden, which resets isRewarded.
		if (format == AdFormat::Rewarded) Report(slot.showEvent + (isRewarded ? "_Rewarded" : "_Close"), {{"place", slot.place}});
		return OnHidden(slot);
	case AdNotice::RevenuePaid: return OnRevenuePaid(slot, info);
	}
}

void AllAdsManager::OnDisplayed(Slot& slot) {
	// This also empties isCanShowVideo, by which OnHidden knows that the video was displayed.
	if (slot.format == AdFormat::Rewarded) return AnswerCanShow(true);
	Report("MAX_Interstitial_Displayed", {{"adUnitId", slot.unit}});
	DataManager::Get().common.SetInt("sh_inter", 1);
	Preferences::SetInt(LevelsPlayed, 0);
}

// The player is back, whether he has seen anything or not.
void AllAdsManager::OnHidden(Slot& slot) {
	AudioManager::SetSilent(false);
	// Cleared first, or Load would refuse the next interruption.
	slot.loading = false;
	Load(slot);
	if (slot.format == AdFormat::Interstitial) return;
	// Still set means that the video never appeared: the asker hears that none can be shown, and
	// onFinish isn't called.
	if (isCanShowVideo) return AnswerCanShow(false);
	// Both are taken out before the call, so a new request made inside the callback isn't wiped
	// afterwards.
	if (auto call = std::exchange(onVideoFinish, {})) call(std::exchange(isRewarded, false));
}

// The same revenue, in US dollars, goes to analytics, attribution and the player's segment; the
// segment counts videos and interruptions apart.
void AllAdsManager::OnRevenuePaid(Slot& slot, const AdInfo& info) {
	bool isVideo = slot.format == AdFormat::Rewarded;
	GameAnalytics::LogEvent("ad_impression",
		{{"ad_platform", "practice films"}, {"ad_source", info.network}, {"ad_unit_name", info.unit},
			{"ad_format", ToName(slot.format)}, {"value", info.revenue}, {"currency", "USD"},
			{"ad_type", isVideo ? "rewarded" : "interstitial"}, {"ad_place_show", slot.place}});
	Attribution::TrackAdRevenue(info.revenue, info.network, info.unit, info.placement);
	Report(isVideo ? "MAX_RewardedAdRevenuePaid" : "MAX_InterstitialRevenuePaid",
		{{"place", slot.place}, {"Placement", info.placement}, {"Revenue", info.revenue}, {"RevenuePrecision", info.precision},
			{"NetworkName", info.network}, {"AdUnitIdentifier", info.unit}, {"CreativeIdentifier", info.creative}});
	isVideo ? UserSegmentManager::CountAdsRewardView(info.revenue) : UserSegmentManager::CountAdsInterstitialView(info.revenue);
}
