#pragma once
#include "game/economy/packs/NoAdsItem.h"

// Playing without advertisements: two packs side by side.
class UINoAds : public UIPopup {
public:
	Ref<NoAdsItem> noAdsPack1, noAdsPack2;
	FIELDS_OF(UIPopup, noAdsPack1, noAdsPack2)

	static UINoAds* Open();
	void OnShow() override;
};
