#pragma once
#include "engine/Component.h"

// Shines over a thing of the hotel that is new or became better. Its object lies directly below that thing, whose name is that of its
// upgrade, and is switched off while it doesn't shine.
class UnlockAnimItem : public Component {
public:
	bool PlayIfNew(); // once for each level of the upgrade; true if it shines now

private:
	void Play();
};
