/*
 * Sows the beds in status Base in turn: DoWork goes to the first one, Sow starts its growth, and
 * the end of that growth calls DoWork again. The receptionist becomes free only when this chain
 * stops.
 */
#include "game/level/actors/InteractToSeedsFlower.h"
#include "game/level/actors/FlowerGrowthItem.h"
#include "game/level/actors/StaffController.h"

std::optional<std::string> InteractToSeedsFlower::ItemRequired() const {
	return FlowerGrowthItem::First(FlowerStatus::Base) ? std::optional("") : std::nullopt;
}
void InteractToSeedsFlower::DoWork() {
	FlowerGrowthItem* bed = FlowerGrowthItem::First(FlowerStatus::Base);
	// If MoveCharacter returns false, sowing starts right here instead of on arrival.
	if (!Staff().MoveCharacter(bed->positionId, [this, bed] { Sow(*bed); })) Sow(*bed);
}
void InteractToSeedsFlower::Sow(FlowerGrowthItem& bed) {
	float seconds = bed.GetTimeSeeds();
	Staff().DoingInTime(seconds);
	bed.Grow(seconds, [this] {
		if (FlowerGrowthItem::First(FlowerStatus::Base) && !Staff().IsCalledElsewhere(PositionId())) return DoWork();
		Staff().RemoveCachePositionWithId(PositionId());
		Staff().BecomeFree();
	});
}
