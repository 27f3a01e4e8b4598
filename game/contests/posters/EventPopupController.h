#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Toggle.h"
#include "game/contests/posters/EventPopupDataManager.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

// A poster from the server. Its template is made of the part "Poster", which has the clock and the box with which the player puts it off;
// what its buttons do, EventPopupButton says.
class EventPopupController : public UIPopup {
public:
	EVENT_POPUP_SETTING setting{}; // what the box says; NONE: there is none
	Ref<Toggle> btnSetting;
	Ref<Localised> txtSetting;
	Ref<Countdown> countdown;
	FIELDS_OF(UIPopup, setting, btnSetting, txtSetting, countdown)

	void Init(const EventPopupData& newData);
	const EventPopupData& Data() const { return data; }

private:
	EventPopupData data;
};
