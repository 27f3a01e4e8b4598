#pragma once
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// Coins for a video: what the plus beside the coins opens.
class UIFreeCoin : public UIPopup {
public:
	Ref<VideoButton> btnWatch;
	FIELDS_OF(UIPopup, btnWatch)

	static UIFreeCoin* Open();
	static bool IsOffered();
	void SetupButtonsEvent() override;
};
