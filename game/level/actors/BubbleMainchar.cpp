#include "game/level/actors/BubbleMainchar.h"
#include "engine/Tween.h"
#include "game/level/APIManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/TouchHelper.h"

constexpr Vec2 OverHead{41, 51}, BesideHead{92, 4};
constexpr float TopBar = 4.3f, Height = 1.1f; // in the world

void BubbleMainchar::Show(const std::string& sprite) {
	bool fits = object->WorldAt().y + Height < TopBar; // upstairs the top bar would cover it
	imgFood->object->Parent()->at = fits ? OverHead : BesideHead;
	imgFood->sprite = sprite;
	object->SetActive(true);
	object->scale = {};
	KillTweens(this);
	Animate(this).ScaleTo(object, 1, .3f).With(Ease::BackInOut).Real();
}
void BubbleMainchar::ShowBubbleFood(const FoodInfor& food) {
	Show(APIManager::GetNameFoodCustom(food));
	if (food.isTrash)
		TouchHelper::ShowTouchListId(InteractItemManager::Instance()->GetListRoom(ItemStatus::Dirty));
	else
		TouchHelper::ShowTouchId(food.touchId);
}
void BubbleMainchar::ShowBubbleHand() { Show("icon-hand-full"); }
void BubbleMainchar::ShowBubbleDontHaveRoom() { Show("room-full"); }
void BubbleMainchar::ShowBubbleMachine() { Show("icon-machine"); }
void BubbleMainchar::Hide() { object->SetActive(false); }
