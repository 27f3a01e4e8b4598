#include "game/map/MapController.h"
#include "game/core/AudioManager.h"
#include "game/core/HotelDataManager.h"
#include "game/core/PopupManager.h"

static std::multimap<int, bool (*)()>& AutoPopups() {
	static std::multimap<int, bool (*)()> all;
	return all;
}
void MapController::AddAutoPopup(int order, bool (*show)()) { AutoPopups().emplace(order, show); }

void MapController::Started() {
	HotelDataManager::SetUnlockHotel1();
	AudioManager::PlayMusicMap();
	Run(ShowPopups());
}
Routine MapController::ShowPopups() {
	for (auto& [order, show] : AutoPopups()) {
		do co_await RealSeconds(0.1);
		while (!PopupManager::IsNoActivePopup());
		show();
	}
}
