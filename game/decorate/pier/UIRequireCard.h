#pragma once
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// There isn't enough paint for a thing: levels bring some.
class UIRequireCard : public UIPopup {
public:
	Ref<Localised> txtNumCard;
	Ref<Button> btnPlay;
	FIELDS_OF(UIPopup, txtNumCard, btnPlay)

	static void Open(int missing);
	void SetupButtonsEvent() override;
};
