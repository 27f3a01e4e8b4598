#include "game/level/actors/InteractToFillUp.h"
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/actors/PlayerController.h"

std::optional<std::string> InteractToFillUp::ItemRequired() const {
	auto* pieces = Get<ActiveChildByUpgrade>();
	return pieces && !pieces->IsFull() ? std::optional(itemRequire) : std::nullopt;
}
void InteractToFillUp::DoWork() {
	UseItem();
	Get<ActiveChildByUpgrade>()->Fill();
	PlayerController::Instance()->RemoveCachePositionWithId(PositionId());
}
