#pragma once
#include "game/level/actors/InteractItemBase.h"

// A desk that needs no receptionist: the first guest there is dealt with at the tap.
class InteractItemCounter : public InteractItemBase {
public:
	std::string nameCodeManagerCus; // the line
	FIELDS_OF(InteractItemBase, nameCodeManagerCus)
	void OnTouchButton() override;
};
