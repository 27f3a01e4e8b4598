#include "game/data/DataCurrency.h"
#include "game/base/GameAnalytics.h"

// Stores the gem count and mirrors it to analytics as a user property.
void DataCurrency::SetGems(int value) {
	SetInt("pg", value);
	GameAnalytics::SetAllUserProperty("GEM", std::to_string(value));
}
