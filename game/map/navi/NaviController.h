#pragma once
#include "engine/ui/ScrollView.h"
#include "game/eventbus/DownloadEvents.h"
#include "game/map/navi/NaviItem.h"
#include "game/ui/UIPopup.h"

// The list of all hotels. A hotel opens when the list is shown after all levels of the one before were won. There are few hotels, so
// each has its card all the time.
class NaviController : public UIPopup {
public:
	Ref<ScrollView> scrollView;
	Ref<Object> comingSoon; // the last card
	FIELDS_OF(UIPopup, scrollView, comingSoon)

	static NaviController* Open();
	static void OfferDownload(int hotelId); // to who wants to play in a hotel that isn't on this device

	NaviItem* GetNaviItem(int hotelId); // none: there is no such hotel
	void GoTo(int hotelId);             // closes the list; the map shows that hotel
	void Download(int hotelId);
	void ScrollAndDownload(int hotelId);
	void ScrollAndDownload2(int hotelId); // and a box says so, for who hasn't asked for it

	void OnShow() override;
	void OnDownloading(BundleDownloadingEvent) { Refresh(); }
	void OnDownloadCompleted(BundleDownloadCompleted event);
	void OnDownloadError(BundleDownloadError event);

private:
	void Unlock();
	void Refresh();
	void HideIsDownloading(int hotelId);

	std::vector<Ref<NaviItem>> items;
	int announced = 0; // the hotel that the box is about
	bool showNetWorkError = false;
};
