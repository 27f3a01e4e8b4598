#pragma once
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

namespace EventTulip {
// After a level of the Glasshouse: the levels of its stage, and what she says. Closing leads to the map, and to her bed.
class UITulipResult : public UIPopup {
public:
	Ref<Object> rootLevel;
	Ref<Button> btnOk;
	FIELDS_OF(UIPopup, rootLevel, btnOk)

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override {}
};
class UIGameWinTulip : public UITulipResult {
public:
	Ref<Localised> txtMsg;
	FIELDS_OF(UITulipResult, txtMsg)

	static void Open();
	void OnShow() override;
};
class UIGameLoseTulip : public UITulipResult {
public:
	static void Open();
	void OnShow() override;
};
}
