#include "game/level/actors/InteractToCheckOut.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/ReceptionistController.h"

void InteractToCheckOut::DoWork() {
	CustomerController* guest = CustomerManager::Instance()->GetFirstCusCheckOut(nameCodeManagerCus);
	if (!guest) return ReceptionistController::Instance()->HandleDontHaveItem();
	guest->AddCoinCheckOut();
	guest->SetStatusServeDone(true);
}
