/*
 * Fills one row of the hotel list with name, icons and coin balance, and passes a tap on to the
 * popup that owns the list.
 */
#include "game/minigames/hub/MiniGameHotelItem.h"
#include "game/minigames/hub/UIConvertStoneMiniGame.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"

void MiniGameHotelItem::InitData(const MapData& hotel, UIConvertStoneMiniGame& controller) {
	currentHotel = hotel.hotel_id;
	txtHotelName->Show("hotel" + std::to_string(currentHotel));
	imgCoin->sprite = GameUtils::GetRewardIcon({.type = RewardType::Coin, .hotel_id = currentHotel});
	BundleGamePlayManager::LoadHotelIcon(hotel, *imgHotel);
	// Keeps a reference to the popup, so the popup must outlive this row.
	Get<Button>()->OnTap([&controller, hotel = currentHotel] { controller.OnClickBtnHotel(hotel); });
	ShowCoins();
}
void MiniGameHotelItem::ShowCoins() { txtNumCoin->text = std::to_string(CurrencyManager::GetCoin(currentHotel)); }
