#pragma once
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/actors/StaffItem.h"

// The receptionist fills up what lies elsewhere, or switches on what makes it.
class InteractToCreatOtherItem : public StaffItem {
public:
	Ref<ActiveChildByUpgrade> objCreat;
	FIELDS_OF(StaffItem, objCreat)
	CharType ServedBy() const override { return CharType::Reception; }
	std::optional<std::string> ItemRequired() const override;

protected:
	void DoWork() override;
};
