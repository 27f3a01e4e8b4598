#pragma once
#include "game/level/actors/StaffItem.h"

class CustomerController;

// A thing of the hotel where guests of a line are served, the first one first.
class LineItem : public StaffItem {
public:
	std::string nameCodeManagerCus; // the line
	FIELDS_OF(StaffItem, nameCodeManagerCus)
	std::optional<std::string> ItemRequired() const override { return Guest() ? std::optional("") : std::nullopt; }

protected:
	virtual CustomerController* Guest() const; // who can be served now; none: nobody
};
