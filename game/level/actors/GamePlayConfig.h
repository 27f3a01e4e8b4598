#pragma once
#include "game/base/SingletonOnce.h"
#include "game/level/actors/HotelRecords.h"

// What the guests of this hotel can want.
class GamePlayConfig : public SingletonOnce<GamePlayConfig> {
public:
	std::vector<FoodInfor> listFoodInfor;
	std::vector<StepDefine> stepDefine; // row i says what step i of an order means
	FIELDS_OF(Component, listFoodInfor, stepDefine)

	const FoodInfor* GetFoodInforByNameCode(const std::string& nameCode) const; // none: there is no such thing here
};
