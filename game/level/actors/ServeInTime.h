#pragma once
#include "game/level/actors/LineItem.h"

class ActiveChildByUpgrade;

// The first guest of a line is served here, which takes some time.
class ServeInTime : public LineItem {
public:
	CharType target = CharType::Reception; // who does it
	std::string fillUpItemBy;              // the thing whose pieces are handed out; none: there is always enough
	std::string takeItemOnHead;            // what the guest puts on
	FIELDS_OF(LineItem, target, fillUpItemBy, takeItemOnHead)
	CharType ServedBy() const override { return target; }
	bool HasWhatItTakes() const; // there is a piece for who comes next

protected:
	void DoWork() override;

private:
	ActiveChildByUpgrade* Shelf() const;
	void Serve(CustomerController& guest);
};
