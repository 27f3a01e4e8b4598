/*
 * Ties the piggy bank to the rest of the game. It hands PiggyBankManager's and UIPiggyBank's
 * functions to the shop system, the map, the tutorial and the notifications, which call them back
 * later, so those need no knowledge of the bank. A won level is what feeds it.
 */
#include "engine/Localisation.h"
#include "engine/Template.h"
#include "game/economy/IAPManager.h"
#include "game/economy/piggy/PiggyBankManager.h"
#include "game/economy/piggy/UIPiggyBank.h"
#include "game/economy/piggy/UIPiggyBankDropDown.h"
#include "game/level/LevelManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/LocalNotificationManager.h"

// The button shows the amount as a number until the bank is full, then the translated term in its
// place.
static MapButtonLook Look() {
	std::string amount = std::to_string(PiggyBankManager::GetCurrentAmount());
	return {UIPiggyBank::GetPicture(), PiggyBankManager::IsFull() ? Localisation::Term("piggy_bank_full") : amount};
}

void RegisterPiggyBank() {
	Templates::Know<EventHT::ItemInfor, UIPiggyBank, UIPiggyBankDropDown, UIPiggyBankInfor>();
	IAPManager::AddOffers(PiggyBankManager::GetOffers);
	IAPManager::AddNotedOffers(PiggyBankManager::Noted);
	MapController::AddAutoPopup(AutoPopup::PiggyBank, PiggyBankManager::ShowWhenFull);
	TutorialMapManager::AddAction("open_piggy_bank", UIPiggyBank::Open);
	// Just the value 1 counts as hard; any other is passed on as false.
	LevelManager::Won.Add(40, [](const LevelResult& result) { PiggyBankManager::AddAmount(result.data.is_hard == 1); });
	LocalNotificationManager::planning.Add(40, PiggyBankManager::CheckPushNotification);
	MapButtons::Add({.name = "btnPiggyBank",
		.order = 21,
		.onTap = UIPiggyBank::Open,
		.isShown = PiggyBankManager::CanShowPiggyBankButton,
		.look = Look,
		.timeLeft = PiggyBankManager::GetTimeRemaining});
}
