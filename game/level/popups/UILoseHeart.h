#pragma once
#include "engine/ui/Icon.h"
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// Asks whether the player really wants to leave the level, and says what it costs.
class UILoseHeart : public UIPopup {
public:
	Ref<Button> btnYes, btnNo;
	Ref<Icon> iconHeart;
	Ref<Localised> txtMsg;
	FIELDS_OF(UIPopup, btnYes, btnNo, iconHeart, txtMsg)

	static UILoseHeart* Open();
	// A level that isn't over is left, in whatever way. What happens on the way to the map costs nothing more.
	static void Pay();

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override { OnClickBtnNo(); }
	void OnClickBtnOutSide() override { OnClickBtnNo(); }

protected:
	void SetTouchable(bool on) override;

private:
	void OnClickBtnYes();
	void OnClickBtnNo();
};
