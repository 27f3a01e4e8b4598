#pragma once
#include <functional>
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"

// Makes the button beside it offer a video for a reward: {"is": "VideoButton", "name": "btnWatch", "place": "HEART_WATCH"}
class VideoButton : public Component {
public:
	std::string place; // which feature offers it, as reports know it
	Ref<Text> txtReward;
	Ref<Icon> imgReward;
	FIELDS_OF(Component, place, txtReward, imgReward)

	void ShowReward(const std::string& text, const std::string& icon = "");

	// `grant` gives the reward once the video was watched, also if the button is gone by then: it takes nothing but values along.
	// `show` comes when the player is back, if there is still somebody who can see it.
	void Offer(std::function<void()> grant, std::function<void()> show = {});

	void Started() override;
	void Watch();                          // as a tap does
	bool IsBusy() const { return isBusy; } // a video is on its way, or runs

private:
	std::function<void()> grant, show;
	bool isBusy = false;
};
