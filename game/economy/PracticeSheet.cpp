/*
 * Shows a price and answers whether the player pays: the button sets a flag and closes the sheet,
 * and the hide callback passes the flag on.
 */
#include "game/economy/PracticeSheet.h"
#include "game/ui/PopupManager.h"

PracticeSheet* PracticeSheet::Open(const std::string& price) {
	auto* sheet = PopupManager::Open<PracticeSheet>("Prefabs/UI/Shop/PracticeSheet");
	if (sheet) sheet->txtPrice->text = price;
	return sheet;
}
void PracticeSheet::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPay->OnTap([this] {
		pays = true;
		OnHideAnimation();
	});
}
void PracticeSheet::SetTouchable(bool on) { // who taps a price twice hasn't paid yet
	UIPopup::SetTouchable(on);
	btnPay->locked = !on;
}
void PracticeSheet::SetHideCallBack() {
	UIPopup::SetHideCallBack();
	// Closing it any other way answers false.
	onAnswer(pays);
}
