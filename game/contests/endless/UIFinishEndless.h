#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"

namespace EventEndless {
// A night is over: how long the hotel was open, and what that brought. After a new best one Grandpa wakes, otherwise he turns over.
class UIFinishEndless : public UIPopup {
public:
	Ref<Localised> txtHour, txtGrandpa;
	Ref<Text> txtScore, txtBest;
	Ref<Icon> iconGoal;
	Ref<Object> panelNormal, panelHighScore, snore;
	Ref<Skeleton> grandpa;
	Ref<Button> btnContinue;
	FIELDS_OF(UIPopup, txtHour, txtGrandpa, txtScore, txtBest, iconGoal, panelNormal, panelHighScore, snore, grandpa, btnContinue)

	static void Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override {}
};
}
