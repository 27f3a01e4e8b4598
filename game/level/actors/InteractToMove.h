#pragma once
#include "engine/Skeleton.h"
#include "engine/Tween.h"
#include "game/level/actors/HotelRecords.h"
#include "game/level/actors/InteractItemBase.h"

// A room of the hotel. While rooms show whether they are free, a tap on a free one gives it to the guest at the desk. How the room looks
// follows from its status alone.
class InteractToMove : public InteractItemBase {
public:
	std::string nameCodeOrder;                  // the kind of room, as guests ask for it
	std::string nameCodeManagerCus = "CheckIn"; // the line of those who want one
	Ref<Object> idle, checkedin, dirty;         // what lies in it; exactly one is seen
	Ref<Object> enable, full;                   // the signs for choosing one
	Ref<Object> guest, sleep, cleaned;
	Ref<Skeleton> figure; // of the guest in the bed
	FIELDS_OF(
		InteractItemBase, nameCodeOrder, nameCodeManagerCus, idle, checkedin, dirty, enable, full, guest, sleep, cleaned, figure)

	void OnTouchButton() override;
	bool IsOpen() const; // in this level

	RoomInfor Infor() const;
	ItemStatus Status() const { return status; }
	void ChangeStatus(ItemStatus newStatus);

	void ShowStatusRoom(bool on); // the sign
	bool CheckRoomIsSelected() const { return hasSign; }
	void ShowAnimClean();
	// The guest lies in the bed, where it isn't seen otherwise, until GetUp. `asleep` also puts the light out.
	void LieDown(const std::string& drawing, bool asleep);
	void GetUp();

	void Enabled() override;
	void Frame(float seconds) override;

private:
	void Show();
	ItemStatus status = ItemStatus::Free;
	bool hasSign = false;
	Tween sparkle;
};
