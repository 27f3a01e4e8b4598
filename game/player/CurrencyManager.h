#pragma once
#include "game/base/BoostType.h"
#include "game/base/GameAnalytics.h"
#include "game/base/RewardType.h"

// The one place that changes gems, coins, boosters and cards. Each change is saved, told on the event bus, and reported.
// Whoever spends tests the balance first: nothing here does. A negative amount spends everything; that is a tester's doing, and is
// reported as such.
class CurrencyManager {
public:
	static int GetGem();
	static void AddGem(int num, bool raiseEvent = true, AnalyticsData data = {});
	static void SetGem(int num, bool raiseEvent = true, AnalyticsData data = {});
	static void CostGem(int num, AnalyticsData data = {});

	static int GetCoin(int hotelId);
	static void AddCoin(int hotelId, int num, bool raiseEvent = true, AnalyticsData data = {});
	static void SetCoin(int hotelId, int num, AnalyticsData data = {});
	static void CostCoin(int hotelId, int num, AnalyticsData data = {});
	static int GetEnoughCoinHotelId(int num); // the first open hotel that has so many; -1: none

	static int GetBoosterQuantity(BoostType type); // 0 for what isn't counted
	static void AddBooster(BoostType type, int num, bool raiseEvent = true, AnalyticsData data = {},
		CURRENCY_CHANGE_TYPE changeType = CURRENCY_CHANGE_TYPE::EARN);
	static void SetBooster(BoostType type, int num, bool raiseEvent = true, AnalyticsData data = {});
	static void MinusBooster(BoostType type, int num = 1, AnalyticsData data = {}, bool raiseEvent = true);

	// Boosters that work for a while instead of once: super staff, super machines and double income.
	static int GetBoosterUnlimit(BoostType type); // the seconds left; 0 or less: none
	static void AddBoostUnlimit(BoostType type, int seconds, bool raiseEvent = true, AnalyticsData data = {},
		CURRENCY_CHANGE_TYPE changeType = CURRENCY_CHANGE_TYPE::EARN);
	static void SetBoostUnlimit(BoostType type, int seconds, bool raiseEvent = true, AnalyticsData data = {});

	static int GetCardDeco();
	static void AddCardDeco(int num, AnalyticsData data = {});
	static void SubCardDeco(int num = 1, AnalyticsData data = {});
	static void SetCardDeco(int num, AnalyticsData data = {});
	static int GetFashionCard();
	static void AddFashionCard(int num, AnalyticsData data = {});
	static void SetFashionCard(int num, AnalyticsData data = {});
	static void MinusFashionCard(int num, AnalyticsData data = {});

	static int GetGameRewardQuantity(RewardType type, int hotelId = -1); // -1: the newest hotel
	static void RaiseCurrencyEvent();                                    // everything may have changed

	// For what counts spending: quests and events.
	static inline Signal<int> GemsEarned, GemsSpent;
	static inline Signal<BoostType, int> BoosterUsed;                // cards don't count
	static inline Signal<BoostType, int> BoosterBought, BoosterMade; // the latter out of cards
};
