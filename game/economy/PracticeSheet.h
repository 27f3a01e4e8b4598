#pragma once
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"

// The store's own sheet over the game, where the player pays or doesn't.
class PracticeSheet : public UIPopup {
public:
	Ref<Text> txtPrice;
	Ref<Button> btnPay;
	FIELDS_OF(UIPopup, txtPrice, btnPay)

	static PracticeSheet* Open(const std::string& price);
	std::function<void(bool pays)> onAnswer;

	void SetupButtonsEvent() override;
	void SetHideCallBack() override;

protected:
	void SetTouchable(bool on) override;

private:
	bool pays = false;
};
