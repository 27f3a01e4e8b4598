#pragma once
#include "game/economy/packs/FailurePackItem.h"

// Help after lost levels.
class UiFailurePack : public UIPopup {
public:
	static UiFailurePack* Open(const FailurePackData& pack);
};
