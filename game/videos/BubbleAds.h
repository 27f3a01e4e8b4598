#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"

// A gift in a soap bubble that drifts over the town. Once its video was watched it is gone, until the player comes back to the map.
class BubbleAds : public Component {
public:
	Ref<Button> btnBubble;
	Ref<Object> bubble;   // what bobs
	float timeMove = 50;  // seconds across the whole screen
	float timeUpDown = 3; // for one rise or fall
	FIELDS_OF(Component, btnBubble, bubble, timeMove, timeUpDown)

	void Created() override;
	void Started() override;
	void Destroyed() override;

private:
	void MoveUpDown();
	void OnWatched(const std::string& place);
	bool isMoveUp = false;
};
