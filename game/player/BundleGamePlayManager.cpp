/*
 * Looks up hotels in the bundle table, compares the versions on this device with the wanted ones,
 * and has DownloadManager fetch files. A single download stands in the map of running ones until
 * it ends, and the event bus hears of its progress and its end. A list goes through the same
 * method, one hotel after the other. At the start UseDownloaded opens the archives that count,
 * among them those of houses that were added before it.
 */
#include "game/player/BundleGamePlayManager.h"
#include <map>
#include "engine/Assets.h"
#include "engine/ui/Image.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/eventbus/DownloadEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/DownloadManager.h"
#include "game/player/HotelDataManager.h"

constexpr int Attempts = 5;
constexpr double FirstPause = 5; // seconds after the first attempt; the next ones are twice as long each

// An entry means that the download is under way, even at 0 percent. Whoever waits for the end
// watches for it to vanish.
static std::map<int, float> downloading; // the hotels, with what has arrived in percent

static const std::vector<ModelDownload>& Bundles() { return TableManager::Get().tableBundleGamePlay->configs; }

// The pointer leads into the table itself, so it holds only as long as the table's rows stay where
// they are.
const ModelDownload* BundleGamePlayManager::GetModelDownload(int hotelId) {
	auto bundle = std::find_if(Bundles().begin(), Bundles().end(), [hotelId](auto& row) { return row.hotel_id == hotelId; });
	return bundle == Bundles().end() ? nullptr : &*bundle;
}
bool BundleGamePlayManager::NeedDownload(int hotelId) {
	const ModelDownload* bundle = GetModelDownload(hotelId);
	// A row with version 0 has nothing to fetch, just like a hotel without a row.
	return bundle && bundle->version != 0;
}
bool BundleGamePlayManager::IsDownloaded(int hotelId) {
	// NeedDownload comes first, as it makes sure that there is a row to dereference. An older
	// version counts as downloaded too.
	return NeedDownload(hotelId) && DownloadDefine::VersionOf(*GetModelDownload(hotelId)) > 0;
}
bool BundleGamePlayManager::IsDownloadingBundle(int hotelId) { return downloading.contains(hotelId); }
float BundleGamePlayManager::GetDownloadProgress(int hotelId) {
	auto found = downloading.find(hotelId);
	return found == downloading.end() ? 0 : found->second;
}

// ---- single hotels

void BundleGamePlayManager::StartDownloadHotel(int hotelId) {
	const ModelDownload* bundle = GetModelDownload(hotelId);
	if (!bundle) return Log::Error("hotel " + std::to_string(hotelId) + " can't be downloaded: the server has none");
	// A hotel that is already under way isn't started twice; its first download goes on and tells
	// the bus.
	if (!downloading.emplace(hotelId, 0.f).second) return;
	auto tell = [hotelId](float part) {
		// The part runs up to 1, so 0.25 becomes 25 percent.
		downloading[hotelId] = part * 100;
		EventManager::Fire(BundleDownloadingEvent{hotelId, part * 100});
	};
	DownloadManager::Download(*bundle, tell, [hotelId](bool arrived) {
		// Taken out before the events, so that a listener finds the hotel no longer under way and
		// may start it again at once.
		downloading.erase(hotelId);
		if (arrived)
			EventManager::Fire(BundleDownloadCompleted{hotelId});
		else
			EventManager::Fire(BundleDownloadError{hotelId});
	});
}

// The list is taken by value, because the routine goes on after its caller has returned and a
// reference would dangle.
static Routine DownloadOneByOne(std::vector<int> hotelIds) {
	for (int hotel : hotelIds)
		for (int attempt = 0; attempt < Attempts && BundleGamePlayManager::GetModelDownload(hotel); ++attempt) {
			// If somebody else has started this hotel already, this does nothing, and the loop
			// below waits for that download instead.
			BundleGamePlayManager::StartDownloadHotel(hotel);
			while (BundleGamePlayManager::IsDownloadingBundle(hotel)) co_await NextFrame();
			if (BundleGamePlayManager::IsDownloaded(hotel)) break;
			// The pauses are 5, 10, 20, 40 and 80 seconds. The last one also passes before the
			// next hotel has its turn.
			co_await RealSeconds(FirstPause * (1 << attempt));
		}
}
void BundleGamePlayManager::StartDownloadListHotel(std::vector<int> hotelIds) {
	DownloadManager::Instance()->Run(DownloadOneByOne(std::move(hotelIds)));
}

