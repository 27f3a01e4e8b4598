/*
 * Swaps an item in the waiter's hand for another one after some time. Row picks the trade by what
 * he holds, and the timed work then replaces exactly that item.
 */
#include "game/level/actors/InteractToChangeItemInTime.h"
#include "engine/Log.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/PlayerController.h"

const InteractToChangeItemData* InteractToChangeItemInTime::Row() const {
	auto held = [](auto& row) { return PlayerController::Instance()->CheckHasItem(row.itemRequire); };
	auto row = std::find_if(dataList.begin(), dataList.end(), held);
	// If he holds nothing that fits, the first row stands in, so that ItemRequired can still name
	// something. With rows for bread and egg, holding egg gives the second, empty hands the first.
	return row != dataList.end() ? &*row : dataList.empty() ? nullptr : &dataList[0];
}
std::optional<std::string> InteractToChangeItemInTime::ItemRequired() const {
	return Row() ? std::optional(Row()->itemRequire) : std::nullopt;
}
std::vector<StaffItem::Trade> InteractToChangeItemInTime::Trades() const {
	std::vector<Trade> trades;
	for (auto& row : dataList) trades.push_back({row.itemTake, row.itemRequire});
	return trades;
}

void InteractToChangeItemInTime::DoWork() {
	// The row is copied at the start, so what he holds later doesn't change the trade.
	WorkInTime([row = *Row()] {
		const FoodInfor* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(row.itemTake);
		if (!food) return Log::Error(row.itemRequire + " becomes " + row.itemTake + ", which this hotel doesn't know");
		PlayerController::Instance()->ChangeItemInHand(row.itemRequire, *food);
	});
}
