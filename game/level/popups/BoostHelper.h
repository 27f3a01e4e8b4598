#pragma once
#include "game/core/UIPopup.h"

// Explains what each booster does.
class BoostHelper : public UIPopup {
public:
	Ref<Object> listBoost;
	FIELDS_OF(UIPopup, listBoost)

	void Created() override;
};
