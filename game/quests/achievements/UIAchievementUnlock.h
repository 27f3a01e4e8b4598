#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// The banner that says that a step of an achievement is finished. One follows the other, unless the player closes one.
class UIAchievementUnlock : public UIPopup {
public:
	Ref<Button> btnAlert;
	Ref<Localised> txtContent;
	Ref<Image> imgAchiType;
	FIELDS_OF(UIPopup, btnAlert, txtContent, imgAchiType)

	static bool ShowNext(); // false: there is nothing new

	void SetupButtonsEvent() override;
	void OnClickBtnClose() override;
	void OnClickBtnOutSide() override { OnClickBtnClose(); }
};
