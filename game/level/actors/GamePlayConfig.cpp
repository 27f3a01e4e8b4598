#include "game/level/actors/GamePlayConfig.h"
#include "game/level/GamePlayManager.h"

template <class Row, class F> static const Row* FirstOf(const std::vector<Row>& rows, F&& matches) {
	auto found = std::find_if(rows.begin(), rows.end(), matches);
	return found == rows.end() ? nullptr : &*found;
}
const FoodInfor* GamePlayConfig::GetFoodInforByNameCode(const std::string& nameCode) const {
	return FirstOf(listFoodInfor, [&](auto& food) { return food.nameCode == nameCode; });
}
const FoodInfor* GamePlayConfig::GetTrashInfor() const {
	return FirstOf(listFoodInfor, [](auto& food) { return food.isTrash; });
}
std::string GamePlayConfig::GetRoomNameCodeOrder(const std::string& roomName) const {
	auto room = FirstOf(listRoom, [&](auto& row) { return row.roomName == roomName; });
	return room ? room->nameCodeOrder : "";
}
bool GamePlayConfig::HasSpecialCus() const {
	return !specialCusDataList.empty() && !GamePlayManager::Instance()->currentLevelData.special_orders.empty();
}
