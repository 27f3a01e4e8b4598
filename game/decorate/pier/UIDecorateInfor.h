#pragma once
#include "game/economy/piggy/UIPiggyBankInfor.h"
#include "game/ui/UIPopup.h"

// Explains the pier, where its paint comes from and what for.
class UIDecorateInfor : public UIPopup {
public:
	std::vector<Ref<EventHT::ItemInfor>> listEventInfor;
	float timeDelayShowItemInfor = .25f;
	FIELDS_OF(UIPopup, listEventInfor, timeDelayShowItemInfor)

	static UIDecorateInfor* Open();
	void OnShowAnimation() override; // its rows come one after the other
};
