/*
 * Keeps one entry for each kind of hearts, found by its counter. An entry doesn't hold the number
 * itself: it points to functions for its store and rules, which are asked again at each use.
 * Growth is left to a GrowingStock that is built for a single call, and unlimited time to
 * UnlimitedPeriod. Changes to the number pass through Set, which also fires the event.
 */
#include "game/player/Hearts.h"
#include <algorithm>
#include <list>
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/GrowingStock.h"
#include "game/player/UnlimitedPeriod.h"

static constexpr const char *Number = "heart", *UnlimitedUntil = "time_unlimit"; // in each store

static DataItemBase& OwnStore() { return DataManager::Get().currency; }
static Hearts::Rules OwnRules() {
	const TableGlobal& table = *TableManager::Get().tableGlobal;
	return {table.heartMax, table.heartInterval, table.heartUnlimitMax, table.heartCost, table.heartBuyNum,
		table.heartRewardVideoNum};
}
// A list leaves its elements in place, so pointers from Of stay valid when Add appends another
// kind.
static std::list<Hearts>& All() {
	static std::list<Hearts> kinds{{.counter = TopBarItem::Heart,
		.store = OwnStore,
		.rules = OwnRules,
		.buyPopup = "Prefabs/UI/Map/UIBuyHeart",
		.buyReport = "BUY_HEART"}};
	return kinds;
}
Hearts* Hearts::Of(TopBarItem counter) {
	auto found = std::ranges::find(All(), counter, &Hearts::counter);
	return found == All().end() ? nullptr : &*found;
}
Hearts& Hearts::Add(const Hearts& hearts) {
	Hearts* known = Of(hearts.counter);
	return known ? *known = hearts : All().emplace_back(hearts);
}
void Hearts::RegenerateAll() {
	for (auto& hearts : All()) hearts.Regenerate();
}

static bool IsOn(const Hearts& hearts) { return !hearts.isOn || hearts.isOn(); }
static void Set(const Hearts& hearts, int number) {
	hearts.store().SetInt(Number, number);
	EventManager::Fire(HeartChangeEvent{});
}
// Both lambdas refer to the hearts, so the stock must not outlive them. It is meant for use at
// once.
static GrowingStock Stock(const Hearts& hearts) {
	Hearts::Rules rules = hearts.rules();
	return {hearts.store(), [&hearts] { return hearts.GetHeart(); }, [&hearts](int number) { Set(hearts, number); }, rules.max,
		rules.interval};
}

int Hearts::GetHeart() const { return store().GetInt(Number, rules().max); }
bool Hearts::IsFull() const { return Stock(*this).IsFull(); }
bool Hearts::CanPlay() const { return IsUnLimit() || GetHeart() > 0; }

void Hearts::AddHeart(int num) const { Stock(*this).Add(num); }
// With 4 of 5 hearts and 2 promised, AddHeart stops at 5 and Set then writes 6. If they are full
// already, AddHeart does nothing and Set adds both.
void Hearts::AddPromised(int num) const {
	int all = GetHeart() + num;
	AddHeart(num);
	if (GetHeart() < all) Set(*this, all);
}
void Hearts::SetFullHeart() const { Set(*this, rules().max); }
void Hearts::Minus() {
	if (GetHeart() < 1 || IsUnLimit() || !IsOn(*this)) return;
	tookOne = true;
	Stock(*this).Take();
}

void Hearts::Regenerate() const {
	if (IsOn(*this)) Stock(*this).Regenerate();
}
int Hearts::GetTimeRecoverTimeLeft() const { return Stock(*this).TimeLeft(); }

bool Hearts::IsUnLimit() const { return GetUnlimitTime() > 0; }
int Hearts::GetUnlimitTime() const { return UnlimitedPeriod::SecondsLeft(store(), UnlimitedUntil, 0); }
void Hearts::AddUnlimit(int seconds, bool raiseEvent) const {
	int left = GetUnlimitTime();
	// New time joins what is left up to the limit, but never shortens it. With a limit of 86400,
	// 80000 left and 10000 more give 86400, while 90000 left stay 90000. If nothing is left, the
	// limit isn't applied.
	if (left > 0) seconds = std::max(left, std::min(Sum(seconds, left), rules().unlimitMax));
	SetUnlimit(seconds, raiseEvent);
}
void Hearts::SetUnlimit(int seconds, bool raiseEvent) const {
	UnlimitedPeriod::Begin(store(), UnlimitedUntil, seconds);
	if (raiseEvent) EventManager::Fire(UnLimitHeartEvent{});
}
