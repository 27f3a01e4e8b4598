#pragma once
#include "engine/Tween.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"
#include "game/quests/wheel/TableSpinWheel.h"

// A field of the wheel: what it wins, or only that it is something special.
class SpinItem : public Component {
public:
	Ref<Image> imgField;
	Ref<Icon> iconRewardNormal;
	Ref<Object> iconSpecial, iconJackpot;
	Ref<Text> txtNumReward;
	Ref<Object> face; // all of them
	FIELDS_OF(Component, imgField, iconRewardNormal, iconSpecial, iconJackpot, txtNumReward, face)

	void InitData(const ModelSpinWheel& data, int index);
	void Praise(); // the wheel has stopped here
};
