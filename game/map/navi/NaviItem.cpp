/*
 * Fills one hotel's card in the list and carries out its tap. Init sets what stays the same and
 * gives the buttons one common handler; Refresh draws what changes. Both the drawing and the tap
 * ask GetStep, which works out the next step afresh from download, lock and coins, so a tap
 * follows the present state even if the card was drawn earlier. Two tweens hold something back for
 * a moment: the lock while it fades, and taps after a claim.
 */
#include "game/map/navi/NaviItem.h"
#include "engine/ui/Button.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/map/navi/HotelCoins.h"
#include "game/map/navi/NaviController.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/Countdown.h"
#include "game/player/DownloadManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/UIUtils.h"

void NaviItem::Init(const MapData& data, NaviController& naviController) {
	mapData = data;
	controller = &naviController;
	std::string number = std::to_string(data.hotel_id);
	object->name = "hotel" + number;
	focusTut->objectName = "hotel_focus" + number;
	txtName->Show(data.prefix_multi + "hotel" + number);
	txtLocked->Show("complete_hotel_name",
		{{"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(HotelDataManager::FindPrevMapData(data.hotel_id)->hotel_id)}});
	txtReward->text = std::to_string(HotelCoins::GetAmount());
	txtClaim->Show("Navi/collect", {{"NUM", txtReward->text}});
	imgCoin->sprite = imgCoin2->sprite = "coin" + number;
	BundleGamePlayManager::LoadHotelIcon(data, *imgHotel);
	object->EachBelow<Button>([this](Button& button) { button.OnTap([this] { OnClickBtnChoose(); }); });
	// Only in Enter are coins still on their way; in the other steps there is nothing to count
	// down, hence 0.
	auto untilCoins = [this] { return GetStep() == Step::Enter ? HotelCoins::GetSecondsLeft(mapData.hotel_id) : 0; };
	auto* countdown = Get<Countdown>();
	countdown->format = GameUtils::GetTimeStringFormat3;
	countdown->Start(untilCoins, [this] { Refresh(); });
	Refresh();
}

// The order of the questions matters: a hotel that isn't on the device gives Download or
// Downloading even if it is locked or its coins wait.
NaviItem::Step NaviItem::GetStep() const {
	int hotel = mapData.hotel_id;
	if (!HotelDataManager::IsDownloaded(hotel))
		return BundleGamePlayManager::IsDownloadingBundle(hotel) ? Step::Downloading : Step::Download;
	if (!HotelDataManager::IsUnLock(hotel)) return Step::Unlock;
	return HotelCoins::GetSecondsLeft(hotel) == 0 ? Step::Claim : Step::Enter;
}

void NaviItem::Refresh() {
	int hotel = mapData.hotel_id;
	// With 23 levels won of 20 the card shows 20 / 20 and a full bar. A total of 0 gives level 0,
	// which is then divided by 1.
	int level = std::min(DataManager::Get().currency.GetLevelMap(hotel), mapData.total_level); // more can be played
	txtLevel->text = std::to_string(level) + " / " + std::to_string(mapData.total_level);
	imgLevel->fill = static_cast<float>(level) / static_cast<float>(std::max(mapData.total_level, 1));

	Step next = GetStep();
	for (size_t i = 0; i < steps.size(); ++i) steps[i]->SetActive(static_cast<Step>(i) == next);
	float progress = BundleGamePlayManager::GetDownloadProgress(hotel);
	txtDownloadProgress->text = std::to_string(static_cast<int>(progress)) + " %";
	imgDownloadProgress->fill = progress / 100;
	bool isHere = hotel == HotelDataManager::currentHotel;
	current->SetActive(isHere);
	txtEnter->Show(isHere ? "Navi/stay" : "Navi/enter");
	// Relies on the order of Step: all that come before Claim show the lock. During the unlocking
	// animation it is left alone, or a refresh by a download event would hide it halfway.
	if (!unlocking.Running()) lockRoot->SetActive(next < Step::Claim);
}

void NaviItem::ShowUnlocking() {
	Refresh();
	// Refresh has just hidden the lock of the open hotel; it must be back for the fade to be seen.
	lockRoot->SetActive(true);
	unlocking = Animate(this);
	unlocking.Wait(1)
		.Call([] { AudioManager::PlayAudio("Open_Gift"); })
		.FadeTo(lockRoot, 0, .5f)
		.ScaleTo(imgHotel->object, 1.12f, .15f)
		.ScaleTo(imgHotel->object, 1, .25f)
		.Call([this] { lockRoot->SetActive(false); })
		.Real();
}

// ---- taps

void NaviItem::OnClickBtnChoose() {
	if (resting.Running()) return;
	switch (GetStep()) {
	case Step::Download: return controller->Download(mapData.hotel_id);
	case Step::Downloading: return;
	case Step::Unlock: return TellWhenItOpens();
	case Step::Claim: return Claim();
	case Step::Enter: return controller->GoTo(mapData.hotel_id);
	}
}

void NaviItem::Claim() {
	if (!HotelCoins::Claim(mapData.hotel_id)) return;
	AudioManager::PlayAudio("Collect_Coin");
	FlyingReward::Rise({.type = RewardType::Coin, .number = HotelCoins::GetAmount(), .hotel_id = mapData.hotel_id}, *flyItemPos);
	Refresh();
	resting = Later(this, .8f, [] {}).Real(); // a second tap in a hurry shall not lead away
}

void NaviItem::TellWhenItOpens() const {
	int levels = HotelDataManager::FindPrevMapData(mapData.hotel_id)->total_level;
	UIUtils::ShowMsgBox({.title = "complete_all_level_to_unlock_title",
		.message = "complete_all_level_to_unlock",
		.msgI18n_params = {{"LEVEL", std::to_string(levels)}},
		.yesText = "OK"});
}
