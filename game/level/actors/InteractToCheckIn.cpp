#include "game/level/actors/InteractToCheckIn.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/TouchHelper.h"

void InteractToCheckIn::DoWork() {
	ReceptionistController& receptionist = *ReceptionistController::Instance();
	CustomerController* guest = CustomerManager::Instance()->GetFirstCusCheckIn(nameCodeManagerCus);
	if (!guest) return receptionist.HandleDontHaveItem();

	InteractItemManager& hotel = *InteractItemManager::Instance();
	bool knowsRooms = hotel.CheckHasRoomEnable(); // the player was shown the signs before, and still didn't choose
	hotel.ShowRoomStatus();
	guest->TalkWithStaff();
	std::vector<int> freeRooms = hotel.GetListRoom(ItemStatus::Free);
	if (freeRooms.empty()) {
		TouchHelper::ShowTouchListId(hotel.GetListRoom(ItemStatus::Dirty));
		receptionist.bubble->ShowBubbleDontHaveRoom();
		return receptionist.HandleDontHaveItem();
	}
	if (knowsRooms) TouchHelper::ShowTouchListId(freeRooms);
	receptionist.BecomeFree();
	receptionist.SetAnimTalkWithCus();
}
