#pragma once
#include <functional>
#include "engine/Component.h"
#include "game/data/UnlockData.h"
#include "game/eventbus/MapEvents.h"

ENUM(MapSide, Left, Right)

struct MapButtonLook {
	std::string icon; // a sprite
	std::string text; // a short one below it: "120", "full"
	std::string mark; // a small sprite at its corner: what an event counts
};

// A feature's button at the side of the map. Only what opens something is added, and only what matters to it is set.
struct MapButton {
	std::string name; // of its object, "btnUpgrade"
	std::string icon; // a sprite, unless it has a look
	MapSide side = MapSide::Left;
	int order = 0; // from the top
	std::function<void()> onTap;
	const char* tapReport = nullptr; // what reports call a tap
	// Asked every second, and when the player changes the hotel. A tap asks first whether it is still shown.
	std::function<bool()> isShown;
	std::function<MapButtonLook()> look;
	std::function<bool()> hasRedDot;
	std::function<int()> timeLeft; // seconds; they stand below it while there are any
	// When it can be used. If it shows earlier (`level_btn`), a tap tells the player when that will be.
	std::function<UnlockData()> opensAt;
};

// The buttons of one side, from all features. A feature adds its own in its Register function:
//
//   MapButtons::Add({.name = "btnEmail", .icon = "envelope", .order = 40, .onTap = [] { UIEmail::Open(); }, .hasRedDot = HasUnreadEmail});
class MapButtons : public Component {
public:
	static void Add(MapButton button);
	static void RefreshAll(); // at once, as after a purchase
	// Its column scrolls there, which takes 0.1 s. None if it doesn't show.
	static Object* ScrollTo(const std::string& button);

	MapSide side = MapSide::Left;
	FIELDS_OF(Component, side)

	void Started() override;
	void OnMapChange(OnMapChangeEvent) { Refresh(); }

private:
	void Refresh();
};
