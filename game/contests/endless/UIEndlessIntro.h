#pragma once
#include "engine/ui/Localised.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

namespace EventEndless {
// Once each weekend: Grandpa snores at the desk, the waiter tiptoes in. Who takes over? However it is closed, it leads to the boards.
class UIEndlessIntro : public UIPopup {
public:
	Ref<Button> btnStart;
	Ref<Localised> txtContent;
	Ref<Countdown> countdown;
	Ref<Object> waiter;
	FIELDS_OF(UIPopup, btnStart, txtContent, countdown, waiter)

	static UIPopup* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override { OnClickBtnClose(); }
};
}
