#pragma once
#include "engine/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace GoldenTicket {
// The steam for the next stop. It remembers how far the train was when the player last saw it, and goes on from there: stop by stop, and
// each counts as shown when it is reached.
class ProgressBar : public Component {
public:
	Ref<Text> txtProgress, txtCurrentLevel;
	Ref<Image> imgFill;
	FIELDS_OF(Component, txtProgress, txtCurrentLevel, imgFill)

	std::function<void(float place)> onMove; // of the train: 2.5 is between the second stop and the third

	void InitUI();   // as it was last shown
	bool IsBehind(); // there is something to play
	void Play(std::function<void()> done);

private:
	void Show(float score);
	void GoOn(float seconds, std::function<void()> done);
};
}
