#include "game/decorate/outfits/FashionManager.h"
#include "engine/Scenes.h"
#include "engine/Skeleton.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataFashion.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/actors/HotelRecords.h"
#include "game/player/GameUtils.h"

using Fashion::FashionData;

static DataFashion& Store() { return DataManager::Get().fashion; }
static bool MayBuy(const FashionData& outfit) { // some are only for who has bought something
	return outfit.unlock_paid_user_only != 1 || DataManager::Get().currency.TotalBuyIAP > 0;
}

bool FashionManager::IsWaiters(const FashionData& outfit) { return outfit.char_type == static_cast<int>(CharType::MainChar); }

bool FashionManager::CheckIsUnlockHotel(const FashionData& outfit) {
	return GameUtils::IsFeatureUnlockedCompleteLevel({.level = outfit.unlock_hotel_level, .hotel = outfit.unlock_hotel_id});
}
bool FashionManager::CheckIsOwnThisFashion(const FashionData& outfit) {
	bool bought = IsWaiters(outfit) ? Store().CheckIsOwnWaiter(outfit.id) : Store().CheckIsOwnReceptionist(outfit.id);
	bool free = outfit.price_gem == 0 && outfit.number_card == 0 && outfit.product_id.empty();
	return bought || IsWorn(outfit) || (free && MayBuy(outfit) && CheckIsUnlockHotel(outfit));
}
bool FashionManager::CheckIsUnlockThisFashion(const FashionData& outfit) {
	return CheckIsOwnThisFashion(outfit) || (MayBuy(outfit) && CheckIsUnlockHotel(outfit));
}

// ---- what they wear

static const FashionUsingModel& Worn() { return Store().GetDataFashionModel().us; }
bool FashionManager::IsWorn(const FashionData& outfit) { return outfit.id == (IsWaiters(outfit) ? Worn().wid : Worn().rid); }

void FashionManager::Own(const FashionData& outfit) {
	IsWaiters(outfit) ? Store().SetOwnWaiter(outfit.id) : Store().SetOwnReceptionist(outfit.id);
}
void FashionManager::Wear(const FashionData& outfit) {
	IsWaiters(outfit) ? Store().SetCurrentWaiter(outfit.id) : Store().SetCurrentReceptionist(outfit.id);
	DressStaff(Scenes::ActiveName());
}

void FashionManager::DressStaff(const std::string& scene) {
	auto dress = [&](const char* person, const FashionData& outfit) {
		bool atWork = scene == "GamePlay" || outfit.prefab_name.empty(); // the table may have lost it
		Skeleton::LetWear(person, atWork ? person : outfit.prefab_name);
	};
	const TableFashion& outfits = *TableManager::Get().tableFashion;
	dress("waiter", outfits.GetFashionDataWaiter(Worn().wid));
	dress("receptionist", outfits.GetFashionDataReceptionist(Worn().rid));
}
