/*
 * Looks up the hotel's records of items and special guests. The results point into the lists
 * themselves, so they hold only as long as those lists stay unchanged.
 */
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/GamePlayManager.h"

const FoodInfor* GamePlayConfig::GetFoodInforByNameCode(const std::string& nameCode) const {
	auto found = std::find_if(listFoodInfor.begin(), listFoodInfor.end(), [&](auto& food) { return food.nameCode == nameCode; });
	return found == listFoodInfor.end() ? nullptr : &*found;
}

bool GamePlayConfig::HasSpecialCus() const {
	return !specialCusDataList.empty() && !GamePlayManager::Instance()->currentLevelData.special_orders.empty();
}
const CusOrderSpecialData& GamePlayConfig::SeatOf(int specialCus) const {
	static const CusOrderSpecialData anywhere;
	if (specialCusDataList.empty()) return anywhere;
	// A number out of range gets the first row: with two rows, -1, 0 and 2 all give row 0.
	size_t row = static_cast<size_t>(std::max(specialCus, 0));
	return specialCusDataList[row < specialCusDataList.size() ? row : 0];
}
