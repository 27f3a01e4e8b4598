/*
 * Fills its two items with the manager's first two offers before it is shown, so GetOffers must
 * bring at least two.
 */
#include "game/economy/packs/UINoAds.h"
#include "game/economy/packs/NoAdsManager.h"
#include "game/ui/PopupManager.h"

UINoAds* UINoAds::Open() { return PopupManager::Open<UINoAds>("Prefabs/UI/Map/UINoAds"); }

void UINoAds::OnShow() {
	auto offers = NoAdsManager::GetOffers();
	noAdsPack1->Init(offers[0], *this);
	noAdsPack2->Init(offers[1], *this);
	UIPopup::OnShow();
}
