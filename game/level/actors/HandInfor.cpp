/*
 * Fills the hand with a copy of the item's record, fits the follower's offset and scale to it if
 * there is one, and lets the picture pop up from nothing.
 */
#include "game/level/actors/HandInfor.h"
#include "engine/BoneFollower.h"
#include "engine/Tween.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/EffectManager.h"

void HandInfor::Take(const FoodInfor& food, const std::string& sprite, bool madeInTime) {
	isTake = true;
	currentFood = food;
	imgHand->sprite = sprite;
	if (auto* follower = Get<BoneFollower>()) {
		follower->offset = food.offsetHand;
		follower->scale = {food.foodHandScale, food.foodHandScale};
	}
	imgHand->object->scale = {};
	// Only what takes time to make flashes.
	if (madeInTime && GamePlayManager::boostData.superMachines) EffectManager::CreatAnimFastCook(*imgHand->object);
	Animate(this).ScaleTo(imgHand->object, 1, .3f).With(Ease::BackOut).Real();
}
