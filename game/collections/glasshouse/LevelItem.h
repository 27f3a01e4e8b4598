#pragma once
#include "engine/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace EventTulip {
// A level of the stage, in the popups after one: a seed, a sprout or a flower.
class LevelItem : public Component {
public:
	Ref<Object> levelPass, levelCurrent, levelLock;
	Ref<Object> grayBg;
	Ref<Image> yellowBg;   // the way to the next one
	Ref<Object> itemStage; // where the player is
	Ref<Text> txtLevel;
	FIELDS_OF(Component, levelPass, levelCurrent, levelLock, grayBg, yellowBg, itemStage, txtLevel)

	enum class After { Win, Loss, Question };
	// All levels of the stage to which this one belongs.
	static void ShowAll(Object& rootLevel, int level, After after);

private:
	void Blink();
	void GoOn();
	void Arrive(bool isFirst);
};
}
