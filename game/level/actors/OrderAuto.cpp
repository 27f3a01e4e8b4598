/*
 * Opens the bubble for a stage and passes a missed order back to it. ShowOrder must come first, as
 * OnMissOrder uses owner unchecked.
 */
#include "game/level/actors/OrderAuto.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/actors/MusicShowController.h"

void OrderAuto::ShowOrder(MusicShowController& stage, const FoodInfor& food) {
	owner = &stage;
	ShowHeart(false);
	Open(food);
	ScaleTo(1);
	onShowOrder(*this);
}
const TimeOrder& OrderAuto::Timer() const { return GamePlayDataManager::timeConfig.timeOrderFood; }
void OrderAuto::OnMissOrder() { owner->OnMissOrder(); }
