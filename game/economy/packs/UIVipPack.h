#pragma once
#include "game/economy/packs/VipPackItem.h"

// The two VIP packs side by side: to buy, and to take each day's gift.
class UIVipPack : public UIPopup {
public:
	Ref<VipPackItem> vipPack1, vipPack2;
	FIELDS_OF(UIPopup, vipPack1, vipPack2)

	static UIVipPack* Open();
	void OnShow() override;
};
