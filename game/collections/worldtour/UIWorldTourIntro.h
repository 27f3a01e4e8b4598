#pragma once
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace EventWT {
// Once in each tour: the waiter stands at the roadside with his thumb out. However it is closed, it leads to the ladder.
class UIWorldTourIntro : public UIPopup {
public:
	Ref<Button> btnStart;
	Ref<Countdown> countdown;
	FIELDS_OF(UIPopup, btnStart, countdown)

	static UIPopup* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override { OnClickBtnClose(); }
};
}
