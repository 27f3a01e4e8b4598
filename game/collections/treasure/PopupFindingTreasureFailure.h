#pragma once
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace EventFindingTreasure {
// High tide. Those who are wet sit on the beach in towels, with cocoa, and the player among them.
class PopupFindingTreasureFailure : public UIPopup {
public:
	Ref<Text> txtTotalPrize;
	Ref<Countdown> countdown;
	Ref<Object> crowd, txtWait, txtFinish;
	FIELDS_OF(UIPopup, txtTotalPrize, countdown, crowd, txtWait, txtFinish)

	static void Open();
	void OnShow() override;
};
}
