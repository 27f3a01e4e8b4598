#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// How a hotel is run, on a few cards that appear one after the other.
class UIHelp : public UIPopup {
public:
	std::vector<Ref<Object>> listItemHelp;
	Ref<Image> iconClean; // the card about rooms that a guest has left
	Ref<Localised> txtClean;
	FIELDS_OF(UIPopup, listItemHelp, iconClean, txtClean)

	static UIHelp* Open();
	void SetupButtonsEvent() override;
	void OnShowAnimation() override;
};
