#pragma once
#include "game/level/actors/StaffItem.h"

struct InteractToChangeItemData {
	std::string itemRequire, itemTake;
	FIELDS(itemRequire, itemTake)
};

// Something that the waiter holds becomes something else here: bread becomes toast.
class InteractToChangeItemInTime : public StaffItem {
public:
	std::vector<InteractToChangeItemData> dataList;
	FIELDS_OF(StaffItem, dataList)
	std::optional<std::string> ItemRequired() const override;
	std::vector<Trade> Trades() const override;

protected:
	void DoWork() override;

private:
	const InteractToChangeItemData* Row() const; // for what he holds
};
