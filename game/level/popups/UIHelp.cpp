/*
 * Opens the current hotel's help, keeps the cards whose level has been reached (in endless mode
 * all of them), fits the grid to their number and pops them up in turn.
 */
#include "game/level/popups/UIHelp.h"
#include "game/level/GamePlayManager.h"
#include "game/level/HotelFiles.h"
#include "game/level/popups/GameHelpItem.h"
#include "game/ui/PopupManager.h"

UIHelp* UIHelp::Open() { return PopupManager::Open<UIHelp>(HotelFiles::PathOf(GamePlayManager::currentHotel, "parts/Help")); }

void UIHelp::OnShow() {
	object->EachBelow<GameHelpItem>([](GameHelpItem& item) {
		item.object->SetActive(GamePlayManager::IsEndless() || GamePlayManager::currentLevel >= item.fromLevel);
	});
	std::erase_if(listItemHelp, [](auto& card) { return !card->Active(); });
	// Rounds up twice, for at most five cards a row: 7 cards give 2 rows of 4 columns, 5 give 1
	// row of 5.
	int count = static_cast<int>(listItemHelp.size()), rows = (count + 4) / 5;
	cards->columns = (count + rows - 1) / rows;
	UIPopup::OnShow();
}
void UIHelp::OnShowAnimation() {
	UIPopup::OnShowAnimation();
	float delay = 0;
	for (auto& card : listItemHelp) {
		card->scale = {};
		Animate(this).Wait(delay).ScaleTo(card, 1.03f, 0.2f).ScaleTo(card, 0.98f, 0.15f).ScaleTo(card, 1, 0.15f).Real();
		delay += 0.1f;
	}
}
