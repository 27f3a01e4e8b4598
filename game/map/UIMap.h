#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/TouchBlocker.h"
#include "game/base/SingletonOnce.h"
#include "game/eventbus/MapEvents.h"

// What lies over the map: the way into the next level, the hotel's name, and the features' buttons (see MapButtons).
class UIMap : public SingletonOnce<UIMap> {
public:
	Ref<Button> btnPlay2, btnSetting;
	Ref<Toggle> hardLevel;
	Ref<Localised> txtLevel, txtLevelHard, txtHotel;
	Ref<Object> handTouch; // points at the play button if nothing is touched for a while
	Ref<TouchBlocker> preventTouch;
	FIELDS_OF(Component, btnPlay2, btnSetting, hardLevel, txtLevel, txtLevelHard, txtHotel, handTouch, preventTouch)

	// To the next level: through its goal once there are boosters to choose. Without a heart the player is offered some.
	void OnClickBtnPlay();
	void PointAtPlay(); // who wanted to play and had to do something else first sees at once where it goes on

	// While something flies over the map: nothing there can be tapped, and nothing opens by itself.
	void ShowPreventTouch() { preventTouch->object->SetActive(true); }
	void HidePreventTouch() { preventTouch->object->SetActive(false); }

	void Started() override;
	void Frame(float seconds) override;
	void OnMapChange(OnMapChangeEvent) { UpdateUi(); }

private:
	void UpdateUi();
	float untouched = 0; // seconds
};
