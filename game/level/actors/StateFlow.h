#pragma once
#include "engine/Object.h"

// What a thing of the hotel looks like, one state after the other, and then again the first one. A state is an object below it, which
// is seen as long as it lasts, or a movement of its figure.
class StateFlow : public Component {
public:
	std::vector<std::vector<std::string>>
		flowDatas; // the states, for each level of its upgrade; the last ones also for higher levels
	FIELDS_OF(Component, flowDatas)

	void GoOn(float seconds = 0); // to the next state. Its movement then takes so long, unless that is 0.

	void OnPauseGame();
	void OnUnPause();
	void Enabled() override;
	void Disabled() override;

private:
	const std::vector<std::string>& States() const;
	void Show(float seconds);
	size_t current = 0;
	float speed = 1;
};
