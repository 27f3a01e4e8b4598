// What the bus says about the map, its camera and upgrades.
#pragma once
#include <string>

struct OnMapChangeEvent {
	int hotelId = 0, regionId = 0;
};
struct CameraMapChangeSizeEvent {
	float size = 0; // as asked, before the camera clamps it
};
// An item was upgraded, or its delivery claimed.
struct UpgradeItemEvent {
	int id = 0;
	std::string configName;
	int hotelId = 0;
	int level = 0;
};
struct UpgradeUpdateUiEvent {
	int id = 0;
	std::string configName;
};
struct SpeedUpAdsUpgradeEvent {
	int upgradeId = 0;
};
