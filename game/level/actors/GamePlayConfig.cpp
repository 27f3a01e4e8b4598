#include "game/level/actors/GamePlayConfig.h"
#include "game/level/GamePlayManager.h"

const FoodInfor* GamePlayConfig::GetFoodInforByNameCode(const std::string& nameCode) const {
	auto found = std::find_if(listFoodInfor.begin(), listFoodInfor.end(), [&](auto& food) { return food.nameCode == nameCode; });
	return found == listFoodInfor.end() ? nullptr : &*found;
}
bool GamePlayConfig::HasSpecialCus() const {
	return !specialCusDataList.empty() && !GamePlayManager::Instance()->currentLevelData.special_orders.empty();
}
