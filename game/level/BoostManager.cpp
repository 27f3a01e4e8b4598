/*
 * Tells which boosters are unlocked, writes those in use into GamePlayManager::boostData, and
 * watches the ones that are unlimited for a while. Compare looks at these again and again and
 * fires an event at a change, by which GamePlayManager switches the booster in a level that is
 * running.
 */
#include "game/level/BoostManager.h"
#include "game/base/ComponentExtensions.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/HintText.h"

static constexpr BoostType BeforeLevels[]{BoostType::SuperStaff, BoostType::SuperMachines, BoostType::DoubleIncome};
static bool IsRunning(BoostType type) { return CurrencyManager::GetBoosterUnlimit(type) > 0; }

bool BoostManager::IsUnLock(BoostType type) {
	const BoostData* row = TableManager::Get().tableBooster->GetBoostData(type);
	if (!row || !HotelDataManager::IsUnLock(row->hotelId)) return false;
	// With unlockAtLvl 5 it is enough that GetLevelMap gives 4.
	return DataManager::Get().currency.GetLevelMap(row->hotelId) >= row->unlockAtLvl - 1;
}
bool BoostManager::IsUnlockAnyBoost() { return std::any_of(std::begin(BeforeLevels), std::end(BeforeLevels), IsUnLock); }

void BoostManager::ExplainLock(BoostType type, Object& button) {
	const BoostData* row = TableManager::Get().tableBooster->GetBoostData(type);
	if (!row) return;
	HintText::Show(button, "Booster/unlock_at",
		{{"LEVEL", std::to_string(row->unlockAtLvl)}, {"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(row->hotelId)}});
}

void BoostManager::OnUseOrUnUse(BoostType type, bool isUse) {
	UsingBoostData& boosts = GamePlayManager::boostData;
	if (type == BoostType::SuperStaff) boosts.superStaff = isUse;
	if (type == BoostType::SuperMachines) boosts.superMachines = isUse;
	if (type == BoostType::DoubleIncome) boosts.doubleIncome = isUse;
}
void BoostManager::CheckUsingInfiniteBoost() {
	for (BoostType type : BeforeLevels) OnUseOrUnUse(type, IsRunning(type));
}

void BoostManager::Started() {
	// A beginning or an end may be noticed up to half a second late.
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { Compare(); }, 0, 0.5f);
}
void BoostManager::Compare() {
	// The index ties BeforeLevels to announced, so both need the same length.
	for (size_t i = 0; i < std::size(BeforeLevels); ++i) {
		bool running = IsRunning(BeforeLevels[i]);
		if (running == announced[i]) continue;
		// Noted before it is told, so each change is fired once. All start as false: a booster
		// that runs already is announced at the first look.
		announced[i] = running;
		EventManager::Fire(BoostUnlimitGPChangeEvent{BeforeLevels[i], running});
	}
}
