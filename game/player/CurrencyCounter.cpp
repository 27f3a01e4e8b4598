/*
 * Keeps a number on the top bar in step with what the player owns, less what is still on its way
 * there. A table gives each item a function that reads its balance and one that subscribes the
 * counter to the matching event. Such an event makes the number count to the new balance, while
 * another map or hotel puts it there at once.
 */
#include "game/player/CurrencyCounter.h"
#include "game/data/DataDecorate.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/player/OnTheWay.h"

std::map<TopBarItem, CurrencyCounter::Currency>& CurrencyCounter::Currencies() {
	static std::map<TopBarItem, Currency> currencies{
		{TopBarItem::Coin, {CurrencyManager::GetCoin, Listen<CoinChangeEvent>}},
		{TopBarItem::Gem, {[](int) { return CurrencyManager::GetGem(); }, Listen<GemChangeEvent>}},
		{TopBarItem::Card, {[](int) { return CurrencyManager::GetFashionCard(); }, Listen<FashionCardChangeEvent>}},
		{TopBarItem::CardDeco,
			{[](int) { return CurrencyManager::GetCardDeco() - DataDecorate::newCards; }, Listen<CardDecoChangeEvent>}},
	};
	return currencies;
}

static int HotelOf(int hotelId) {
	if (hotelId == -2) return HotelDataManager::GetNewestUnlockedHotelId();
	int hotel = hotelId > 0 ? hotelId : HotelDataManager::currentHotel;
	return HotelDataManager::GetMapDataById(hotel) ? hotel
												   : HotelDataManager::GetNewestUnlockedHotelId(); // a house of an event's
}
int CurrencyCounter::Balance() const {
	int hotel = HotelOf(hotelId);
	// With a balance of 120 and 50 on its way this gives 70. It doesn't fall below 0, even if more
	// is on its way than is left.
	return std::max(Currencies().at(item).balance(hotel) - OnTheWay::Amount(item, hotel), 0);
}

void CurrencyCounter::Created() {
	TopBarCounter::Created();
	Currencies().at(item).listen(this);
	EventManager::Subscribe<&CurrencyCounter::OnMapChange>(this);
	Refresh();
}
void CurrencyCounter::ShowHotel(int id) {
	hotelId = id;
	// Compares the hotels that the ids lead to, since 0 and the current hotel's own id mean the
	// same coins.
	if (item == TopBarItem::Coin && HotelOf(id) != shownHotel) Refresh();
}
void CurrencyCounter::Refresh() {
	shownHotel = HotelOf(hotelId);
	if (item == TopBarItem::Coin) imgIcon->sprite = GameUtils::GetRewardIcon({.type = RewardType::Coin, .hotel_id = shownHotel});
	SetAmount(Balance());
}
void CurrencyCounter::SetAmount(int amount) {
	// A count that still runs would write over the new text.
	count.Kill();
	shown = amount;
	txtAmount->text = std::to_string(amount);
}

void CurrencyCounter::CountToBalance() { CountTo(Balance(), Currencies().at(item).countTime); }
void CurrencyCounter::CountTo(int amount, float seconds) {
	count.Kill();
	// After the kill, `shown` holds the value last displayed, so a new count goes on from there
	// without a jump.
	if (amount == shown) return;
	auto show = [this](int value) {
		shown = value;
		txtAmount->text = std::to_string(value);
	};
	count = Animate(this).Count(shown, amount, seconds, show).Real();
}
