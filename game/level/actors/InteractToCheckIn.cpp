/*
 * Finds the line's first guest who is checking in and hands it to the receptionist, whom
 * DeskItem::DoWork has freed just before.
 */
#include "game/level/actors/InteractToCheckIn.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/ReceptionistController.h"

CustomerController* InteractToCheckIn::Guest() const {
	return CustomerManager::Instance()->GetFirstCusCheckIn(nameCodeManagerCus);
}
void InteractToCheckIn::Serve(CustomerController& guest) { ReceptionistController::Instance()->HandleCheckInCustomer(guest); }
