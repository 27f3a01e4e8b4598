/*
 * Lets the player choose a hotel and a number of stones, and pays for them with that hotel's
 * coins. The text field holds the number; no second copy is kept. Typing, the plus and minus
 * buttons and a change of hotel all lead to Validate, which cleans the text and sets the cost and
 * the buttons. Convert checks once more before it takes coins and adds stones.
 */
#include "game/minigames/hub/UIConvertStoneMiniGame.h"
#include <charconv>
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/minigames/DataMiniGame.h"
#include "game/player/CurrencyManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/TipText.h"

static int Ratio() { return TableManager::Get().tableGlobal->convertRatioCoinToStoneMiniGame; }

void UIConvertStoneMiniGame::Open() { PopupManager::Open<UIConvertStoneMiniGame>("Prefabs/UI/MiniGame/UIConvertStoneMiniGame"); }
void UIConvertStoneMiniGame::OnShow() {
	// Starts with a hotel that can pay for at least one stone. If there is none, the previous
	// choice stays, at first hotel 1.
	if (int hotel = CurrencyManager::GetEnoughCoinHotelId(Ratio()); hotel > 0) hotelId = hotel;
	UIPopup::OnShow();
	ShowHotel();
}
void UIConvertStoneMiniGame::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	auto step = [this](int by) {
		AudioManager::PlayButtonAudio();
		SetNumber(GetNumber() + by);
	};
	btnMinus->OnTap([=] { step(-1); });
	btnAdd->OnTap([=] { step(1); });
	btnOk->OnTap([this] { Convert(); });
	btnOkDisable->OnTap([this] { TipText::Create(*btnOk->object, "MiniGame/txt_convert_not_enough"); });
	btnChooseHotel->OnTap([this] { ShowHotels(true); });
	btnCloseHotel->OnTap([this] { ShowHotels(false); });
	inputNumStone->onChanged = [this] { Validate(); };
}

// ---- how many

int UIConvertStoneMiniGame::GetNumber() const {
	const std::string& text = inputNumStone->text;
	int number = 0;
	auto read = std::from_chars(text.data(), text.data() + text.size(), number);
	// An empty text, or a number too big for an int, gives 0, which can't be converted.
	return read.ec == std::errc() ? number : 0;
}
bool UIConvertStoneMiniGame::CanPay(int stones) const {
	// Multiplies in 64 bits, since a typed number can be huge: 30,000,000 stones at 100 coins are
	// 3,000,000,000, too much for a 32-bit int.
	return static_cast<int64_t>(stones) * Ratio() <= CurrencyManager::GetCoin(hotelId);
}
void UIConvertStoneMiniGame::SetNumber(int stones) {
	inputNumStone->text = std::to_string(std::max(stones, 0));
	Validate();
}
// Whole stones only: 250 coins at a ratio of 100 give 2.
void UIConvertStoneMiniGame::ShowMost() { SetNumber(CurrencyManager::GetCoin(hotelId) / Ratio()); }
void UIConvertStoneMiniGame::Validate() {
	// Goes first, as GetNumber would stop at the first character that isn't a digit. A minus sign
	// disappears too.
	std::erase_if(inputNumStone->text, [](char c) { return c < '0' || c > '9'; });
	int stones = GetNumber();
	txtNumCoin->text = std::to_string(static_cast<int64_t>(stones) * Ratio());
	btnOk->usable = stones > 0 && CanPay(stones);
	btnOkDisable->object->SetActive(!btnOk->usable);
	btnMinus->usable = stones > 1;
	// The limit is tested first, so that stones + 1 can't overflow.
	btnAdd->usable = stones < INT32_MAX && CanPay(stones + 1);
}

// ---- whose coins

void UIConvertStoneMiniGame::ShowHotel() {
	imgCoin->sprite = GameUtils::GetRewardIcon({.type = RewardType::Coin, .hotel_id = hotelId});
	txtHotel->Show("hotel" + std::to_string(hotelId));
	// The bar shows the coins of one hotel, so it is given back and asked for again with the new
	// id.
	TopBarManager::GiveBack(*this);
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Stone}, .hotelId = hotelId});
	ShowMost();
}
void UIConvertStoneMiniGame::ShowHotels(bool on) {
	AudioManager::PlayButtonAudio();
	panelHotelList->SetActive(on);
	if (!on) return;
	// Rows are made when the list is first opened, and only for unlocked hotels. Later openings
	// just refresh the balances, which a conversion may have lowered.
	if (gridHotel->Children().empty())
		for (auto& hotel : HotelDataManager::GetListMapData())
			if (HotelDataManager::IsUnLock(hotel.hotel_id))
				Templates::Open("prefabs/ui/minigame/MiniGameHotelItem", *gridHotel)
					->Get<MiniGameHotelItem>()
					->InitData(hotel, *this);
	for (auto& row : gridHotel->Children()) row->Get<MiniGameHotelItem>()->ShowCoins();
	panelHotelList->scale = {.8f, .8f};
	Animate(this)
		.ScaleTo(panelHotelList, 1.03f, .15f)
		.ScaleTo(panelHotelList, .99f, .15f)
		.ScaleTo(panelHotelList, 1, .15f)
		.Real();
}
void UIConvertStoneMiniGame::OnClickBtnHotel(int hotel) {
	hotelId = hotel;
	ShowHotels(false);
	ShowHotel();
}

void UIConvertStoneMiniGame::Convert() {
	int stones = GetNumber();
	// The balance may have changed since the buttons were set; then nothing is paid and the
	// display is corrected.
	if (stones < 1 || !CanPay(stones)) return Validate();
	AudioManager::PlayButtonAudio();
	const AnalyticsData report{{"change_type", "ConvertStoneByCoin"}};
	CurrencyManager::CostCoin(hotelId, stones * Ratio(), report);
	dataMiniGame.AddStone(stones, true, report);
	GameAnalytics::TrackEvent("ConvertCoinToStoneMiniGame");
	FlyingReward::Rise({.type = RewardType::MINI_GAME_STONE, .number = stones}, *stone, btnOk, 1, 90);
	// Offers what the remaining coins can still buy.
	ShowMost();
}
