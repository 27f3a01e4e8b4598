#include "game/player/GrowingStock.h"
#include <algorithm>
#include "game/base/DateTimeUtils.h"
#include "game/data/WaitClock.h"

static int Seconds(int64_t seconds) { return static_cast<int>(std::clamp<int64_t>(seconds, INT32_MIN, INT32_MAX)); }

// A missing or unreadable beginning counts as long ago: the stock is full at the next tick.
DateTime GrowingStock::Start() const {
	DateTime start;
	DateTimeUtils::TryParseExact(store.GetString(GrowthBegan), start);
	return start;
}
void GrowingStock::SetStart(DateTime time) const { store.SetString(GrowthBegan, DateTimeUtils::GetStringFormatExact(time)); }

void GrowingStock::Add(int number) const {
	if (IsFull()) return;
	int64_t sum = static_cast<int64_t>(get()) + number;
	set(static_cast<int>(std::min<int64_t>(sum, max)));
	if (IsFull() && !store.GetString(GrowthBegan).empty()) store.SetString(GrowthBegan, "");
}
void GrowingStock::Take() const {
	if (get() < 1) return;
	bool wasFull = IsFull(); // a present may have filled it, and left an old beginning
	set(get() - 1);
	if (!IsFull() && (wasFull || store.GetString(GrowthBegan).empty())) SetStart(WaitClock::Now());
}
void GrowingStock::Regenerate() const {
	if (IsFull()) return;
	DateTime start = Start();
	if (WaitClock::WasSetBackSince(start)) SetStart(start = WaitClock::Now());
	int64_t grown = (WaitClock::Now() - start) / interval;
	if (grown < 1) return;
	Add(Seconds(grown));
	if (!IsFull()) SetStart(start + grown * interval);
}
int GrowingStock::TimeLeft() const { return Seconds(interval + (Start() - WaitClock::Now())); }
