/*
 * Finds a hotel's upgrade rate and repairs the tuning values after a read. TableManager runs
 * MakeSound as soon as the table is filled, before it reads the other tables.
 */
#include "game/data/TableGlobal.h"
#include "engine/Log.h"

int TableGlobal::GetUpgradeExchangeRate(int mapId) const {
	// With rates {1: 10, 2: 20}, hotel 2 gets 20 and hotel 3 falls back to 10.
	for (int hotel : {mapId, 1})
		if (auto rate = exchangeRateUpgrade.find(hotel); rate != exchangeRateUpgrade.end()) return rate->second;
	Log::Error("table_global: exchangeRateUpgrade has no hotel 1");
	return 1;
}

void TableGlobal::MakeSound() {
	const TableGlobal defaults;
	// A heartMax of 0 or -3 goes back to the 5 of a freshly made table.
	auto restore = [&](auto TableGlobal::*field) {
		if (this->*field <= 0) this->*field = defaults.*field;
	};
	for (auto field : {&TableGlobal::heartMax, &TableGlobal::heartInterval, &TableGlobal::heartIntervalTulip,
			 &TableGlobal::ticketMiniGameInterval, &TableGlobal::ticketMiniGameMax, &TableGlobal::timeApplyGemHighDelivery,
			 &TableGlobal::timeApplyGemLowDelivery, &TableGlobal::deliverCoinCostTimeMins, &TableGlobal::gemReduceWatchAdsDeco,
			 &TableGlobal::convertRatioCoinToStoneMiniGame})
		restore(field);
	// This one is a float, so its pointer can't join the list above, whose entries must share one
	// type.
	restore(&TableGlobal::exchange_gem_to_fashioncard);
	for (auto wait : {&TableGlobal::heartInterval, &TableGlobal::rewardHotelInterval}) this->*wait = std::min(this->*wait, 86400);
	for (auto price : {&TableGlobal::heartCost, &TableGlobal::ticketMiniGameCost, &TableGlobal::ticketMiniGameCostStone})
		this->*price = std::max(this->*price, 0);
}
