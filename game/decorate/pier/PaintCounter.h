#pragma once
#include "engine/Object.h"
#include "game/eventbus/MapEvents.h"

// The player's paint on the map's own bar: there as long as levels bring some.
class PaintCounter : public Component {
public:
	static bool FlyNewOnes(); // what the last levels brought arrives here

	void Started() override;
	void OnMapChange(OnMapChangeEvent) { Refresh(); }

private:
	void Refresh();
};
