#pragma once
#include "engine/Component.h"
#include "game/eventbus/MapEvents.h"

// Rises from the map's play button while the next level brings steam.
class GoldenTicketSteam : public Component {
public:
	Ref<Object> puffs;
	FIELDS_OF(Component, puffs)

	void Started() override;

private:
	void OnMapChange(OnMapChangeEvent) { Refresh(); }
	void Refresh();
};
