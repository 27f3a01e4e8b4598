#pragma once
#include "game/level/actors/HandInfor.h"
#include "game/level/actors/StaffController.h"

class MoverItemUsingStartUp;

// The waiter. He carries up to two things; the hands panel shows the same. His template is prefabs/level/mainchar.
class PlayerController : public StaffController {
public:
	static PlayerController* Instance() { return instance.Get(); } // of the running level

	std::vector<Ref<HandInfor>> listHand; // left, right
	Ref<Object> cleaningFx;
	FIELDS_OF(StaffController, listHand, cleaningFx)

	// ---- his hands
	bool CheckHandIsFull() const;
	bool CheckHasItem(const std::string& nameCode) const;
	std::string PictureIn(HandType type) const;                          // empty: the hand is
	void TakeItemToHand(const FoodInfor& food, bool madeInTime = false); // into the first free one; not after the level's end
	void ChangeItemInHand(const std::string& from, const FoodInfor& to); // after work
	void RemoveHandItem(const std::string& nameCode);
	void RemoveHand(HandType type); // the player throws away what it holds, which counts, or is shown where it belongs

	void HandleHandFull(); // he can't take more: says so, and is free again afterwards
	void DriveCarToStorage(MoverItemUsingStartUp& mover, int positionId); // it stands there; he rides it away, and runs back
	void ShowFxClean();                                                   // until he does something else

	bool MustWaitFor(int positionId) const override;
	void Enabled() override;
	void Disabled() override;

protected:
	void TakeTurn(int positionId) override;
	void FreeHands() override;
	void SetAnimationAfterDoing() override;

private:
	void LeaveCar();
	void HideFxClean();
	HandInfor* HandWith(const std::string& nameCode) const;
	void ShowHands();
	bool needsHands = false; // for what he does now
	static inline Ref<PlayerController> instance;
};
