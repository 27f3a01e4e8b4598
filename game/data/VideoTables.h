// Videos, prompts, and what is reported.
#pragma once
#include "game/base/GameRewardItem.h"

// Whether an analytics event is sent, and under which names.
struct EventTrackingData {
	std::string firebase_event, adjust_event;
	int enable_track = 0;
	FIELDS(firebase_event, adjust_event, enable_track)
};

// One reward on the way of watched ads.
struct WatchAdsData {
	int id = 0, type = 0;
	std::string progress_number;
	std::vector<GameRewardItem> reward;
	int is_big = 0;
	FIELDS(id, type, progress_number, reward, is_big)
};

// What the update notice says.
struct UpdateVersionData {
	std::string title, content, version;
	int is_force = 0;
	FIELDS(title, content, version, is_force)
};

// What an update brings.
struct RewardUpdateVersionData {
	std::string version;
	std::vector<GameRewardItem> rewards;
	FIELDS(version, rewards)
};

// Which analytics events are sent.
struct TableEventTracking {
	std::vector<EventTrackingData> configs;
	FIELDS(configs)
};

// Rewards for watched ads.
struct TableWatchAds {
	int cool_down_reset = 86400, cool_down_watch = 600, cool_down_watch_count = 5, watch_ads_total = 20;
	std::vector<WatchAdsData> data;
	FIELDS(cool_down_reset, cool_down_watch, cool_down_watch_count, watch_ads_total, data)
};

// The notice of a new version.
struct TableUpdateVersion {
	UpdateVersionData update_data;
	RewardUpdateVersionData reward_update;
	FIELDS(update_data, reward_update)
};

// What the ad bubble gives.
struct TableBubbleAds {
	std::vector<GameRewardItem> rewards;
	FIELDS(rewards)
};
