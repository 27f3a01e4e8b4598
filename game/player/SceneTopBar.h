#pragma once
#include "game/player/TopBarManager.h"

// A top bar that belongs to its scene. It can't be seen while popups show the shared one, which lies over it.
class SceneTopBar : public Component {
public:
	void Frame(float) override { object->alpha = TopBarManager::IsShown() ? 0.f : 1.f; }
};
