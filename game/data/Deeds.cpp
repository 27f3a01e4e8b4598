/*
 * Adds one to a number in the currency store for each deed, except while a Pause is alive.
 */
#include "game/data/Deeds.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"

static constexpr const char* Number = "deeds";
// A count, so that pauses can overlap: counting resumes when the last one ends.
static int pauses = 0;

void Deeds::Count() {
	if (!pauses) DataManager::Get().currency.SetInt(Number, Sum(Counted(), 1));
}
int Deeds::Counted() { return DataManager::Get().currency.GetInt(Number); }

Deeds::Pause::Pause() { ++pauses; }
Deeds::Pause::~Pause() { --pauses; }
