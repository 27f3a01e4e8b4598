#pragma once
#include "game/level/popups/UIGameLose.h"

// An evening of the tour was lost. It can be tried again as long as there are travel hearts.
class UIWorldTourLose : public UIGameLose {
public:
	Ref<Button> btnUpgrade;
	FIELDS_OF(UIGameLose, btnUpgrade)

	UIWorldTourLose();
	static void Open();
	void SetupButtonsEvent() override;

protected:
	void CountLoss() const override;
};
