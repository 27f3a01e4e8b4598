/*
 * Finds the line's first guest who is checking out and lets it do so.
 */
#include "game/level/actors/InteractToCheckOut.h"
#include "game/level/actors/CustomerManager.h"

CustomerController* InteractToCheckOut::Guest() const {
	return CustomerManager::Instance()->GetFirstCusCheckOut(nameCodeManagerCus);
}
void InteractToCheckOut::Serve(CustomerController& guest) { guest.CheckOut(); }
