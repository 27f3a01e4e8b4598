/*
 * Shows two saves side by side and runs the callback of the one that is picked. Open fills both
 * items and ties each button either straight to Choose or, for the save that is behind, to
 * ShowUiConfirm. That one puts the callback into waiting and shows a random number, and ValidCode
 * unlocks the confirm button once the same number is typed. Both ways end in Choose, which hands
 * the callback to the popup's hiding.
 */
#include "game/net/UIChooseData.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Dice.h"
#include "game/data/MapTables.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/PopupManager.h"

static std::string LocalTime(const std::string& serverTime) {
	DateTime time;
	if (!DateTimeUtils::TryParseExact(serverTime, time)) return "–";
	return DateTimeUtils::ToLocalTime(time);
}

void ChooseDataItem::Show(const ChooseDataModel& model) {
	device->SetActive(!model.device.empty());
	txtDevice->text = model.device;
	txtTime->text = LocalTime(model.time);
	txtGem->text = std::to_string(model.gem);
	txtCoin->text = std::to_string(model.coin);
	txtLevel->text = std::to_string(model.level);
	txtHotel->Show("hotel" + std::to_string(model.hotelId));
	imgCoin->sprite = "coin" + std::to_string(model.hotelId);
	// A hotel that isn't in the map data leaves the picture as it was.
	if (auto* hotel = HotelDataManager::GetMapDataById(model.hotelId)) BundleGamePlayManager::LoadHotelIcon(*hotel, *imgHotel);
}

UIChooseData* UIChooseData::Open(const ChooseDataModel& server, const ChooseDataModel& local, DATA_SELECTION ahead) {
	auto* popup = PopupManager::Open<UIChooseData>("Prefabs/UI/Account/UIChooseData");
	if (!popup) return nullptr;
	auto offer = [popup](ChooseDataItem& item, const ChooseDataModel& model, bool isBehind) {
		item.Show(model);
		// The callback is copied, since the button outlives the models that were passed in.
		item.btnChoose->OnTap(
			[popup, isBehind, chosen = model.onChooseData] { isBehind ? popup->ShowUiConfirm(chosen) : popup->Choose(chosen); });
	};
	// The server's save is behind if the client is ahead, and the other way round. If neither is
	// ahead, both are taken at the first tap.
	offer(*popup->serverData, server, ahead == DATA_SELECTION::CLIENT);
	offer(*popup->localData, local, ahead == DATA_SELECTION::SERVER);
	return popup;
}

void UIChooseData::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnCloseConfirm->OnTap([this] {
		uiConfirm->SetActive(false);
		choice->SetActive(true);
	});
	btnConfirm->OnTap([this] { Choose(waiting); });
	inputCode->onChanged = [this] { ValidCode(); };
}

void UIChooseData::Choose(const std::function<void()>& chosen) {
	hideCallBack = chosen;
	OnHideAnimation();
}
void UIChooseData::ShowUiConfirm(const std::function<void()>& chosen) {
	waiting = chosen;
	// Five digits without a leading zero, so the text shown and the text compared are the same.
	randomCode = Dice::Between(10000, 99998);
	txtContentConfirm->Show("txt_confirm_data2", {{"VALUE", std::to_string(randomCode)}});
	inputCode->text.clear();
	// The field has just been emptied, so this locks the button again after an earlier number was
	// typed correctly.
	ValidCode();
	choice->SetActive(false);
	uiConfirm->SetActive(true);
	inputCode->Listen();
}
// Compared as text: a space too many keeps the button locked. Choose doesn't test the number
// again.
void UIChooseData::ValidCode() { btnConfirm->usable = inputCode->text == std::to_string(randomCode); }
