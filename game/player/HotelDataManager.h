#pragma once
#include <string>
#include <vector>
#include "game/base/CurrentHotel.h"

struct MapData;

// The hotels in the order in which players meet them, and how far the player has come in each.
namespace HotelDataManager {
const std::vector<MapData>& GetListMapData();
const MapData* GetMapDataById(int hotelId);  // none: no such hotel
int GetTotalLevelGamePlay(int hotelId);      // the levels that its file holds
int GetHotelOrder(int hotelId);              // from 0; -1: no such hotel
const MapData* FindPrevMapData(int hotelId); // the first hotel's is itself
const MapData* FindNextMapData(int hotelId); // the last one's is itself
int GetLastHotelId();                        // -1 without any

bool IsUnLock(int hotelId); // hotel 1 always is
void SetUnlockHotel1();
bool IsCompleteAllLevel(const MapData* hotel);
bool IsDownloaded(int hotelId); // what came with the game is
bool CanPlayNow(int hotelId);
int GetNewestUnlockedHotelId(); // 1 if none is
MapData GetNewestMapDataCanPlay();

std::string GetHotelNameI18n(int hotelId);
}
