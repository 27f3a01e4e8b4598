#pragma once
#include "engine/Tween.h"
#include "game/level/actors/CharacterBase.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/OrderPanel.h"

// A guest. It takes one item of its order after the other: goes where this is to be had, joins the line there, shows what it wants, and
// waits until somebody serves it or its patience ends. Then it leaves the hotel.
//
// In its room it lies in bed between its wishes; it stands beside the bed while it has one.
class CustomerController : public CharacterBase {
public:
	bool isMale = true;
	std::string soundHappy, soundAngry;
	Ref<OrderPanel> bubble;
	FIELDS_OF(CharacterBase, isMale, soundHappy, soundAngry, bubble)

	bool cusSmile = true; // it never waited long, except for paying

	void SetUpCus(std::vector<std::string> order, bool sleepsFirst);

	// ---- for the things of the hotel
	bool ReadyToSelect() const { return bubble->CanServe(); } // can be served now
	const FoodInfor& CurrentFood() const { return *currentFoodInfor; }
	const InteractToMove* Room() const { return roomUI.Get(); }
	void TalkWithStaff(); // until it is served
	// It got this room: pays for it, and goes there.
	void SetRoomInfor(InteractToMove& room);
	void AddCoinServeFood(); // before SetStatusServeDone
	void AddCoinCheckOut();  // the same
	void SetStatusServeDone(bool isShowHappy);

	// ---- for its line and its bubble
	bool WaitsInLine() const { return waits; }
	void TakePlace(int place, bool first); // the line moved
	bool ComesToLineOf(const FoodInfor& food) const;
	void SetStatusMissOrder(); // its patience ended
	void ShowMood();

	void OnPauseGame() override;
	void OnUnPause() override;
	void Disabled() override;

private:
	void GetActionByOrder();
	void GoToLine();
	void ArriveInLine();
	void StandInLine();
	void GoToRoom();
	void ArriveInRoom();
	void CallOrderDelay();
	void ShowBubbleOrder();
	void EndWish();
	void LeaveLine();
	void GoOn();
	void GoOut();
	void After(float seconds, std::function<void()> step);

	void HideCus(bool asleep = false); // in the bed
	void ShowCus();

	void Pay(int coins);

	std::vector<std::string> dataBaseFood; // the order
	size_t currentFoodIndex = 0;           // of the next item
	const FoodInfor* currentFoodInfor = nullptr;
	Ref<InteractToMove> roomUI;
	bool isInRoom = false, cusJustSleep = false, missOrder = false, leaves = false;
	bool waits = false, inPlace = false; // in its line, and there already
	int indexInDic = -1;
	bool isFirst = false;
	Tween next; // the step that comes after some time
};
