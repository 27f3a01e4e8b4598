#pragma once
#include "game/base/SingletonOnce.h"
#include "game/decorate/pier/UIChooseItem.h"
#include "game/player/TopBarManager.h"

// What lies over the old pier: the way back, the list of what is to do, and the choice of looks.
class UIDecorateController : public SingletonOnce<UIDecorateController> {
public:
	Ref<Object> arrow; // fills while the player holds a thing
	Ref<Image> imgBgArrowProcess;
	Ref<Object> iconNoti; // there is enough paint for something
	Ref<UIChooseItem> uiChooseItem;
	Ref<Button> btnBack, btnMenu;
	Ref<Object> uiLeft; // both buttons, which make room for the choice
	FIELDS_OF(Component, arrow, imgBgArrowProcess, iconNoti, uiChooseItem, btnBack, btnMenu, uiLeft)

	// While a look is chosen nothing else can be.
	static bool IsPreventTouch() { return !Instance() || Instance()->uiChooseItem->IsOpen(); }

	void ActiveArrow(Vec2 place, int itemId, const Object& thing); // the choice opens when it is full
	void HideArrow();
	void ShowItemNow(int itemId, const Object& thing);
	void OnClickBtnBack();
	void OnClickBtnMenu();

	void CheckShowIconNoti();
	static TopBarConfig GetTopBar(); // gems, and paint as long as there is some
	void MoveBtnLeft(bool isShown);

	void Started() override;

private:
	Tween tweenFillArrow;
	float startPosBtnLeft = 0;
};
