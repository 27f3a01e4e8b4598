#pragma once
#include "game/data/ModelDownload.h"

class Image;
struct MapData;

// Hotels whose files don't come with the game, or are newer on the server: table_bundle_gameplay lists them. Each is an archive of
// assets like "hotels/3/levels.json".
namespace BundleGamePlayManager {
const ModelDownload* GetModelDownload(int hotelId); // none: it comes with the game
bool NeedDownload(int hotelId);
bool IsDownloaded(int hotelId);
bool IsDownloadingBundle(int hotelId);
float GetDownloadProgress(int hotelId); // percent; 0 while nothing is under way

void StartDownloadHotel(int hotelId);                   // the bus tells how it goes on
void StartDownloadListHotel(std::vector<int> hotelIds); // one after the other, with several attempts
void CheckAutoDownLoad();                               // after a level: the next hotel shall be there in time
std::vector<ModelDownload> CheckHasBundleForceUpdate(); // what must be there before anybody plays
std::vector<ModelDownload> FindUpdates();               // what is newer on the server
void CheckHasBundleAutoUpdate();                        // the others, while the game goes on
void UseDownloaded();                                   // at the start: their assets can be opened
void AddHouse(const ModelDownload& (*house)());         // an event's own, which isn't on the map, like the Glasshouse
void LoadHotelIcon(const MapData& hotel, Image& image); // hotels that came from a server have theirs there
}
