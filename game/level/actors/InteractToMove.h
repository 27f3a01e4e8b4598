#pragma once
#include "engine/Skeleton.h"
#include "engine/Tween.h"
#include "engine/ui/Image.h"
#include "game/level/actors/HotelRecords.h"
#include "game/level/actors/InteractItemBase.h"

class BagOrderItem;
class CustomerController;

// Guests who can be given a room: the first one of a line with this status.
struct InteractToMoveItemInfor {
	std::string nameCodeManager = "CheckIn";
	CharacterStatus targetStatus = CharacterStatus::CheckIn;
	bool onlyWhenOffered = true; // only while rooms show whether they are free
	FIELDS(nameCodeManager, targetStatus, onlyWhenOffered)
};

// A room of the hotel. While rooms show whether they are free, a tap on a free one gives it to the guest at the desk. How the room looks
// follows from its status alone.
class InteractToMove : public InteractItemBase {
public:
	std::string nameCodeOrder; // the kind of room, as guests ask for it
	std::vector<InteractToMoveItemInfor> data{{}};
	Ref<Object> idle, checkedin, dirty; // what lies in it; exactly one is seen
	Ref<Object> enable, full;           // the signs for choosing one
	Ref<Object> guest, sleep, cleaned;
	Ref<Skeleton> figure; // of the guest in the bed,
	Ref<Image> onHead;    // which keeps on what it has on its head
	FIELDS_OF(InteractItemBase, nameCodeOrder, data, idle, checkedin, dirty, enable, full, guest, sleep, cleaned, figure, onHead)

	void OnTouchButton() override;
	bool IsOpen() const; // in this level

	ItemStatus Status() const { return status; }
	void ChangeStatus(ItemStatus newStatus);

	void ShowStatusRoom(bool on); // the sign
	bool CheckRoomIsSelected() const { return hasSign; }
	void CleanRoom();
	BagOrderItem* Bag() const; // that its guest waits for; none: nobody has bags here
	// The guest lies in the bed, where it isn't seen otherwise, until GetUp. `asleep` also puts the light out.
	void LieDown(const std::string& drawing, bool asleep, const std::string& spriteOnHead = "");
	void GetUp();

	void Enabled() override;
	void Frame(float seconds) override;

private:
	void AnswerInBed();
	CustomerController* WhoWantsIt() const;
	void Show();
	ItemStatus status = ItemStatus::Free;
	bool hasSign = false;
	Tween sparkle;
};
