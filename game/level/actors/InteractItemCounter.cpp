/*
 * A tap takes the line's first guest and acts on its status: CheckOut lets it pay, CheckIn hands
 * it to the receptionist's controller, others do nothing.
 */
#include "game/level/actors/InteractItemCounter.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/ReceptionistController.h"

void InteractItemCounter::OnTouchButton() {
	CustomerController* guest = CustomerManager::Instance()->GetFirstCusOrderInDic(nameCodeManagerCus);
	if (guest && guest->status == CharacterStatus::CheckOut) guest->CheckOut();
	if (guest && guest->status == CharacterStatus::CheckIn) ReceptionistController::Instance()->HandleCheckInCustomer(*guest);
}
