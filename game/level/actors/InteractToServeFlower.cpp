/*
 * Gives the first guest a grown flower and sets its bed back. With no flower ready, it points at
 * the step that comes next: the pumps if a bed has seeds, otherwise the place to sow, if the hotel
 * has it.
 */
#include "game/level/actors/InteractToServeFlower.h"
#include "game/level/actors/CustomerController.h"
#include "game/level/actors/FlowerGrowthItem.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/InteractToSeedsFlower.h"
#include "game/level/actors/InteractToStartPumps.h"
#include "game/level/actors/StaffController.h"
#include "game/level/actors/TouchHelper.h"

void InteractToServeFlower::DoWork() {
	if (auto* bed = FlowerGrowthItem::First(FlowerStatus::Done)) {
		bed->SetFlowerToBasic();
		return Guest()->Serve();
	}
	Object& hotel = *InteractItemManager::Instance()->object;
	StaffItem* before = hotel.GetBelow<InteractToStartPumps>();
	if (!FlowerGrowthItem::First(FlowerStatus::Seeds)) before = hotel.GetBelow<InteractToSeedsFlower>();
	if (before) TouchHelper::ShowTouchId(before->PositionId());
	Staff().HandleDontHaveItem();
}
