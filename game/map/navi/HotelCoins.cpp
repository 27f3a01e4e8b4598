/*
 * Keeps one due time per hotel in its saved data and derives everything from it: how long to wait,
 * whether any coins are ready, and whether a claim is allowed. StartEarning sets that time one
 * interval ahead, on each claim as well as on opening a hotel.
 */
#include "game/map/navi/HotelCoins.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"

// A negative amount in the table gives nothing instead of taking coins.
int HotelCoins::GetAmount() { return std::max(TableManager::Get().tableGlobal->rewardHotelCoin, 0); }

static int Interval() { return TableManager::Get().tableGlobal->rewardHotelInterval; }

int HotelCoins::GetSecondsLeft(int hotelId) {
	DateTime next;
	// A time that can't be parsed counts as already due.
	if (!DateTimeUtils::TryParseExact(DataManager::Get().GetDataHotel(hotelId)->TimeReward, next)) return 0;
	// The due time less one interval is when the wait began: due at 16:00 with four hours means
	// 12:00. If the clock was set back since then, the whole wait starts again.
	if (WaitClock::WasSetBackSince(next + -Interval())) {
		StartEarning(hotelId);
		return Interval();
	}
	return static_cast<int>(std::clamp<int64_t>(next - WaitClock::Now(), 0, INT_MAX));
}
bool HotelCoins::AreWaiting() {
	auto& hotels = HotelDataManager::GetListMapData();
	return std::any_of(hotels.begin(), hotels.end(),
		[](auto& hotel) { return HotelDataManager::CanPlayNow(hotel.hotel_id) && GetSecondsLeft(hotel.hotel_id) == 0; });
}

void HotelCoins::StartEarning(int hotelId) { DataManager::Get().GetDataHotel(hotelId)->TimeReward = WaitClock::In(Interval()); }
bool HotelCoins::Claim(int hotelId) {
	if (!HotelDataManager::CanPlayNow(hotelId) || GetSecondsLeft(hotelId) > 0) return false;
	// The next wait begins before the reward is given, so a repeated claim is refused.
	StartEarning(hotelId);
	AnalyticsData report{{"hotel_id", hotelId}};
	GameAnalytics::TrackEvent("CLAIM_HOTEL_REWARD", report);
	report["change_type"] = "CLAIM_HOTEL_REWARD";
	GameUtils::SaveGameRewardItem({.type = RewardType::Coin, .number = GetAmount(), .hotel_id = hotelId}, true, report);
	return true;
}
