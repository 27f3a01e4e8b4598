#pragma once
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// There is a newer version of the game, and a page to get it. Who must have it can't go on without.
class UpdateVersionController : public UIPopup {
public:
	Ref<Localised> txtTitle, txtContent;
	Ref<Button> btnLater, btnUpdate;
	FIELDS_OF(UIPopup, txtTitle, txtContent, btnLater, btnUpdate)

	static bool Offer();                     // an automatic popup
	static inline bool isShowUpdate = false; // it was offered since the game's start; that is enough for one that may wait

	void OnShow() override;
	void SetupButtonsEvent() override;
};
