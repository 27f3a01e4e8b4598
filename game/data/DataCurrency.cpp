#include "game/data/DataCurrency.h"
#include "game/base/GameAnalytics.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"

void DataCurrency::SetGems(int value) {
	SetInt("pg", value);
	GameAnalytics::SetAllUserProperty("GEM", std::to_string(value));
}
int DataCurrency::Hearts() { return GetInt("heart", TableManager::Get().tableGlobal->heartMax); }
void DataCurrency::SetHearts(int value) {
	SetInt("heart", value);
	EventManager::Fire(HeartChangeEvent{});
}
