#pragma once
#include <optional>
#include "engine/Skeleton.h"
#include "game/ui/UIPopup.h"

// What would stay behind if the player left the level now. Each feature adds its own.
struct MissedThing {
	int order = 0;                                   // tournament, heart, star, tasks, candy, ticket, treasure hunt, race: 1 to 8
	const char *button = "", *icon = "", *term = ""; // "btnStar"; the last one explains it
	std::optional<std::string> (*atStake)() = nullptr; // none: nothing is. The text stands beside the icon: "+10", or nothing
	std::string (*iconNow)() = nullptr;                // instead of the icon, where it isn't always the same
};

// "Nothing forgotten?" Before a hotel's level is given up for the first time, the receptionist comes running with the luggage: a suitcase
// for each thing that would stay behind. She leaves with the popup that asked.
class UIEventMissOut : public Component {
public:
	Ref<Object> mainChar, insidePanel, rootBubble;
	Ref<Skeleton> receptionist;
	FIELDS_OF(Component, mainChar, insidePanel, rootBubble, receptionist)

	static void Add(const MissedThing& thing);
	// The popup in front asks before it gives the level up. True: she comes now, and the player has to say so once more.
	static bool CheckShowBubble();
	static void Forget() { isShowBefore = false; } // another level begins

private:
	void Show(const std::vector<std::pair<MissedThing, std::string>>& things, UIPopup& asking);
	static inline bool isShowBefore = false;
};
