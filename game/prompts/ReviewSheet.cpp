/*
 * Shows a row of stars and lets the player send once he has tapped one. Sending only closes the
 * sheet; the number of stars goes nowhere.
 */
#include "game/prompts/ReviewSheet.h"
#include "game/ui/PopupManager.h"

ReviewSheet* ReviewSheet::Open() { return fails ? nullptr : PopupManager::Open<ReviewSheet>("Prefabs/UI/Prompts/ReviewSheet"); }

void ReviewSheet::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnSend->usable = false;
	btnSend->OnTap([this] { OnHideAnimation(); });
	for (size_t chosen = 0; chosen < stars.size(); ++chosen)
		stars[chosen]->Get<Button>()->OnTap([this, chosen] {
			// A tap on the third star has chosen = 2: stars 0 to 2 are set and the others cleared,
			// so he can also go down again.
			for (size_t i = 0; i < stars.size(); ++i) stars[i]->Set(i <= chosen);
			btnSend->usable = true;
		});
}
