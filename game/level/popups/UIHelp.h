#pragma once
#include "game/ui/UIPopup.h"

// How a hotel is run, on a few cards that appear one after the other.
class UIHelp : public UIPopup {
public:
	std::vector<Ref<Object>> listItemHelp;
	FIELDS_OF(UIPopup, listItemHelp)

	static UIHelp* Open();
	void OnShowAnimation() override;
};
