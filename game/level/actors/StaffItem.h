#pragma once
#include "game/level/actors/HotelRecords.h"
#include "game/level/actors/InteractItemBase.h"

class StaffController;

// Work for the waiter or the receptionist at a thing of the hotel. A tap calls them. When it is this place's turn they walk there and do
// it, if there is still something to do: much may have happened since the tap.
class StaffItem : public InteractItemBase {
public:
	virtual CharType ServedBy() const { return CharType::MainChar; }
	void OnTouchButton() override;
	void BeginTurn();
	virtual int ServePostion() const { return PositionId(); } // where they stand

	// The item that the waiter must hold for what is to be done here now; empty: he needs none. None: there is nothing to do.
	virtual std::optional<std::string> ItemRequired() const { return ""; }
	// What he can get here, and what he must hold for it.
	struct Trade {
		std::string take, require;
	};
	virtual std::vector<Trade> Trades() const { return {}; }

protected:
	virtual bool TakesTap() const { return true; }
	virtual bool TakesTurn() const { return true; }
	virtual void DoWork() = 0; // they have arrived, with what it takes
	virtual void GoBack() {}   // they have come in vain

	StaffController& Staff() const;
	void UseItem(); // the waiter hands over what it takes
	// They work for as long as it takes here, and are free before `finish` is called.
	void WorkInTime(std::function<void()> finish);

private:
	void Arrive();
};
