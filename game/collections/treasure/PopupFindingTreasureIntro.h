#pragma once
#include "engine/ui/Localised.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace EventFindingTreasure {
// The tide is out, and the captain says that the chest isn't his.
class PopupFindingTreasureIntro : public UIPopup {
public:
	Ref<Button> btnStart;
	Ref<Localised> txtDesc;
	Ref<Text> txtTotalPrize;
	Ref<Countdown> countdown;
	FIELDS_OF(UIPopup, btnStart, txtDesc, txtTotalPrize, countdown)

	static UIPopup* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void OnClickStart();
};
}