void BundleGamePlayManager::CheckAutoDownLoad() {
	int hotel = HotelDataManager::currentHotel;
	// Below this level of the current hotel the next one isn't fetched yet.
	if (DataManager::Get().currency.GetLevelMap(hotel) < TableManager::Get().tableGlobal->start_download_next_hotel_level) return;
	const MapData* next = HotelDataManager::FindNextMapData(hotel);
	if (next && next->hotel_id != hotel && NeedDownload(next->hotel_id) && !IsDownloaded(next->hotel_id))
		StartDownloadHotel(next->hotel_id);
}

// ---- at the start

// The first hotel's newest files are always wanted, the others' only where older ones are.
static std::vector<ModelDownload> OlderThan(int ModelDownload::*wanted) {
	std::vector<ModelDownload> older;
	for (auto& bundle : Bundles()) {
		// For hotels other than the first: with 2 here and 3 wanted the row is listed, with 3 here
		// it isn't, and with 0 there are no files to renew.
		int version = DownloadDefine::VersionOf(bundle);
		bool first = bundle.hotel_id == 1 && bundle.*wanted > DownloadDefine::DefaultVersion;
		if (first || (version > 0 && version < bundle.*wanted)) older.push_back(bundle);
	}
	return older;
}
// The same comparison as in FindUpdates, but against the version that is required, not the newest
// one.
std::vector<ModelDownload> BundleGamePlayManager::CheckHasBundleForceUpdate() {
	return OlderThan(&ModelDownload::require_version);
}
std::vector<ModelDownload> BundleGamePlayManager::FindUpdates() { return OlderThan(&ModelDownload::version); }
void BundleGamePlayManager::CheckHasBundleAutoUpdate() {
	if (auto updates = FindUpdates(); !updates.empty()) DownloadManager::DownloadFiles(updates);
}
// Functions, not rows: they are called in UseDownloaded, so a house can be added before its row
// can be read. One that is added later isn't opened by that call.
static std::vector<const ModelDownload& (*)()> houses;
void BundleGamePlayManager::AddHouse(const ModelDownload& (*house)()) { houses.push_back(house); }
void BundleGamePlayManager::UseDownloaded() {
	downloading.clear();
	// The hotels are a copy, to which the houses are added without changing the table; the places
	// are a reference to theirs.
	std::vector<ModelDownload> hotels = Bundles(), &places = TableManager::Get().tableBundleDeco->configs;
	for (auto house : houses) hotels.push_back(house());
	std::vector<ModelDownload> all = hotels;
	all.insert(all.end(), places.begin(), places.end());
	DownloadManager::UseAllBut(all); // these are only opened if they are newer than what came with the game
	auto use = [](const ModelDownload& bundle, bool isShipped) {
		// What came with the game is replaced only by a version above the default one. For the
		// rest any downloaded version will do.
		if (DownloadDefine::VersionOf(bundle) > (isShipped ? DownloadDefine::DefaultVersion : 0)) DownloadManager::Use(bundle);
	};
	// A hotel counts as shipped if its levels can be found among the assets. This is asked before
	// its own archive is opened.
	for (auto& hotel : hotels) use(hotel, Assets::Exists("hotels/" + std::to_string(hotel.hotel_id) + "/levels.json"));
	for (auto& place : places) use(place, place.hotel_id == 1); // the number of the place
}

void BundleGamePlayManager::LoadHotelIcon(const MapData& hotel, Image& image) {
	image.sprite = "hotel-icon-" + std::to_string(hotel.hotel_id);
	// Without an address the sprite named after the hotel is all there is to show.
	if (hotel.icon_url.empty()) return;
	// Hidden until the picture has arrived, and it stays hidden if none comes. The Ref notices
	// when the image is gone by then.
	image.object->SetActive(false);
	DownloadManager::LoadPicture(hotel.icon_url, "icons", [image = Ref(&image)](const std::string& sprite) {
		if (!image || sprite.empty()) return;
		image->sprite = sprite;
		image->object->SetActive(true);
	});
}
