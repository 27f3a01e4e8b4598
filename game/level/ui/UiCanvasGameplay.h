#pragma once
#include "game/base/SingletonPersistent.h"

// What surrounds a running level on the screen: the bar above it, the waiter's hands, and the buttons of genie and rocket. It comes when a
// level is set up, and goes when it is tidied up; popups lie in front of it.
class UiCanvasGameplay : public SingletonPersistent<UiCanvasGameplay> {
public:
	Ref<Object> superMachineBoost; // shown while the machines are boosted
	FIELDS_OF(Component, superMachineBoost)

	static void ShowCanvas();

	void Created() override;
	void Frame(float) override;

private:
	void HideCanvas();
};
