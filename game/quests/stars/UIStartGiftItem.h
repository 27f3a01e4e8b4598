#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/quests/stars/TableStarGift.h"

// A gift on the star bar. A tap tells what is in it.
class UIStartGiftItem : public Component {
public:
	Ref<Text> txtRequireStar;
	Ref<Button> button;
	Ref<Object> doneRoot;
	FIELDS_OF(Component, txtRequireStar, button, doneRoot)

	void Init(const StarGiftData& newData, bool isComplete);
	void SetComplete(bool isComplete);
	void Started() override;

	StarGiftData data;
};
