/*
 * Hooks the video popups into the game: their components become known to the templates, free coins
 * get the plus of the coin counter, and the ladder of videos gets a map button. The button's
 * conditions are functions rather than values, so they can be asked again when the rules or the
 * progress change.
 */
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/map/MapButtons.h"
#include "game/player/TopBarCounter.h"
#include "game/videos/BubbleAds.h"
#include "game/videos/UIBubbleAds.h"
#include "game/videos/UIDoubleReward.h"
#include "game/videos/UIFreeCoin.h"
#include "game/videos/UIRewardBubbleInfor.h"
#include "game/videos/UIWatchAds.h"

void RegisterVideos() {
	Templates::Know<BubbleAds, RewardBubbleInforItem, UIBubbleAds, UIDoubleReward, UIFreeCoin, UIRewardBubbleInfor, UIWatchAds,
		WatchAdsItem>();
	TopBarCounter::SetPlus(TopBarItem::Coin, UIFreeCoin::Open, UIFreeCoin::IsOffered);
	MapButtons::Add({.name = "btnWatchAds",
		.icon = "film",
		.order = 40,
		.onTap = UIWatchAds::OpenOnMap,
		.isShown = [] { return !WatchAdsManager::GetSteps().empty(); },
		.hasRedDot = WatchAdsManager::CanWatchAds,
		.opensAt = [] { return TableManager::Get().tableGlobal->watchAdsUnlock; }});
}
