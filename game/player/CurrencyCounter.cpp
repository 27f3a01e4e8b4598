#include "game/player/CurrencyCounter.h"
#include "game/data/DataDecorate.h"
#include "game/data/DataHalloween.h"
#include "game/data/DataManager.h"
#include "game/data/DataMiniGame.h"
#include "game/data/DataOcean.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/player/OnTheWay.h"

namespace {
// Where an item's amount lies, and which event tells of a change.
struct Currency {
	int (*balance)(int hotelId);
	void (*listen)(CurrencyCounter* counter);
	float countTime = 1;
};
}
template <class Event> static void Listen(CurrencyCounter* counter) {
	EventManager::Subscribe<&CurrencyCounter::OnChange<Event>>(counter);
}
static DataManager& Stores() { return DataManager::Get(); }
static const std::map<TopBarItem, Currency> currencies{
	{TopBarItem::Coin, {CurrencyManager::GetCoin, Listen<CoinChangeEvent>}},
	{TopBarItem::Gem, {[](int) { return CurrencyManager::GetGem(); }, Listen<GemChangeEvent>}},
	{TopBarItem::Card, {[](int) { return CurrencyManager::GetFashionCard(); }, Listen<FashionCardChangeEvent>}},
	{TopBarItem::CardDeco,
		{[](int) { return CurrencyManager::GetCardDeco() - DataDecorate::newCards; }, Listen<CardDecoChangeEvent>}},
	{TopBarItem::Ruby, {[](int) -> int { return Stores().minigame.Ruby; }, Listen<RubyChangeEvent>}},
	{TopBarItem::Stone, {[](int) -> int { return Stores().minigame.Stone; }, Listen<StoneChangeEvent>}},
	{TopBarItem::Candy, {[](int) -> int { return Stores().halloween.Candy; }, Listen<EventHalloween::CandyChangeEvent>, 0.7f}},
	{TopBarItem::FishCard, {[](int) -> int { return Stores().ocean.FishCard; }, Listen<EventOcean::FishCardChangeEvent>}},
	{TopBarItem::Seashell, {[](int) -> int { return Stores().ocean.Seashell; }, Listen<EventOcean::SeashellChangeEvent>}},
};

static int HotelOf(int hotelId) {
	if (hotelId == -2) return HotelDataManager::GetNewestUnlockedHotelId();
	return hotelId > 0 ? hotelId : HotelDataManager::currentHotel;
}
int CurrencyCounter::Balance() const {
	int hotel = HotelOf(hotelId);
	return std::max(currencies.at(item).balance(hotel) - OnTheWay::Amount(item, hotel), 0);
}

void CurrencyCounter::Created() {
	TopBarCounter::Created();
	currencies.at(item).listen(this);
	EventManager::Subscribe<&CurrencyCounter::OnMapChange>(this);
	Refresh();
}
void CurrencyCounter::ShowHotel(int id) {
	hotelId = id;
	if (item == TopBarItem::Coin && HotelOf(id) != shownHotel) Refresh();
}
void CurrencyCounter::Refresh() {
	shownHotel = HotelOf(hotelId);
	if (item == TopBarItem::Coin) imgIcon->sprite = GameUtils::GetRewardIcon({.type = RewardType::Coin, .hotel_id = shownHotel});
	SetAmount(Balance());
}
void CurrencyCounter::SetAmount(int amount) {
	count.Kill();
	shown = amount;
	txtAmount->text = std::to_string(amount);
}

void CurrencyCounter::CountToBalance() { CountTo(Balance(), currencies.at(item).countTime); }
void CurrencyCounter::CountTo(int amount, float seconds) {
	count.Kill();
	if (amount == shown) return;
	auto show = [this](int value) {
		shown = value;
		txtAmount->text = std::to_string(value);
	};
	count = Animate(this).Count(shown, amount, seconds, show).Real();
}
