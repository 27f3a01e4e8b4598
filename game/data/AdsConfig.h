// How videos and interruptions are dosed. The table names only what differs from the values here.
#pragma once
#include "game/data/UnlockData.h"

ENUM(ShowAdsInterType, Spam, Place)

// The rules for one group of countries. Times are in seconds.
struct InterstitialConditionModel {
	// ---- interruptions
	int min_level = 20; // of hotel 1, before the first one
	int min_seconds = 120, min_seconds_after_reward = 60;
	// Levels played between two of them: few ones at first, more from a certain level on.
	bool enableLogicShowAdsMoreByLevel = false;
	UnlockData unlockShowMoreAdsByLevel = UnlockData::At(1, 1, 20);
	int numLevelShowAdsLittle = 4, numLevelShowAdsMore = 1;
	int countLevelShowAdsWin = 1, countLevelShowAdsLose = 1, countLevelShowAdsBackMap = 1; // what a level counts
	// A place is a popup that opens or closes. By Place only the enabled ones count, by Spam all that aren't ignored.
	ShowAdsInterType showAdsInterType = ShowAdsInterType::Place;
	std::vector<std::string> place_ignore{"UILoadIndicator(Clone)_Open", "UILoadIndicator(Clone)_Close",
		"UILevelGoal(Clone)_Open", "UILoading(Clone)_Open", "UILoading(Clone)_Close", "UIWatchAds(Clone)_Open",
		"UIBubbleAds(Clone)_Open", "UIGamePause(Clone)_Open", "UIGamePause(Clone)_Close", "UIGoal(Clone)_Close",
		"UIGoal(Clone)_Open", "UISecondChance(Clone)_Open", "UIShop(Clone)_Open", "UISmallIAP(Clone)_Open",
		"UIFirstPurchase(Clone)_Open", "UIStarterPack(Clone)_Open", "UIFreeCoin(Clone)_Open", "UIGameWin(Clone)_Open",
		"UISocial(Clone)_Open", "UISocialIntro(Clone)_Open"};
	std::vector<std::string> place_enable{"UIGameWin(Clone)_Close", "UIGameLose(Clone)_Open", "UIWorldTourWin(Clone)_Close",
		"UIWorldTourLose(Clone)_Open", "UIFinishEndless(Clone)_Close"};
	bool CheckIgnorePlace(const std::string& place) const;

	// ---- videos that the player chooses
	int use_happiness_limit = 0;                                             // a day
	bool enableClickBubbleShowAds = false, enableClickBtnAdsShowAds = false; // one begins with its popup
	int limitAdsDoubleCoin = 20;                                             // after a win, a day; -1: any number
	int numCoinWatchAdsFree = 500; // for a video beside the coins; below 1: none is offered
	int enableWatchAdsDouble = 0;  // 1: to hurry a delivery costs a gem for each quarter of an hour
	UnlockData unlockBubbleAdsMap = UnlockData::At(1, 1, 1);

	FIELDS(min_level, min_seconds, min_seconds_after_reward, enableLogicShowAdsMoreByLevel, unlockShowMoreAdsByLevel,
		numLevelShowAdsLittle, numLevelShowAdsMore, countLevelShowAdsWin, countLevelShowAdsLose, countLevelShowAdsBackMap,
		showAdsInterType, place_ignore, place_enable, use_happiness_limit, enableClickBubbleShowAds, enableClickBtnAdsShowAds,
		limitAdsDoubleCoin, numCoinWatchAdsFree, enableWatchAdsDouble, unlockBubbleAdsMap)
};

// Also a document of remote_config.json, "config_ads_android", which takes the table's place.
struct AdsConfig {
	std::string MAX_SDK_KEY = "practice", MAX_KEY_INTERSTITIAL = "interruption", MAX_KEY_REWARDED_VIDEO = "video";
	std::vector<std::string> country_more_ads, country_iap; // by their codes
	InterstitialConditionModel more_ads, country_iap_ads, default_ads;
	FIELDS(MAX_SDK_KEY, MAX_KEY_INTERSTITIAL, MAX_KEY_REWARDED_VIDEO, country_more_ads, country_iap, more_ads, country_iap_ads,
		default_ads)

	const InterstitialConditionModel& GetConfigInterstitialByCountry(const std::string& country) const;
};

struct TableAds {
	AdsConfig adsConfig;
	FIELDS(adsConfig)

	void TryParseAdsConfig(); // a document that can't be read changes nothing
};
