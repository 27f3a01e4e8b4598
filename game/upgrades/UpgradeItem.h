#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "engine/ui/Text.h"
#include "game/upgrades/UpgradePoints.h"

// A row in the list of what can be made better. Those that the player hasn't reached yet have a template of their own, which lacks
// some of these parts.
class UpgradeItem : public Component {
public:
	Ref<Icon> imgIcon, imgCost;
	Ref<Text> txtName, txtCost, txtTimer, txtOpens;
	Ref<Object> chosen, recommend, price, delivery, fullRoot;
	Ref<Image> imgTimerProgress;
	Ref<UpgradePoints> points;
	FIELDS_OF(Component, imgIcon, imgCost, txtName, txtCost, txtTimer, txtOpens, chosen, recommend, price, delivery, fullRoot,
		imgTimerProgress, points)

	int id = 0;
	void Show(int hotel); // as it stands now
	void Choose(bool on) { chosen->SetActive(on); }
	void UpdateRecommend(bool on);

private:
	void ShowState(const UpgradeSteps& steps);
};
