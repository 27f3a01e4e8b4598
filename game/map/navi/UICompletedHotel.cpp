/*
 * Tells the player that the present hotel is finished, or that a new one has come after it, and
 * leads on to the list. OpenIfDue decides by two saved flags of the hotel. ShowCompleted is set
 * when the popup is hidden or left by its button, but ShowNewHotel before the popup opens.
 */
#include "game/map/navi/UICompletedHotel.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/map/navi/NaviController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/PopupManager.h"

bool UICompletedHotel::OpenIfDue() {
	const MapData* hotel = HotelDataManager::GetMapDataById(HotelDataManager::currentHotel);
	auto told = DataManager::Get().GetDataHotel(HotelDataManager::currentHotel);
	if (!HotelDataManager::IsCompleteAllLevel(hotel)) {
		// With the flag cleared, the message comes again once the new levels are won too.
		if (told->ShowCompleted) told->ShowCompleted = 0; // it has new levels since
		return false;
	}
	const MapData* next = HotelDataManager::FindNextMapData(hotel->hotel_id);
	// The last hotel is its own next one. Pointers are compared, so both lookups must point into
	// the same table.
	bool isLast = next == hotel;
	if (!told->ShowCompleted) {
		if (!isLast) return Open(*hotel, *next);
		told->ShowCompleted = 1;
		return PopupManager::OpenPopup("Prefabs/UI/Map/UIComingSoon");
	}
	// If hotel 4 was the last and 5 is added, 5 is now the last and still locked, so the player
	// hears of it once.
	bool isNew = !isLast && next->hotel_id == HotelDataManager::GetLastHotelId() && !HotelDataManager::IsUnLock(next->hotel_id);
	if (!isNew || told->ShowNewHotel) return false;
	told->ShowNewHotel = 1;
	return Open(*hotel, *next);
}

// To the second hotel; later players know it. Where it must be downloaded first, the list shows the rest.
static void ShowWay() {
	bool isThere = HotelDataManager::IsDownloaded(2);
	if (isThere) DataManager::Get().tutorial.SetInt("open_map2", 1);
	TutorialMapManager::CheckCustomTut(isThere ? "mcomplete_hotel2" : "mcomplete_hotel");
}

UICompletedHotel* UICompletedHotel::Open(const MapData& hotel, const MapData& next) {
	auto* popup = PopupManager::Open<UICompletedHotel>("Prefabs/UI/Map/UICompletedHotel");
	if (!popup) return nullptr;
	BundleGamePlayManager::LoadHotelIcon(hotel, *popup->imgCompleted);
	BundleGamePlayManager::LoadHotelIcon(next, *popup->imgNext);
	popup->txtContent->Show("completed_hotel_content", {{"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(next.hotel_id)}});
	if (next.hotel_id == 2) ShowWay();
	return popup;
}

void UICompletedHotel::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnLetGo->OnTap(GoOn);
}
// Only now: who closes the game before finds the way again next time.
static void NoteAsSeen() { DataManager::Get().GetDataHotel(HotelDataManager::currentHotel)->ShowCompleted = 1; }

void UICompletedHotel::OnHideAnimation() {
	NoteAsSeen();
	UIPopup::OnHideAnimation();
}
void UICompletedHotel::GoOn() {
	// A tutorial action calls this too, so the popup is looked up below and may be missing. The
	// flag is set here and doesn't depend on what Release does.
	NoteAsSeen();
	NaviController::Open();
	if (auto* open = PopupManager::Find<UICompletedHotel>()) open->Release();
}
