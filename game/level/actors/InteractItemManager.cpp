/*
 * Gathers the staff items and rooms below its object once, when it is created, and answers
 * questions about them by walking through these lists. What is added below the object later isn't
 * in them.
 */
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/BagOrderItem.h"

void InteractItemManager::Created() {
	SingletonOnce::Created();
	object->EachBelow<StaffItem>([this](auto& item) { listInteractItem.push_back(&item); });
	object->EachBelow<InteractToMove>([this](auto& room) { listRoom.push_back(&room); });
}

// Several items can share a place: each one there that this character serves gets its turn.
void InteractItemManager::BeginTurn(int positionId, CharType who) {
	for (auto& item : listInteractItem)
		if (item->ServedBy() == who && item->PositionId() == positionId) item->BeginTurn();
}

std::optional<int> InteractItemManager::GetPlaceOf(const std::string& item) const {
	// The first item that trades in it wins, so the order below the object decides between two
	// places.
	for (auto& thing : listInteractItem)
		for (auto& trade : thing->Trades())
			if (trade.take == item) return thing->PositionId();
	return {};
}

void InteractItemManager::ShowRoomStatus() {
	for (auto& room : listRoom) room->ShowStatusRoom(true);
}
void InteractItemManager::HideRoomStatus() {
	for (auto& room : listRoom) room->ShowStatusRoom(false);
}
bool InteractItemManager::CheckHasRoomEnable() const {
	return std::any_of(listRoom.begin(), listRoom.end(), [](auto& room) { return room->CheckRoomIsSelected(); });
}
std::vector<int> InteractItemManager::GetListRoom(ItemStatus status) const {
	std::vector<int> places;
	// Rooms that aren't open are left out, whatever their status.
	for (auto& room : listRoom)
		if (room->Status() == status && room->IsOpen()) places.push_back(room->PositionId());
	return places;
}
std::vector<int> InteractItemManager::GetListRoomWaitingFor(const std::string& bagName) const {
	std::vector<int> places;
	// Only a bag with an order counts; a room without a bag is passed over.
	for (auto& room : listRoom)
		if (auto* bag = room->Bag(); bag && bag->HasOrder() && bag->GetBagName() == bagName) places.push_back(room->PositionId());
	return places;
}
