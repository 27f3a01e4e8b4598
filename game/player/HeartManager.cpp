#include "game/player/HeartManager.h"
#include <algorithm>
#include "engine/Localisation.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/LocalNotificationManager.h"
#include "game/player/UnlimitedPeriod.h"

static constexpr const char* RecoveryBegan = "time_recovery"; // when the present heart began to grow; empty: all are there
static constexpr const char* UnlimitedUntil = "time_unlimit";
static bool tookOne = false;

static DataCurrency& Store() { return DataManager::Get().currency; }
static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }
static DateTime Now() { return TimeUtils::GetGameClockTime(); }
static void SetTime(const char* name, DateTime time) { Store().SetString(name, DateTimeUtils::GetStringFormatExact(time)); }
static void StopRecovery() {
	if (!Store().GetString(RecoveryBegan).empty()) Store().SetString(RecoveryBegan, "");
}
// A missing or unreadable beginning counts as long ago: the hearts are full at the next tick.
static DateTime RecoveryStart() {
	DateTime start;
	DateTimeUtils::TryParseExact(Store().GetString(RecoveryBegan), start);
	return start;
}
static int Seconds(int64_t seconds) { return static_cast<int>(std::clamp<int64_t>(seconds, INT32_MIN, INT32_MAX)); }

int HeartManager::GetHeart() { return Store().Hearts(); }
bool HeartManager::IsFull() { return GetHeart() >= Table().heartMax; }
bool HeartManager::CanPlay() { return IsUnLimit() || GetHeart() > 0; }

void HeartManager::AddHeart(int num) {
	if (IsFull()) return;
	int64_t sum = static_cast<int64_t>(GetHeart()) + num;
	if (sum < Table().heartMax) return Store().SetHearts(static_cast<int>(sum));
	SetFullHeart();
	StopRecovery();
}
void HeartManager::SetFullHeart() { Store().SetHearts(Table().heartMax); }
void HeartManager::Minus() {
	if (GetHeart() < 1 || IsUnLimit()) return;
	tookOne = true;
	Store().SetHearts(GetHeart() - 1);
	if (Store().GetString(RecoveryBegan).empty()) SetTime(RecoveryBegan, Now());
}
bool HeartManager::TookOne() { return std::exchange(tookOne, false); }

void HeartManager::Regenerate() {
	if (IsFull()) return;
	DateTime start = RecoveryStart();
	if (TimeUtils::WasSetBackSince(start)) SetTime(RecoveryBegan, start = Now());
	int64_t grown = (Now() - start) / Table().heartInterval;
	if (grown < 1) return;
	AddHeart(Seconds(grown));
	if (!IsFull()) SetTime(RecoveryBegan, start + grown * Table().heartInterval);
}
int HeartManager::GetTimeRecoverTimeLeft() { return Seconds(Table().heartInterval + (RecoveryStart() - Now())); }

bool HeartManager::IsUnLimit() { return GetUnlimitTime() > 0; }
int HeartManager::GetUnlimitTime() { return UnlimitedPeriod::SecondsLeft(UnlimitedUntil, 0); }
void HeartManager::AddUnlimit(int seconds) {
	int left = GetUnlimitTime();
	if (left > 0) seconds = std::max(left, std::min(Seconds(static_cast<int64_t>(seconds) + left), Table().heartUnlimitMax));
	SetUnlimit(seconds);
}
void HeartManager::SetUnlimit(int seconds) {
	UnlimitedPeriod::Begin(UnlimitedUntil, seconds);
	EventManager::Fire(UnLimitHeartEvent{});
}

void HeartManager::PlanNotification() {
	int left = GetTimeRecoverTimeLeft();
	if (GetHeart() > 0 || left < 1) return;
	int64_t seconds = LocalNotificationManager::AtDaytime(Now() + left, 8) - Now();
	if (seconds < GetUnlimitTime()) return;
	LocalNotificationManager::SendNotification(
		seconds, Localisation::Term("notification_heart_regain_title"), Localisation::Term("notification_heart_regain_content"));
}
