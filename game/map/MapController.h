#pragma once
#include "game/core/SingletonOnce.h"

// The scene between the levels. Here popups open by themselves when the player arrives, each after the one before was closed.
class MapController : public SingletonOnce<MapController> {
public:
	// `show` opens its popup if there is a reason for it now, and says whether it did. Lower orders come first.
	static void AddAutoPopup(int order, bool (*show)());

	void Started() override;

private:
	Routine ShowPopups();
};
