#pragma once
#include "engine/Callback.h"
#include "engine/Tween.h"
#include "game/level/actors/BubbleMainchar.h"
#include "game/level/actors/CharacterBase.h"

// Somebody whom the player steers: goes to the tapped places one after the other, and lets the things there do their work.
//
// A thing's part in it: a tap on it calls CachePositon, unless IsMaxCachePosition. When it's its turn, it calls MoveCharacter with what
// happens on arrival. Work that takes time begins with DoingInTime and ends with BecomeFree. Whoever finds nothing to do, on his turn
// or on arrival, is free again by himself.
class StaffController : public CharacterBase {
public:
	float speed = 5, boostSpeed = 10; // the second one while the staff booster works
	Ref<BubbleMainchar> bubble;
	Ref<Object> flashFx; // shown while the staff booster works
	FIELDS_OF(CharacterBase, speed, boostSpeed, bubble, flashFx)
	StaffController();

	CharType Kind() const override { return CharType::MainChar; }

	// ---- the tapped places, the one being served first
	bool IsMaxCachePosition() const; // no more taps are remembered
	void CachePositon(int positionId);
	// All taps on it, or those before the first one on `upTo`: there is nothing left to do.
	void RemoveCachePositionWithId(int positionId, std::optional<int> upTo = {});
	bool IsContainPositon(int positionId) const;
	bool IsCalledElsewhere(int positionId) const; // other places than this one are tapped, too
	const std::vector<int>& TappedPlaces() const { return listCachePositionMove; }
	void CancelMoves(); // forgets all taps and stops on the way; work that has begun goes on

	// ---- for the things of the hotel
	bool MoveCharacter(int positionId, std::function<void()> onArrive = {}) override;
	void DoingInTime(float seconds); // works; nothing changes if it takes no time
	void BecomeFree();               // the work is done: idle, and ready for the next place
	// Can't do it: says so, and is free again before `onFinish`. Show what is missing in the bubble first.
	void HandleDontHaveItem(std::function<void()> onFinish = {});

	static inline Signal<StaffController&> onFinishAction; // all that was tapped is done

	// ---- for the level
	void UsingStaffRuntime(); // the staff booster begins,
	void HideStaffRuntime();  // and ends
	void PlayAnimWin(std::function<void()> onFinish = {});
	void PlayAnimLose(std::function<void()> onFinish = {});

	// Being switched off and on is the reset: nothing of the last level goes on.
	void Enabled() override;
	void Disabled() override;
	void Frame(float seconds) override;

protected:
	virtual bool MustWaitFor(int) const { return false; } // what is to be done at this place shows in a moment
	virtual void TakeTurn(int positionId) = 0;            // asks the thing there to begin
	virtual void FreeHands() {}                           // for a movement that needs them,
	void SetOwnSpeed();
	virtual void SetAnimationAfterDoing(); // and back to standing there with everything in them

private:
	void ServeNext();
	void LeaveServed();
	void ShowResult(const std::string& animation, bool loop, std::function<void()> onFinish);

	std::vector<int> listCachePositionMove;
	std::optional<int> serving; // the place on whose turn he is, until he arrives
	bool busy = false;          // works, or says that it can't be done
	bool boosted = false;
	Tween tweenResult;
};
