/*
 * Puts a picture into the cloud over a character and lets it pop up. For food it also points at
 * where to get it.
 */
#include "game/level/actors/BubbleMainchar.h"
#include "engine/Tween.h"
#include "game/level/APIManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/TouchHelper.h"

constexpr float TopBar = 4.3f;           // in the world, of which one is 100 of the cloud's units
constexpr float Height = 110, Half = 60; // of the cloud

void BubbleMainchar::Show(const std::string& sprite) {
	float room = (TopBar - object->WorldAt().y) * 100; // over his head
	// Where the cloud doesn't fit under the top bar it goes beside the head. At a height of 3.9
	// there is room for 40, so its middle is at -20 and its top at 40, just at the bar.
	imgFood->object->Parent()->at = room > Height ? Vec2{41, 51} : Vec2{92, std::min(4.f, room - Half)};
	imgFood->sprite = sprite;
	object->SetActive(true);
	object->scale = {};
	// An earlier animation would go on changing the same scale.
	KillTweens(this);
	Animate(this).ScaleTo(object, 1, .3f).With(Ease::BackInOut).Real();
}
void BubbleMainchar::ShowBubbleFood(const FoodInfor& food) {
	Show(APIManager::GetNameFoodCustom(food));
	// For trash there is no single place: the dirty rooms are pointed at.
	if (food.isTrash)
		TouchHelper::ShowTouchListId(InteractItemManager::Instance()->GetListRoom(ItemStatus::Dirty));
	else
		TouchHelper::ShowTouchId(food.touchId);
}
void BubbleMainchar::ShowBubbleHand() { Show("icon-hand-full"); }
void BubbleMainchar::ShowBubbleDontHaveRoom() { Show("room-full"); }
void BubbleMainchar::ShowBubbleMachine() { Show("icon-machine"); }
void BubbleMainchar::Hide() { object->SetActive(false); }
