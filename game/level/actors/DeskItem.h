#pragma once
#include "game/level/actors/LineItem.h"

// One end of the reception desk. The receptionist deals with the first guest of the line there. She isn't called twice to the same end.
class DeskItem : public LineItem {
public:
	int sameIdPostiton = -1;               // the other end, if both serve the same guests: she isn't called there too
	std::optional<bool> setReceptionFlipX; // she looks to the right afterwards, or to the left
	FIELDS_OF(LineItem, sameIdPostiton, setReceptionFlipX)
	CharType ServedBy() const override { return CharType::Reception; }

protected:
	bool TakesTap() const override;
	void DoWork() override;
	virtual void Serve(CustomerController& guest) = 0;
};
