#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/ui/UIPopup.h"

// The banner that tells what a level wants. When it leaves, its icons fly to the bar above the level; its end starts the level.
class UIGoal : public UIPopup {
public:
	Ref<Image> iconGoal;
	Ref<Localised> txtLevel, txtGoal, txtHow;
	Ref<Object> iconChar;                                 // somebody who comes in from the side
	Ref<Object> groupMissKey, groupMissOrder, groupTrash; // the rules of this level
	Ref<Object> iconMissKey, iconMissOrder, iconTrash;
	FIELDS_OF(UIPopup, iconGoal, txtLevel, txtGoal, txtHow, iconChar, groupMissKey, groupMissOrder, groupTrash, iconMissKey,
		iconMissOrder, iconTrash)

	static UIGoal* Open();
	void OnShowAnimation() override;
	void OnHideAnimation() override; // a tap is as good as waiting
	void SetHideCallBack() override;

private:
	void ShowLevel();
	void FlyIcons();

	bool leaving = false;
};
