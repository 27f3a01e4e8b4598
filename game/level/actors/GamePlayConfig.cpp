#include "game/level/actors/GamePlayConfig.h"

const FoodInfor* GamePlayConfig::GetFoodInforByNameCode(const std::string& nameCode) const {
	auto found = std::find_if(listFoodInfor.begin(), listFoodInfor.end(), [&](auto& food) { return food.nameCode == nameCode; });
	return found == listFoodInfor.end() ? nullptr : &*found;
}
