#pragma once
#include "game/level/actors/HotelRecords.h"
#include "game/level/actors/InteractItemBase.h"

// Work for the waiter or the receptionist at a thing of the hotel. A tap calls them. When it is this place's turn they walk there and do
// it, if there is still something to do: much may have happened since the tap.
class StaffItem : public InteractItemBase {
public:
	virtual CharType ServedBy() const { return CharType::MainChar; }
	void OnTouchButton() override;
	void BeginTurn();
	virtual int ServePostion() const { return PositionId(); } // where they stand

protected:
	virtual bool TakesTap() const { return true; }
	virtual bool TakesTurn() const { return true; }
	virtual void DoWork() = 0; // they have arrived
};
