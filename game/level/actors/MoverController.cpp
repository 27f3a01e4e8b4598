/*
 * Sorts the movers below it into two lists when created, and gives out the first one of a list
 * that isn't running. Enabled ends all rides, so that each mover starts hidden and without a
 * rider.
 */
#include "game/level/actors/MoverController.h"

void MoverController::Created() {
	SingletonOnce::Created();
	object->EachBelow<MoverItem>([this](MoverItem& mover) {
		// A start-up mover goes into its own list alone, so CreatMover can't send it out.
		if (auto* startUp = dynamic_cast<MoverItemUsingStartUp*>(&mover))
			listMoverStartUp.push_back(startUp);
		else
			listMover.push_back(&mover);
	});
}
void MoverController::Enabled() {
	object->EachBelow<MoverItem>([](MoverItem& mover) { mover.OnMoveEnd(); });
}

bool MoverController::HasMover(bool startUp) const { return startUp ? !listMoverStartUp.empty() : !listMover.empty(); }
bool MoverController::CreatMover(CustomerController& guest) {
	for (auto& mover : listMover) {
		if (mover->IsRunning()) continue;
		mover->Run(guest, startPos, midlePos, endPos);
		return true;
	}
	return false;
}
MoverItemUsingStartUp* MoverController::FindMoverStartUp() const {
	for (auto& mover : listMoverStartUp)
		if (!mover->IsRunning()) return mover.Get();
	return nullptr;
}
