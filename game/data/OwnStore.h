#pragma once
#include "game/data/DataManager.h"

// A feature's own store in the save. It stands below its class:
//
//   inline OwnStore<DataOcean> dataOcean("ocean");
//
// So whatever reads, sends or replaces the save knows it from the start, under this key for good.
template <class Store> class OwnStore : public Store {
public:
	explicit OwnStore(const char* key) : Store(key) { DataManager::Add(*this); }
};
