#pragma once
#include "game/core/SingletonOnce.h"
#include "game/level/actors/HotelRecords.h"

// What the guests of this hotel can want.
class GamePlayConfig : public SingletonOnce<GamePlayConfig> {
public:
	std::vector<FoodInfor> listFoodInfor;
	std::vector<StepDefine> stepDefine; // row i says what step i of an order means
	std::vector<CusOrderSpecialData> specialCusDataList;
	FIELDS_OF(Component, listFoodInfor, stepDefine, specialCusDataList)

	const FoodInfor* GetFoodInforByNameCode(const std::string& nameCode) const; // none: there is no such thing here
	bool HasSpecialCus() const;                                                 // this hotel and this level have some
	int GetMaxCusSpecial() const { return std::max(static_cast<int>(specialCusDataList.size()), 1); }
};
