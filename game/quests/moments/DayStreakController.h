#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"

// How many days of the present stage are complete, and the gift at its end.
class DayStreakController : public Component {
public:
	Ref<Image> imgProgressFill;
	Ref<Localised> txtCurrentDay;
	Ref<Button> btnGift;
	Ref<Object> imgTick;
	FIELDS_OF(Component, imgProgressFill, txtCurrentDay, btnGift, imgTick)

	void InitUI();
	void PlayAnimProgress(std::function<void()> done); // to the day that was just completed

	void Started() override;

private:
	void SetCurrentDayText();
};
