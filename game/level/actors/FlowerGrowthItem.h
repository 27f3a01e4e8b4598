#pragma once
#include "game/level/actors/ShowFoodTimer.h"
#include "game/level/actors/StateFlow.h"

ENUM(FlowerStatus, Base, Seeds, Done)

// A flower bed: it is sown, watered, and its flower given to a guest.
class FlowerGrowthItem : public Component {
public:
	int positionId = -1; // where the receptionist stands to sow
	float timeSeeds = 1; // seconds that she takes for it
	Ref<ShowFoodTimer> timer;
	FIELDS_OF(Component, positionId, timeSeeds, timer)

	// The first open bed of the hotel with this status; none: there is none.
	static FlowerGrowthItem* First(FlowerStatus status);

	float GetTimeSeeds() const;
	float GetTimePumps() const { return timer->GetTimeOf(object->name); }
	void Grow(float seconds, std::function<void()> onFinish); // to the next status
	void SetFlowerToBasic();
	void Enabled() override { status = FlowerStatus::Base; }

private:
	FlowerStatus status = FlowerStatus::Base;
};
