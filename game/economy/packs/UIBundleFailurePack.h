#pragma once
#include "game/ui/UIPopup.h"

// All failure packs that can be had now, one below the other.
class UIBundleFailurePack : public UIPopup {
public:
	Ref<Object> packs;
	FIELDS_OF(UIPopup, packs)

	static UIBundleFailurePack* Open();
	void OnShow() override;

private:
	void ShowPacks();
};
