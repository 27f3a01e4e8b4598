#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Toggle.h"
#include "game/core/SingletonOnce.h"

// What lies over the map. A button of a feature is hidden until the feature shows it.
class UIMap : public SingletonOnce<UIMap> {
public:
	Ref<Button> btnPlay2, btnSetting;
	Ref<Toggle> hardLevel;
	Ref<Localised> txtLevel, txtLevelHard;
	Ref<Object> handTouch; // points at the play button if nothing is touched for a while
	FIELDS_OF(Component, btnPlay2, btnSetting, hardLevel, txtLevel, txtLevelHard, handTouch)

	// To the next level: through its goal once there are boosters to choose. Without a heart the player is offered some.
	void OnClickBtnPlay();

	void Started() override;
	void Frame(float seconds) override;

private:
	float untouched = 0; // seconds
};
