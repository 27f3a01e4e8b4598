/*
 * Shows the lucky wheel and plays a turn whose outcome is already settled. SpinManager::Spin pays
 * and draws first; the field it returns then passes through SpinTheWheel and ShowReward, and
 * isSpining blocks closing and further turns until the reward is claimed. Without enough coins,
 * the player is offered a hotel that has them.
 */
#include "game/quests/wheel/SpinController.h"
#include "game/base/Dice.h"
#include "game/data/MapTables.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/map/navi/NaviController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HotelDataManager.h"
#include "game/player/TopBarManager.h"
#include "game/player/UIGameReward.h"
#include "game/quests/wheel/SpinManager.h"
#include "game/quests/wheel/TableSpinWheel.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

constexpr float AnglePerItem = 360.f / SpinManager::Fields;

SpinController* SpinController::Open() {
	return SpinManager::IsThere() ? PopupManager::Open<SpinController>("Prefabs/UI/Quests/UISpinWheel") : nullptr;
}

void SpinController::OnShow() {
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Heart, TopBarItem::Boost}});
	auto& fields = tableSpin->spinData;
	// Needs exactly eight fields in the table, which IsThere has checked in Open.
	for (int i = 0; i < SpinManager::Fields; ++i) listRewardUI[i]->InitData(fields[i], i);
}
void SpinController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnSpin->OnBuy([this] { OnClickBtnSpin(); });
}

// In the first hotel nobody needs to know whose coins a turn costs.
static void ExplainPrice() {
	if (HotelDataManager::currentHotel != 1) TutorialMapManager::CheckCustomTut("mtut_spin_cb");
}
void SpinController::SetShowCallBack() {
	UIPopup::SetShowCallBack();
	// A running tutorial isn't interrupted; the end of a turn leads to the explanation too.
	if (!TutorialMapManager::IsRunning()) ExplainPrice();
}

void SpinController::OnClickBtnClose() {
	if (!isSpining) UIPopup::OnClickBtnClose();
}

void SpinController::Frame(float) {
	btnSpin->usable = !isSpining;
	// Left alone during a turn, since Spin has already raised the price for the next one.
	if (!isSpining) btnSpin->SetPrice({.coins = SpinManager::GetPriceToSpin()}); // a new day may begin
	// The pegs between the fields push the pointer aside.
	float sincePeg = std::fmod(-wheel->angle, AnglePerItem) / AnglePerItem;
	// fmod keeps the sign, so a positive angle gives a negative share: 10 degrees gives -0.22,
	// which becomes 0.78.
	if (sincePeg < 0) ++sincePeg;
	// Full 26 degrees at a peg, back to 0 after a third of a field. At a wheel angle of -10 the
	// share is 0.22 and the arrow stands at about 8.7.
	arrow->angle = 26 * std::max(0.f, 1 - 3 * sincePeg);
}

// ---- a turn

void SpinController::OnClickBtnSpin() {
	if (isSpining) return;
	int field = SpinManager::Spin();
	if (field < 0) return ShowPopupNotEnoughCoin();
	MapButtons::RefreshAll();
	SpinTheWheel(field);
}
void SpinController::SpinTheWheel(int field) {
	isSpining = true;
	int turns = Dice::Between(3, 4);
	// The target below is absolute, so whole turns of earlier spins are dropped. Left at -967.5,
	// the wheel would have only 90 degrees to go to -1057.5; from -247.5 it has 810.
	wheel->angle = std::fmod(wheel->angle, 360.f);
	AudioManager::PlayAudio("SpinWheel");
	// Stops in the middle of the field, away from the pegs: field 2 with 3 turns gives 2.5 * 45 -
	// 1080 = -967.5.
	Animate(this)
		.TurnTo(wheel, (static_cast<float>(field) + .5f) * AnglePerItem - 360.f * static_cast<float>(turns), 6)
		.Done([this, field] { listRewardUI[field]->Praise(); })
		.Wait(.7f)
		.Done([this, field] { ShowReward(field); })
		.Real();
}
void SpinController::ShowReward(int field) {
	auto goOn = [this] {
		isSpining = false;
		TutorialMapManager::CheckCustomTut("mtut_spin_end", ExplainPrice);
	};
	// Spin has given the rewards already, so addReward is false; otherwise they would be given
	// twice.
	UIGameReward::Open(
		{.rewards = tableSpin->spinData[field].rewards, .onClaim = goOn, .addReward = false, .from = listRewardUI[field]->face});
}

// ---- too few coins in this hotel

static void SpinIn(int hotel) {
	// A hotel not yet downloaded is only shown in the list and fetched; the wheel opens by itself
	// only on the other way.
	if (!HotelDataManager::IsDownloaded(hotel)) {
		if (auto* list = NaviController::Open()) list->ScrollAndDownload(hotel);
	} else if (auto* map = MapController::Instance())
		map->OnChooseHotel(hotel, HotelDataManager::GetMapDataById(hotel)->region_id, SpinController::Open);
}
void SpinController::ShowPopupNotEnoughCoin() {
	int price = SpinManager::GetPriceToSpin(), hotel = CurrencyManager::GetEnoughCoinHotelId(price);
	if (hotel < 0)
		return void(UIUtils::ShowMsgBox({.title = "Wheel/no_coins_title", .message = "Wheel/no_coins", .yesText = "OK"}));
	// The popup may be gone when the player answers, so it is held by Ref and checked; SpinIn
	// doesn't need it.
	auto goThere = [popup = Ref(this), hotel] {
		if (popup) popup->OnHideAnimation();
		SpinIn(hotel);
	};
	UIUtils::ShowMsgBox({.title = "Wheel/no_coins_title",
		.message = "Wheel/other_hotel",
		.msgI18n_params = {{"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(hotel)}},
		.yesText = "Wheel/go",
		.noText = "Wheel/stay",
		.chooseYes = goThere});
}
