/*
 * Combines two sources: the map table, whose rows give the order of the hotels, and DataCurrency,
 * which knows what the player has opened and won. Lookups by id go through GetHotelOrder, and the
 * newest hotel is found by walking the table from its end. To be playable, a hotel must also have
 * its files on the device, which is asked of BundleGamePlayManager.
 */
#include "game/player/HotelDataManager.h"
#include "engine/Localisation.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/player/BundleGamePlayManager.h"

static bool IsSavedAsOpen(int hotelId) { return DataManager::Get().currency.IsUnLock(hotelId); }

const std::vector<MapData>& HotelDataManager::GetListMapData() { return TableManager::Get().tableMap->datas; }

int HotelDataManager::GetHotelOrder(int hotelId) {
	auto& hotels = GetListMapData();
	auto found = std::find_if(hotels.begin(), hotels.end(), [hotelId](auto& hotel) { return hotel.hotel_id == hotelId; });
	return found == hotels.end() ? -1 : static_cast<int>(found - hotels.begin());
}
// The step is clamped to the table, so -1 from the first row stays there. An unknown id gives
// null, which also covers an empty table. The pointer leads into the table itself, so callers
// don't own it.
static const MapData* Neighbour(int hotelId, int step) {
	int order = HotelDataManager::GetHotelOrder(hotelId);
	if (order < 0) return nullptr;
	auto& hotels = HotelDataManager::GetListMapData();
	return &hotels[static_cast<size_t>(std::clamp(order + step, 0, static_cast<int>(hotels.size()) - 1))];
}
const MapData* HotelDataManager::GetMapDataById(int hotelId) { return Neighbour(hotelId, 0); }
const MapData* HotelDataManager::FindPrevMapData(int hotelId) { return Neighbour(hotelId, -1); }
const MapData* HotelDataManager::FindNextMapData(int hotelId) { return Neighbour(hotelId, 1); }
int HotelDataManager::GetTotalLevelGamePlay(int hotelId) {
	const MapData* hotel = GetMapDataById(hotelId);
	return hotel ? hotel->total_level_gp : 40;
}
int HotelDataManager::GetLastHotelId() { return GetListMapData().empty() ? -1 : GetListMapData().back().hotel_id; }

bool HotelDataManager::IsUnLock(int hotelId) { return hotelId == 1 || IsSavedAsOpen(hotelId); }
// CanPlayNow and the searches for the newest hotel read only what is saved, without the exception
// that IsUnLock makes for hotel 1. So it has to be saved as open, too.
void HotelDataManager::SetUnlockHotel1() {
	if (!IsSavedAsOpen(1)) DataManager::Get().currency.SetUnLock(1, 1);
}
// Null counts as not complete. The measure is total_level, not the total_level_gp of
// GetTotalLevelGamePlay.
bool HotelDataManager::IsCompleteAllLevel(const MapData* hotel) {
	return hotel && DataManager::Get().currency.GetLevelMap(hotel->hotel_id) >= hotel->total_level;
}

bool HotelDataManager::IsDownloaded(int hotelId) {
	return !BundleGamePlayManager::NeedDownload(hotelId) || BundleGamePlayManager::IsDownloaded(hotelId);
}
bool HotelDataManager::CanPlayNow(int hotelId) { return IsSavedAsOpen(hotelId) && IsDownloaded(hotelId); }

int HotelDataManager::GetNewestUnlockedHotelId() {
	auto& hotels = GetListMapData();
	// Gaps don't matter: if the table holds 1, 2, 3 and 4 and only 3 is closed, this finds 4.
	auto newest = std::find_if(hotels.rbegin(), hotels.rend(), [](auto& hotel) { return IsSavedAsOpen(hotel.hotel_id); });
	return newest == hotels.rend() ? 1 : newest->hotel_id;
}
MapData HotelDataManager::GetNewestMapDataCanPlay() {
	auto& hotels = GetListMapData();
	auto newest = std::find_if(hotels.rbegin(), hotels.rend(), [](auto& hotel) { return CanPlayNow(hotel.hotel_id); });
	// The substitute has only its hotel and region set. As it has no place in the table, the
	// result is a copy.
	return newest == hotels.rend() ? MapData{.hotel_id = 1, .region_id = 1} : *newest;
}

std::string HotelDataManager::GetHotelNameI18n(int hotelId) { return Localisation::Term("hotel" + std::to_string(hotelId)); }
