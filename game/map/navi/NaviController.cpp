/*
 * Lists the hotels, opens those that are ready, and leads to a hotel or its download. OnShow
 * builds the items, and Refresh and Unlock then work on that same list. Download events come back
 * here to update the items and to close the message that announced the download. A hotel can only
 * be unlocked once its data is there, so a finished download triggers Unlock again.
 */
#include "game/map/navi/NaviController.h"
#include "engine/Template.h"
#include "game/base/InternetManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/eventbus/EventManager.h"
#include "game/map/MapController.h"
#include "game/map/navi/HotelCoins.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

NaviController* NaviController::Open() { return PopupManager::Open<NaviController>("Prefabs/UI/Map/UINavi"); }

void NaviController::OnShow() {
	EventManager::Subscribe<&NaviController::OnDownloading>(this);
	EventManager::Subscribe<&NaviController::OnDownloadCompleted>(this);
	EventManager::Subscribe<&NaviController::OnDownloadError>(this);
	for (auto& hotel : HotelDataManager::GetListMapData()) {
		auto* item = Templates::Open("prefabs/ui/map/NaviItem", *scrollView->content)->Get<NaviItem>();
		item->Init(hotel, *this);
		items.push_back(item);
	}
	// The new items were added to the same column, so this one has to go behind them to the end
	// again.
	comingSoon->MoveToFront();
	// Needs the filled list, because it walks through the items.
	Unlock();
	UIPopup::OnShow();
	if (NaviItem* here = GetNaviItem(HotelDataManager::currentHotel)) scrollView->BringIntoView(*here->object);
}

// Gives null for a hotel that isn't in the list; the callers check for it.
NaviItem* NaviController::GetNaviItem(int hotelId) {
	auto item = std::find_if(items.begin(), items.end(), [hotelId](auto& each) { return each->GetHotelId() == hotelId; });
	return item == items.end() ? nullptr : item->Get();
}
void NaviController::Refresh() {
	if (Dead()) return;
	for (auto& item : items) item->Refresh();
}

void NaviController::Unlock() {
	for (auto& item : items) {
		int hotel = item->GetHotelId();
		// Hotels that are open already are skipped, so their coin wait isn't restarted and the
		// unlocking is shown once.
		if (HotelDataManager::IsUnLock(hotel) || !HotelDataManager::IsDownloaded(hotel)) continue;
		// All levels of the hotel before this one must be complete.
		if (!HotelDataManager::IsCompleteAllLevel(HotelDataManager::FindPrevMapData(hotel))) continue;
		DataManager::Get().GetDataHotel(hotel)->SetUnLock(1);
		HotelCoins::StartEarning(hotel);
		item->ShowUnlocking();
	}
	// Hotel 2 can be played but has no level yet: the tutorial leads the player there.
	if (HotelDataManager::CanPlayNow(2) && DataManager::Get().currency.GetLevelMap(2) == 0)
		TutorialMapManager::CheckCustomTut("open_map2");
}

void NaviController::GoTo(int hotelId) {
	const MapData* hotel = HotelDataManager::GetMapDataById(hotelId);
	// Checked before closing, so the list stays open if the hotel can't be entered.
	if (!hotel || !HotelDataManager::CanPlayNow(hotelId)) return;
	OnHideAnimation();
	if (auto* map = MapController::Instance()) map->OnChooseHotel(hotelId, hotel->region_id);
}

// ---- downloads

void NaviController::Download(int hotelId) {
	// Without internet the message is all that happens; no download is started.
	if (!InternetManager::HasInternet()) return UIUtils::NoInternetConnection();
	BundleGamePlayManager::StartDownloadHotel(hotelId);
	Refresh();
}
void NaviController::OfferDownload(int hotelId) {
	// Captures only the id, as this function is static and the list may not be open. It is opened
	// when the player agrees.
	auto fetch = [hotelId] {
		if (auto* list = Open()) list->ScrollAndDownload(hotelId);
	};
	UIUtils::ShowMsgBox({.title = "notice",
		.message = "WorldTour/need_download",
		.msgI18n_params = {{"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(hotelId)}},
		.yesText = "OK",
		.chooseYes = fetch});
}
void NaviController::ScrollAndDownload(int hotelId) {
	if (NaviItem* item = GetNaviItem(hotelId)) scrollView->BringIntoView(*item->object);
	// A running download isn't started a second time.
	if (!BundleGamePlayManager::IsDownloadingBundle(hotelId)) Download(hotelId);
}
void NaviController::ScrollAndDownload2(int hotelId) {
	ScrollAndDownload(hotelId);
	// ScrollAndDownload may have failed to start anything, for instance without internet. Then
	// there is nothing to announce.
	if (!BundleGamePlayManager::IsDownloadingBundle(hotelId)) return;
	// Remembered so that only this hotel's end closes the box; another download that finishes
	// earlier leaves it open. The tag "res_download" must be the same here and in
	// HideIsDownloading.
	announced = hotelId;
	UIUtils::ShowMsgBox({.title = "choose_data_res_download_title",
							.message = "choose_data_res_download_content",
							.yesText = "choose_data_res_download_button"},
		"res_download");
}
void NaviController::HideIsDownloading(int hotelId) {
	if (hotelId == announced) PopupManager::ClosePopups("Prefabs/UI/Map/UIMsgBox", "res_download");
}
void NaviController::OnDownloadCompleted(BundleDownloadCompleted event) {
	HideIsDownloading(event.hotel_id);
	Refresh();
	// The data may have been the last thing missing for this hotel.
	Unlock();
}
void NaviController::OnDownloadError(BundleDownloadError event) {
	HideIsDownloading(event.hotel_id);
	Refresh();
	// Several downloads that fail together give one message: the first sets the flag, the others
	// return. The flag is cleared in the callback.
	if (Dead() || std::exchange(showNetWorkError, true)) return;
	// The list may be gone by the time of the callback, so it holds a Ref and tests it instead of
	// using this.
	UIUtils::NoInternetConnection([list = Ref(this)] {
		if (list) list->showNetWorkError = false;
	});
}
