/*
 * Uses up the fetched item, fills the pieces if there are any, and drops this place from the
 * waiter's cached positions.
 */
#include "game/level/actors/InteractToFillUp.h"
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/actors/PlayerController.h"

void InteractToFillUp::DoWork() {
	UseItem();
	if (auto* pieces = Get<ActiveChildByUpgrade>()) pieces->Fill();
	PlayerController::Instance()->RemoveCachePositionWithId(PositionId());
}
