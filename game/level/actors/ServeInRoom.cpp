#include "game/level/actors/ServeInRoom.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/PlayerController.h"

std::string ServeInRoom::ItemRequired() const {
	CustomerController* guest = CustomerManager::Instance()->GetCusInRoomId(PositionId());
	return guest ? guest->CurrentFood().nameCode : "";
}
void ServeInRoom::Serve() {
	CustomerController* guest = CustomerManager::Instance()->GetCusInRoomId(PositionId());
	guest->AddCoinServeFood();
	guest->SetStatusServeDone(true);
	PlayerController::Instance()->RemoveCachePositionWithId(PositionId());
}
