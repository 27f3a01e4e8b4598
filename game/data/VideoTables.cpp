/*
 * Reads the tables about ads, event tracking and updates, then strips rewards that aren't shown.
 * Without files the tables hold their defaults, and the clean-up finds nothing to remove.
 */
#include "game/data/VideoTables.h"
#include "game/data/AdsConfig.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"

void TableManager::ReadVideoTables(const TableReader& read) {
	read(tableAds, "table_ads", &TableAds::adsConfig);
	read(tableEventTracking, "table_event_tracking", &TableEventTracking::configs);
	read(tableWatchAds, "table_watch_ads");
	read(tableUpdate, "table_update_version");
	read(tableBubbleAds, "table_bubble_ads", &TableBubbleAds::rewards);

	// No video may cost anything.
	auto leaveOutNothing = [](std::vector<GameRewardItem>& rewards) {
		std::erase_if(rewards, [](auto& reward) { return !reward.IsShown(); });
	};
	leaveOutNothing(tableBubbleAds->rewards);
	for (auto& step : tableWatchAds->data) leaveOutNothing(step.reward);
	// Must come after the rewards are stripped: a step whose only reward was just removed has an
	// empty list now and goes too.
	std::erase_if(tableWatchAds->data, [](auto& step) { return step.reward.empty(); });
}
