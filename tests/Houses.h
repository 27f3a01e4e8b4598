#pragma once
#include <filesystem>
#include "game/collections/glasshouse/TableEventTulip.h"
#include "game/data/TableManager.h"
#include "game/player/HotelDataManager.h"

// Every house of the content, also those of events, and its last level: all of it is there then.
inline std::map<int, int> Houses() {
	std::map<int, int> houses;
	for (auto& folder : std::filesystem::directory_iterator("content/hotels"))
		if (folder.is_directory()) {
			int house = std::stoi(folder.path().filename());
			bool isOnMap = HotelDataManager::GetHotelOrder(house) >= 0;
			houses[house] =
				isOnMap ? HotelDataManager::GetTotalLevelGamePlay(house) : tableEventTulip->stage_data.rbegin()->second.level_to;
		}
	return houses;
}
