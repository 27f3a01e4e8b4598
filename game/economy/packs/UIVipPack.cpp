/*
 * Gives the two items their pack numbers, 1 and 2, after which each of them keeps itself up to
 * date.
 */
#include "game/economy/packs/UIVipPack.h"
#include "game/base/GameAnalytics.h"
#include "game/ui/PopupManager.h"

UIVipPack* UIVipPack::Open() { return PopupManager::Open<UIVipPack>("Prefabs/UI/Map/UIVipPack"); }

void UIVipPack::OnShow() {
	UIPopup::OnShow();
	vipPack1->Init(1, *this);
	vipPack2->Init(2, *this);
	GameAnalytics::TrackEvent("VIP_PACK_POPUP_SHOW");
}
