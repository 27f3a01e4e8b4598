#pragma once
#include "game/ui/UIPopup.h"

// Explains what each booster does.
class BoostHelper : public UIPopup {
public:
	Ref<Object> listBoost;
	FIELDS_OF(UIPopup, listBoost)

	static BoostHelper* Open();
	void Created() override;
};
