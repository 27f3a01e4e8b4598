/*
 * Waters the beds in status Seeds in turn; the end of each growth looks for the next one and calls
 * DoWork again. The waiter becomes free only when the chain stops.
 */
#include "game/level/actors/InteractToStartPumps.h"
#include "game/level/actors/FlowerGrowthItem.h"
#include "game/level/actors/StaffController.h"
#include "game/level/actors/StateFlow.h"

std::optional<std::string> InteractToStartPumps::ItemRequired() const {
	return FlowerGrowthItem::First(FlowerStatus::Seeds) ? std::optional("") : std::nullopt;
}
void InteractToStartPumps::DoWork() {
	FlowerGrowthItem* bed = FlowerGrowthItem::First(FlowerStatus::Seeds);
	float seconds = bed->GetTimePumps();
	auto* looks = Get<StateFlow>();
	Staff().DoingInTime(seconds);
	// Goes on twice for each bed, here and when its growth ends.
	if (looks) looks->GoOn();
	bed->Grow(seconds, [this, looks] {
		if (looks) looks->GoOn();
		if (FlowerGrowthItem::First(FlowerStatus::Seeds) && !Staff().IsCalledElsewhere(PositionId())) return DoWork();
		Staff().RemoveCachePositionWithId(PositionId());
		Staff().BecomeFree();
	});
}
