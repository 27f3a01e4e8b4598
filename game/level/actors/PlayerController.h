#pragma once
#include "game/level/actors/HandInfor.h"
#include "game/level/actors/StaffController.h"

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
	void TakeItemToHand(const FoodInfor& food); // into the first free one; not after the level's end
	void RemoveHandItem(const std::string& nameCode);
	void RemoveHand(HandType hand); // the player throws it away, which counts

	void HandleHandFull(); // he can't take more: says so, and is free again afterwards
	void ShowFxClean();
	void HideFxClean();

	void SetAnimationAfterDoing() override;
	void Refresh() override;
	void Enabled() override;

protected:
	void TakeTurn(int positionId) override;
	void BeginAct() override;

private:
	void ShowHands(bool shown = true);
	static inline Ref<PlayerController> instance;
};
