#pragma once
#include "game/level/actors/StaffItem.h"

// One end of the reception desk. The receptionist deals with the first guest of the line there. She isn't called twice to the same end.
class DeskItem : public StaffItem {
public:
	std::string nameCodeManagerCus; // the line
	FIELDS_OF(StaffItem, nameCodeManagerCus)
	CharType ServedBy() const override { return CharType::Reception; }

protected:
	bool TakesTap() const override;
};
