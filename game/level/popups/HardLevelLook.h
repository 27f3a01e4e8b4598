#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Stripes.h"

struct LevelData;

// The tag on the popups of a hard level, which says how many times the coins it brings. Their awning is red then.
class HardLevelLook : public Component {
public:
	Ref<Stripes> awning;
	Ref<Localised> txtBonusHard;
	FIELDS_OF(Component, awning, txtBonusHard)

	void Show(const LevelData& level);
};
