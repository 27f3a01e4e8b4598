#pragma once
#include "game/ui/UIPopup.h"

// Invites the player to connect an account, once.
class UIRecommendLogin : public UIPopup {
public:
	Ref<Button> btnLogin, btnLater;
	FIELDS_OF(UIPopup, btnLogin, btnLater)

	static bool Offer(); // an automatic popup
	static UIRecommendLogin* Open();

	void SetupButtonsEvent() override;
	void Frame(float) override;
};
