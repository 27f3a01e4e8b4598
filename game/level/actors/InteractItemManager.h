#pragma once
#include "game/base/SingletonOnce.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/StaffItem.h"

// Knows all things of the hotel that can be tapped: it stands on an object above them. Places are named by their position ids.
class InteractItemManager : public SingletonOnce<InteractItemManager> {
public:
	// It is this place's turn: lets the things there begin.
	void GetActionMainCharByPosId(int positionId) { BeginTurn(positionId, CharType::MainChar); }
	void GetActionReceptionByPosId(int positionId) { BeginTurn(positionId, CharType::Reception); }

	std::optional<int> GetPlaceOf(const std::string& item) const; // where the waiter gets it

	// ---- the signs by which the player chooses a room for a guest; rooms that aren't open yet have none
	void ShowRoomStatus();
	void HideRoomStatus();
	bool CheckHasRoomEnable() const; // they are shown
	std::vector<int> GetListRoom(ItemStatus status) const;
	std::vector<int> GetListRoomWaitingFor(const std::string& bagName) const;

	void Created() override;

private:
	void BeginTurn(int positionId, CharType who);

	std::vector<Ref<StaffItem>> listInteractItem;
	std::vector<Ref<InteractToMove>> listRoom;
};
