#pragma once
#include "game/level/LevelData.h"
#include "game/level/popups/BoosterButton.h"

// The row of boosters for a whole level: {"is": "prefabs/ui/gameplay/ChooseBoosters"}. Popups before and in a level have it.
class BoosterController : public Component {
public:
	std::vector<Ref<BoosterButton>> buttons;
	Ref<Localised> txtHeading;
	Ref<Button> btnInfo; // explains them all
	FIELDS_OF(Component, buttons, txtHeading, btnInfo)

	// Offers those that are of use in this level, and marks the one that helps with its goal.
	void CheckRecomentBoost(const LevelData& level, LevelModeType mode);
	void CheckShowHandRecoment(); // points at that one when several levels were lost

	void Use(); // pays for those that were chosen, and turns them on: in the running level, else in the next one
	// Begins a level where the last one ended, with what was chosen. To the map if there is no such level.
	void PlayInPlace(int level);

	void Created() override;
	void Enabled() override;
};
