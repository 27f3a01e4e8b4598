#include "game/player/HeartManager.h"
#include <algorithm>
#include "engine/Localisation.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/GrowingStock.h"
#include "game/player/LocalNotificationManager.h"
#include "game/player/UnlimitedPeriod.h"

static constexpr const char* UnlimitedUntil = "time_unlimit";
static bool tookOne = false;

static DataCurrency& Store() { return DataManager::Get().currency; }
static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }
static GrowingStock Stock() {
	return {Store(), [] { return Store().Hearts(); }, [](int hearts) { Store().SetHearts(hearts); }, Table().heartMax,
		Table().heartInterval};
}

int HeartManager::GetHeart() { return Store().Hearts(); }
bool HeartManager::IsFull() { return Stock().IsFull(); }
bool HeartManager::CanPlay() { return IsUnLimit() || GetHeart() > 0; }

void HeartManager::AddHeart(int num) { Stock().Add(num); }
void HeartManager::SetFullHeart() { Store().SetHearts(Table().heartMax); }
void HeartManager::Minus() {
	if (GetHeart() < 1 || IsUnLimit()) return;
	tookOne = true;
	Stock().Take();
}
bool HeartManager::TookOne() { return std::exchange(tookOne, false); }

void HeartManager::Regenerate() { Stock().Regenerate(); }
int HeartManager::GetTimeRecoverTimeLeft() { return Stock().TimeLeft(); }

bool HeartManager::IsUnLimit() { return GetUnlimitTime() > 0; }
int HeartManager::GetUnlimitTime() { return UnlimitedPeriod::SecondsLeft(UnlimitedUntil, 0); }
void HeartManager::AddUnlimit(int seconds) {
	int left = GetUnlimitTime();
	if (left > 0) seconds = std::max(left, std::min(Sum(seconds, left), Table().heartUnlimitMax));
	SetUnlimit(seconds);
}
void HeartManager::SetUnlimit(int seconds) {
	UnlimitedPeriod::Begin(UnlimitedUntil, seconds);
	EventManager::Fire(UnLimitHeartEvent{});
}

void HeartManager::PlanNotification() {
	int left = GetTimeRecoverTimeLeft();
	if (GetHeart() > 0 || left < 1) return;
	DateTime now = TimeUtils::GetGameClockTime();
	int64_t seconds = LocalNotificationManager::AtDaytime(now + left, 8) - now;
	if (seconds < GetUnlimitTime()) return;
	LocalNotificationManager::SendNotification(
		seconds, Localisation::Term("notification_heart_regain_title"), Localisation::Term("notification_heart_regain_content"));
}
