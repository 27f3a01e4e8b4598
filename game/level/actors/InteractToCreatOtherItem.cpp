/*
 * Refills another object once the work time is over, or starts its production if it has any; a
 * full one yields nullopt.
 */
#include "game/level/actors/InteractToCreatOtherItem.h"
#include "game/level/actors/CreateOtherItemWhenChangeState.h"

std::optional<std::string> InteractToCreatOtherItem::ItemRequired() const {
	return objCreat->IsFull() ? std::nullopt : std::optional("");
}
void InteractToCreatOtherItem::DoWork() {
	WorkInTime([this] {
		if (auto* production = objCreat->Get<CreateOtherItemWhenChangeState>())
			production->DoWorking();
		else
			objCreat->Fill();
	});
}
