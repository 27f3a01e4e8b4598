#pragma once
#include "game/base/SingletonOnce.h"
#include "game/level/actors/HotelRecords.h"

// What the guests of this hotel can want.
class GamePlayConfig : public SingletonOnce<GamePlayConfig> {
public:
	std::vector<FoodInfor> listFoodInfor;
	std::vector<StepDefine> stepDefine;                  // row i says what step i of an order means
	std::vector<CusOrderSpecialData> specialCusDataList; // one for each special guest that can be here at once
	MoverStartUpData moverStartUpData;
	FIELDS_OF(Component, listFoodInfor, stepDefine, specialCusDataList, moverStartUpData)

	bool HasSpecialCus() const; // in this level
	int GetMaxCusSpecial() const { return std::max(static_cast<int>(specialCusDataList.size()), 1); }
	const CusOrderSpecialData& SeatOf(int specialCus) const;
	const FoodInfor* GetFoodInforByNameCode(const std::string& nameCode) const; // none: there is no such thing here
};
