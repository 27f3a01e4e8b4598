#pragma once
#include "engine/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/base/BoostType.h"
#include "game/eventbus/CurrencyEvents.h"

// The button of a booster that is used within a level. The genie cleans every room at once; the rocket makes the clock and everybody's
// patience stand still for a while. What they do in the hotel is done by whoever listens to the level's onUsingGenie and onUsingRocket.
class BoostGameplayController : public Component {
public:
	BoostType type = BoostType::Rocket;
	Ref<Text> txtNum;
	Ref<Object> open, locked; // what is shown from when on it can be used, and before
	Ref<Image> bgUsing;       // how long the rocket still works
	FIELDS_OF(Component, type, txtNum, open, locked, bgUsing)

	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void OnBoostChangeEvent(BoostChangeEvent) { ShowNumber(); }

private:
	void ShowNumber();
	void OnClickBtn();
	void ExplainLock();
	void OfferPack();
	void Use();
	void OnUsingGenie();
	void OnUsingRocket();
	void OnPause() { tweenUsing.Pause(); }
	void OnUnPause() { tweenUsing.Play(); }

	Tween tweenUsing, resting;
};
