#pragma once
#include "engine/ui/Localised.h"
#include "game/player/PriceButton.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

namespace EventTulip {
// The second chance was refused, and there are levels to lose: shall it be tried once more, on tiptoe? The cross only leads back. To give
// up is a button with words, so that nobody does it by a slip.
class UIConfirmTulip : public UIPopup {
public:
	Ref<Object> rootLevel;
	Ref<Button> btnBack;
	Ref<PriceButton> btnGem;
	Ref<VideoButton> btnWatch;
	Ref<Localised> txtMsg, txtGiveUp;
	FIELDS_OF(UIPopup, rootLevel, btnBack, btnGem, btnWatch, txtMsg, txtGiveUp)

	static bool Ask(); // false: there is nothing to lose
	void OnShow() override;
	void SetupButtonsEvent() override;
	void OnClickBtnClose() override; // gives up
	void OnClickBtnOutSide() override {}

private:
	void NoticeFirst();
};
}
