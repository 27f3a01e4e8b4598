/*
 * Takes a flower bed through its round: Grow leads from Base to Seeds and, called again, from
 * Seeds to Done, and SetFlowerToBasic starts over. The status changes only when the timer ends, so
 * First leaves out beds whose timer is running.
 */
#include "game/level/actors/FlowerGrowthItem.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/ResourceFile.h"

FlowerGrowthItem* FlowerGrowthItem::First(FlowerStatus status) {
	FlowerGrowthItem* found = nullptr;
	InteractItemManager::Instance()->object->EachBelow<FlowerGrowthItem>([&](auto& bed) {
		auto* thing = bed.template Get<ResourceFile>();
		// A bed without a ResourceFile has nothing to unlock and counts as open.
		bool isOpen = bed.object->Live() && (!thing || thing->IsUnlock());
		if (!found && isOpen && bed.status == status && !bed.timer->IsPlaying()) found = &bed;
	});
	return found;
}
float FlowerGrowthItem::GetTimeSeeds() const { return GamePlayManager::boostData.superMachines ? 0 : timeSeeds; }

void FlowerGrowthItem::Grow(float seconds, std::function<void()> onFinish) {
	auto* looks = Get<StateFlow>();
	bool grows = status == FlowerStatus::Seeds; // for as long as it is watered; seeds are just there
	if (looks && grows) looks->GoOn(seconds);
	timer->Play(seconds, [=, this, onFinish = std::move(onFinish)] {
		// The new status is set before onFinish, so the callback already finds the bed in it.
		status = grows ? FlowerStatus::Done : FlowerStatus::Seeds;
		if (looks && !grows) looks->GoOn();
		onFinish();
	});
}
void FlowerGrowthItem::SetFlowerToBasic() {
	status = FlowerStatus::Base;
	if (auto* looks = Get<StateFlow>()) looks->GoOn();
}
