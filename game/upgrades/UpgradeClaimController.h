#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"

// The truck brings what was ordered. Each thing is in use from the moment its box appears, whatever happens to the popup.
class UpgradeClaimController : public UIPopup {
public:
	Ref<Text> txtName;
	Ref<Image> imgItem;
	Ref<Button> btnClaim;
	Ref<Object> imgCar, boxObject, panelObject, flare;
	FIELDS_OF(UIPopup, txtName, imgItem, btnClaim, imgCar, boxObject, panelObject, flare)

	static bool OpenIfDelivered(int hotel); // false: nothing waits, or it is open already

	void SetupButtonsEvent() override;
	void OnClickBtnOutSide() override {}

private:
	void ShowNext();
	void Bring();
	void Reveal();

	int hotel = 0;
	bool carCame = false;
};
