/*
 * Takes the mover over before serving; the guest is looked up once, so both steps concern the same
 * one.
 */
#include "game/level/actors/InteractToStorageMover.h"
#include "game/level/actors/CustomerController.h"
#include "game/level/actors/PlayerController.h"

void InteractToStorageMover::DoWork() {
	CustomerController& guest = *Guest();
	PlayerController::Instance()->RemoveCachePositionWithId(PositionId());
	guest.TransferMoverToMainChar(addToDicIfNotEnoughPosition);
	guest.Serve();
}
