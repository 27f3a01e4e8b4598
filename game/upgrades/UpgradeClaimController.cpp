/*
 * Hands over delivered upgrades one after another. OpenIfDelivered opens the popup and starts
 * ShowNext, which claims one, fills in the panel and lets Bring play the box. Reveal then shows
 * the panel and either goes back to ShowNext after a pause or, with nothing left, shows the claim
 * button. A tap on that runs ShowNext once more, which finds the list empty and closes the popup.
 */
#include "game/upgrades/UpgradeClaimController.h"
#include "game/level/UpgradeUtils.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeShop.h"

bool UpgradeClaimController::OpenIfDelivered(int hotel) {
	if (PopupManager::Find<UpgradeClaimController>()) return false;
	if (UpgradeUtils::GetListItemsNeedClaim(hotel).empty()) return false;
	auto* popup = PopupManager::Open<UpgradeClaimController>("Prefabs/UI/Upgrade/UIUpgradeClaim");
	if (!popup) return false;
	// Has to come before ShowNext, which asks for the deliveries of this hotel.
	popup->hotel = hotel;
	popup->ShowNext();
	return true;
}
void UpgradeClaimController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnClaim->OnTap([this] { ShowNext(); });
}

void UpgradeClaimController::ShowNext() {
	btnClaim->object->SetActive(false);
	auto delivered = UpgradeUtils::GetListItemsNeedClaim(hotel);
	if (delivered.empty()) return OnHideAnimation();
	const UpgradeData& level = *delivered.back();
	// The loop ends only because a claimed item drops out of the list that ShowNext and Reveal ask
	// for.
	UpgradeShop::Claim(hotel, level);

	txtName->text = UpgradeUtils::GetItemNameI18N(hotel, level.id);
	imgItem->sprite = level.img;
	panelObject->scale = boxObject->scale = {};
	flare->SetActive(false);
	Bring();
}

void UpgradeClaimController::Bring() {
	Tween show = Animate(this).Real();
	// The truck drives in for the first box only: the exchange gives false once and leaves true
	// behind.
	if (!std::exchange(carCame, true)) {
		AudioManager::PlayAudio("Car");
		Vec2 stop = imgCar->at;
		imgCar->at.x += 1500;
		show.MoveTo(imgCar, stop, 0.9f).With(Ease::BackOut).Wait(0.2f);
	}
	show.ScaleTo(boxObject, 1, 0.3f).With(Ease::BackOut);
	show.TurnTo(boxObject, 8, 0.1f).TurnTo(boxObject, -8, 0.2f).TurnTo(boxObject, 6, 0.15f).TurnTo(boxObject, 0, 0.1f);
	show.ScaleTo(boxObject, 1.25f, 0.15f).ScaleTo(boxObject, 0, 0.15f).Done([this] { Reveal(); });
}

void UpgradeClaimController::Reveal() {
	AudioManager::PlayAudio("Open_Small_Gift");
	flare->SetActive(true);
	auto shown = [this] {
		if (UpgradeUtils::GetListItemsNeedClaim(hotel).empty())
			btnClaim->object->SetActive(true);
		else
			Later(this, 0.8f, [this] { ShowNext(); }).Real();
	};
	Animate(this).ScaleTo(panelObject, 1, 0.35f).With(Ease::BackOut).Done(shown).Real();
}
