#pragma once
#include "engine/Tween.h"
#include "game/level/actors/CharacterBase.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/OrderPanel.h"

class MoverItemUsingStartUp;

// A guest. It takes one item of its order after the other: goes where this is to be had, joins the line there, shows what it wants, and
// waits until somebody serves it or its patience ends. Then it leaves the hotel.
//
// In its room it lies in bed between its wishes; it stands beside the bed while it has one. A special guest has no room: it takes a seat,
// and wants the rest of its order there.
class CustomerController : public CharacterBase {
public:
	bool isMale = true;
	std::string soundHappy, soundAngry;
	std::string bagName; // the item that its bag is; empty: the one that all have
	Ref<OrderPanel> bubble;
	Ref<Image> boneHead; // what it has put on its head
	FIELDS_OF(CharacterBase, isMale, soundHappy, soundAngry, bagName, bubble, boneHead)

	bool cusSmile = true;       // it never waited long, except for paying
	bool PaysWithSmile() const; // it smiles when it leaves, and that counts here

	// `isCounted`: the level waits until it has left.
	void SetUpCus(std::vector<std::string> order, bool sleepsFirst, bool isSpecial = false, bool isCounted = true);

	const std::vector<std::string>& Orders() const { return dataBaseFood; }
	// It brings something, which stands in the bubble of that order while this is large. Whoever serves the order gets it.
	void Bring(int order, const std::string& sprite);
	std::string Brings() const;                          // with what it wants now; empty: nothing
	static inline Signal<CustomerController&> onCame;    // one who counts: its number is dataCount.num_cus
	static inline Signal<CustomerController&> onBrought; // served, in time for the level; the bubble is still there

	// ---- for the things of the hotel
	bool ReadyToSelect() const { return bubble->CanServe(); } // can be served now
	bool IsInRoom() const { return isInRoom; }
	bool IsHappyInRoom() const; // it got what it wanted, and still stands there
	const FoodInfor& CurrentFood() const { return *currentFoodInfor; }
	const InteractToMove* Room() const { return roomUI.Get(); }
	bool MayGetRoom() const { return !roomUI && !isSpecial && !missOrder; }
	void TalkWithStaff(); // until it is served
	// It got this room: pays for it, and goes there.
	void SetRoomInfor(InteractToMove& room);
	void Serve();    // it got what it wants, and pays
	void CheckOut(); // it pays for its room, and leaves
	void SetStatusServeDone(bool isShowHappy);
	void TakeItemOnHead(const FoodInfor& food);
	// The waiter takes its animal away. If the next line is full then, it waits where this item is to be had.
	void TransferMoverToMainChar(const std::string& ifNotEnoughPosition);
	void LeaveWith(MoverItem* mover); // none: it is gone at once

	// ---- for its line and its bubble
	bool WaitsInLine() const { return waits; }
	void TakePlace(int place, bool first); // the line moved
	bool ComesToLineOf(const FoodInfor& food) const;
	void SetStatusMissOrder(); // its patience ended
	void ShowMood();

	static inline Signal<> onStorageBag, onFinishHappy; // somebody put down its bag, or was served and goes on

	void Frame(float seconds) override;
	void OnPauseGame() override;
	void OnUnPause() override;
	void Disabled() override;

private:
	void GetActionByOrder();
	void GoToLine();
	void ArriveInLine();
	void StandInLine();
	void TakeSeat();
	void StorageBag();
	void WaitForSomething();
	void GoToRoom();
	void ArriveInRoom();
	void SetStatusFirstGoRoom();
	void CallOrderDelay();
	void ShowBubbleOrder();
	void EndWish();
	void LeaveLine();
	void GoOn();
	void GoOut();
	void CallCusGoOut();
	void After(float seconds, std::function<void()> step);
	void AsSoonAs(std::function<bool()> ready, std::function<void()> step);

	void HideCus(bool asleep = false); // in the bed
	void ShowCus();

	bool IsNextLineFull() const;

	std::vector<std::string> dataBaseFood; // the order
	size_t currentFoodIndex = 0;           // of the next item
	const FoodInfor* currentFoodInfor = nullptr;
	size_t bringsWith = 0; // the item after which it is given; 0: it brings nothing
	std::string brings;
	Ref<InteractToMove> roomUI;
	bool isSpecial = false, isCounted = true;
	const CusOrderSpecialData* seat = nullptr; // of a special guest, once it has taken it
	bool isInRoom = false, hasLeftRoom = false, cusJustSleep = false, missOrder = false, leaves = false;
	bool waits = false, inPlace = false; // in its line, and there already
	std::string currentDic;              // its line
	int indexInDic = -1;
	bool isFirst = false;
	Tween next;                  // the step that comes after some time,
	std::function<bool()> ready; // or as soon as this is so
	std::function<void()> whenReady;
};
