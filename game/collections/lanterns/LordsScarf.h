#pragma once
#include "engine/ui/Image.h"

// What the old lord wears once the player has bought it: with it each sweet counts twice.
class LordsScarf : public Component {
public:
	void Created() override { Refresh(); }
	void Refresh();
};
