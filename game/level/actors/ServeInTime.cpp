/*
 * Serves the guest of a line after some working time. DoWork checks the stock, waits, and then
 * checks the guest again before anything is handed over.
 */
#include "game/level/actors/ServeInTime.h"
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/actors/CustomerController.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/StaffController.h"

ActiveChildByUpgrade* ServeInTime::Shelf() const {
	Object* shelf = fillUpItemBy.empty() ? nullptr : InteractItemManager::Instance()->object->Find(fillUpItemBy);
	// Null if no name is set, nothing is called so, or the thing has no pieces; HasWhatItTakes
	// then says yes.
	return shelf ? shelf->Get<ActiveChildByUpgrade>() : nullptr;
}

bool ServeInTime::HasWhatItTakes() const {
	auto* shelf = Shelf();
	return !shelf || shelf->HasPiece(Guest()->CurrentFood().nameCode);
}

void ServeInTime::DoWork() {
	CustomerController* guest = Guest();
	if (!HasWhatItTakes()) {
		Staff().bubble->ShowBubbleFood(guest->CurrentFood());
		return Staff().HandleDontHaveItem();
	}
	// The guest may be gone when the time is over, so a Ref is kept and tested, not a plain
	// pointer.
	WorkInTime([this, guest = Ref(guest)] {
		if (guest && guest->ReadyToSelect())
			Serve(*guest);
		else
			Staff().HandleDontHaveItem(); // it has lost patience
	});
}
void ServeInTime::Serve(CustomerController& guest) {
	// Taken only at the end, so a guest who gave up costs no piece.
	if (auto* shelf = Shelf()) shelf->TakePiece(guest.CurrentFood().nameCode);
	if (const FoodInfor* hat = GamePlayConfig::Instance()->GetFoodInforByNameCode(takeItemOnHead)) guest.TakeItemOnHead(*hat);
	guest.Serve();
}
