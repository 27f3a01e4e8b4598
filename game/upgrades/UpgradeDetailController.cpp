/*
 * Shows one item, sells its next level and shortens its delivery. Select sets the hotel and id
 * that the other methods read; Refresh then builds the panel from fresh UpgradeSteps and turns on
 * the root that matches the state. Upgrade asks PriceOf and goes on to Buy, or to the convert
 * popup if coins are missing. After a speed-up for gems or by video, the panel is refreshed and
 * the claim popup may open.
 */
#include "game/upgrades/UpgradeDetailController.h"
#include "game/level/UpgradeUtils.h"
#include "game/player/GameUtils.h"
#include "game/ui/HintText.h"
#include "game/ui/UIUtils.h"
#include "game/upgrades/UpgradeClaimController.h"
#include "game/upgrades/UpgradeConvertController.h"
#include "game/upgrades/UpgradeShop.h"

void UpgradeDetailController::Started() {
	btnInfo->OnTap([this] { HintText::Show(*btnInfo->object, UpgradeUtils::GetItemDescriptionTerm(hotel, id)); });
	btnUpgrade->OnBuy([this] { Upgrade(); });
	btnSpeedUp->OnBuy([this] { SpeedUp(); });
}

void UpgradeDetailController::Select(int ofHotel, int ofId) {
	hotel = ofHotel;
	id = ofId;
	// The ids are captured by value: the video counts for the item it was offered for, even if the
	// player selects another one meanwhile.
	btnSpeedUpAds->Offer([ofHotel, ofId] { UpgradeShop::SpeedUpByVideo(ofHotel, ofId); },
		[this] {
			Refresh();
			UpgradeClaimController::OpenIfDelivered(hotel);
		});
	Refresh();
	// An older fade would go on changing the alpha that is set to 0 here.
	fade.Kill();
	imgItem->object->alpha = 0;
	fade = Animate(this).FadeTo(imgItem->object, 1, 0.5f).Real();
}

static std::string DeliveryTime(int seconds) {
	if (seconds < 1) return Localisation::Term("Upgrade/delivered_instantly");
	// 120 seconds are whole minutes and get the short format; 90 seconds, or 3600 and more, get
	// the general one.
	bool wholeMinutes = seconds < 3600 && seconds % 60 == 0;
	return wholeMinutes ? GameUtils::GetTimeString("%m min", seconds) : GameUtils::GetTimeString(seconds);
}
void UpgradeDetailController::Refresh() {
	if (Dead()) return; // its popup has just been closed
	UpgradeSteps steps(hotel, id);
	txtName->text = UpgradeUtils::GetItemNameI18N(hotel, id);
	points->Show(steps);
	imgItem->sprite = steps.state == Upgrade_State::Available ? steps.next->img : steps.current->img;
	for (auto& item : upgradePropertyItems) item->Show(steps);
	lockRoot->SetActive(steps.state == Upgrade_State::Lock);
	fullRoot->SetActive(steps.state == Upgrade_State::Full);
	availableRoot->SetActive(steps.state == Upgrade_State::Available);
	countDownRoot->SetActive(steps.state == Upgrade_State::Count_Down);

	// The parts under hidden roots are filled too, so steps.next must point to a row in every
	// state, even when the item is full.
	txtUnlock->Show("Upgrade/txt_unlock", {{"LEVEL", std::to_string(steps.current->unlockAt)}});
	txtTimer->text = steps.TimeLeft();
	imgTimerProgress->fill = steps.Progress();
	txtDeliverTime->text = DeliveryTime(steps.next->timeDelivery);
	btnUpgrade->SetPrice({.coins = steps.next->costCoin, .gems = steps.next->costGem, .hotel = hotel});
	btnSpeedUp->SetPrice({.gems = UpgradeShop::SpeedUpPrice(steps.secondsLeft)});
	// VideoTime gives at most the time left. If it takes 300 of 600 seconds, the button promises
	// those 300; if it covers all that is left, the text says "now" instead.
	int sooner = UpgradeShop::VideoTime(steps.secondsLeft);
	btnSpeedUpAds->ShowReward(sooner < steps.secondsLeft ? "-" + DeliveryTime(sooner) : Localisation::Term("Upgrade/now"));
}

void UpgradeDetailController::Upgrade() {
	const UpgradeData& next = *UpgradeSteps(hotel, id).next;
	auto price = UpgradeShop::PriceOf(hotel, next);
	if (!price) return UIUtils::UnExpectedErrorNotice();
	if (price->missingCoins > 0) return void(UpgradeConvertController::Open(hotel, next, *price));
	// Buy checks state and money again and may still refuse; then nothing was ordered and the
	// button stays as it is.
	if (!UpgradeShop::Buy(hotel, next, *price)) return;
	UIUtils::HoldBack(*btnSpeedUp, 1); // it takes this button's place
}

void UpgradeDetailController::SpeedUp() {
	// Unlike Buy, SpeedUp fires no UpgradeItemEvent itself, so the panel is refreshed here.
	if (!UpgradeShop::SpeedUp(hotel, id)) return;
	Refresh();
	UpgradeClaimController::OpenIfDelivered(hotel);
}
