/*
 * Joins a hotel's own counters with two nested stores for upgrades and level stages, whose keys
 * derive from the hotel's. Level and lock state are passed on to the currency store, so they have
 * no second copy here.
 */
#include "game/data/DataHotel.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"

// Reasons run from 0 to 14; one beyond that would keep its count in ResetAllLoseTime.
constexpr int LoseTypes = 15;

static std::string KeyOf(int hotelId) { return "hot_" + std::to_string(hotelId); }

DataHotel::DataHotel(int hotelId)
	: DataItemBase(KeyOf(hotelId)), mapId(hotelId), upgrade(KeyOf(hotelId) + "_upgr"),
	  dataLevelStage(KeyOf(hotelId) + "_lvlstg") {}

int DataHotel::Level() { return DataManager::Get().currency.GetLevelMap(mapId); }
void DataHotel::SetLevel(int level) { DataManager::Get().currency.SetLevelMap(mapId, level); }
bool DataHotel::UnLock() { return DataManager::Get().currency.IsUnLock(mapId); }
void DataHotel::SetUnLock(int unlock) { DataManager::Get().currency.SetUnLock(mapId, unlock); }

void DataHotel::AddLoseTimeByType(int loseBy) {
	SetInt("lst" + std::to_string(loseBy), GetLoseTimeByType(loseBy) + 1);
	LoseTimeTotal += 1;
}
void DataHotel::ResetLoseTimeByIdType(int idType) {
	// Writes only where there is something to clear, which spares the server's queue needless
	// zeros.
	if (GetLoseTimeByType(idType) > 0) SetInt("lst" + std::to_string(idType), 0);
}
void DataHotel::ResetAllLoseTime() {
	for (int type = 0; type < LoseTypes; ++type) ResetLoseTimeByIdType(type);
	LoseTimeTotal = 0;
}

void DataHotel::LoadAll(
	const std::string& ints, const std::string& floats, const std::string& texts, const std::string& objects) {
	DataItemBase::LoadAll(ints, floats, texts, objects);
	// The given texts belong to the hotel alone, so the nested stores are read from the save.
	upgrade.LoadAll();
	dataLevelStage.LoadAll();
}
