#pragma once
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"

// A present for somebody who has played for a while; then comes the question for a rating.
class UIRewardRate : public UIPopup {
public:
	Ref<Text> txtNumGem;
	Ref<Object> gem;
	Ref<Button> btnClaim;
	FIELDS_OF(UIPopup, txtNumGem, gem, btnClaim)

	static UIRewardRate* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;

private:
	void OnClickBtnClaim();
	bool isClaim = false;
};
