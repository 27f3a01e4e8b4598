#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/core/SingletonOnce.h"
#include "game/level/actors/HandInfor.h"

// The panel that shows what the waiter carries. A tap on a thing throws it away. Its template is prefabs/level/Hands, for the level's canvas.
class HandUiController : public SingletonOnce<HandUiController> {
public:
	Ref<Button> btnHandLeft, btnHandRight;
	Ref<Image> imgFoodLeft, imgFoodRight;
	FIELDS_OF(Component, btnHandLeft, btnHandRight, imgFoodLeft, imgFoodRight)

	void ShowHand(HandType hand, const std::string& sprite); // none: it is empty

	void Started() override;

private:
	void OnClickBtnHand(HandType hand);
};
