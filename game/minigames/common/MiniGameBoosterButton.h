#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/base/BoostType.h"
#include "game/eventbus/CurrencyEvents.h"

// A booster of a mini-game, with how many there are: {"is": "prefabs/minigames/Booster", "type": "MiniGameHint"}. The game does what it is for, in
// UseBooster. Who has none left can buy some.
class MiniGameBoosterButton : public Component {
public:
	BoostType type = BoostType::MiniGameHint;
	Ref<Image> imgIcon;
	Ref<Text> txtNum;
	FIELDS_OF(Component, type, imgIcon, txtNum)

	void Refresh();
	void Created() override;
	void OnBoostChange(BoostChangeEvent) { Refresh(); }

private:
	void Use();
	Tween resting;
};
