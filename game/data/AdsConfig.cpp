/*
 * Picks the ad rules for a player's country, tests popup places against them, and lets a remote
 * document take the place of the table's configuration.
 */
#include "game/data/AdsConfig.h"
#include "engine/Contains.h"
#include "engine/Log.h"
#include "game/base/RemoteConfig.h"

bool InterstitialConditionModel::CheckIgnorePlace(const std::string& place) const {
	// The ignore list wins, even over a place that is also enabled.
	if (Contains(place_ignore, place)) return true;
	return showAdsInterType == ShowAdsInterType::Place && !Contains(place_enable, place);
}

const InterstitialConditionModel& AdsConfig::GetConfigInterstitialByCountry(const std::string& country) const {
	// A country in both lists gets more_ads, as that list is tested first.
	return Contains(country_more_ads, country) ? more_ads : Contains(country_iap, country) ? country_iap_ads : default_ads;
}

void TableAds::TryParseAdsConfig() {
	std::string text = RemoteConfig::GetValue("config_ads_android");
	if (text.empty()) return;
	try {
		AdsConfig document;
		FromJson(text, document, "config_ads_android", Lists::Append);
		// Reached only after the whole text was parsed, so a failure halfway leaves the previous
		// configuration untouched.
		adsConfig = std::move(document);
	} catch (const std::exception& e) {
		Log::Error("TableAds TryParseAdsConfig" + text);
		Log::Error(std::string("TableAds TryParseAdsConfig") + e.what());
	}
}
