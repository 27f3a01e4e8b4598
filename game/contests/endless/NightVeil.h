#pragma once
#include "engine/Tween.h"
#include "engine/ui/Image.h"
#include "game/eventbus/LevelEvents.h"

namespace EventEndless {
// The night over the hotel: darkest at midnight, pink at five, and at six the sun comes up. Bubbles, clocks and coins shine above it.
class NightVeil : public Component {
public:
	static void Open(); // with each night
	static void Close();
	void Created() override;
	void OnChangeStageEndless(GamePlay::ChangeStageEndlessEvent);

private:
	Tween change;
};
}
