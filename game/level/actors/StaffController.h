#pragma once
#include "engine/Tween.h"
#include "game/level/actors/BubbleMainchar.h"
#include "game/level/actors/CharacterBase.h"

// Somebody whom the player steers: goes to the tapped places one after the other, and lets the things there do their work.
//
// A thing's part in it: a tap on it calls CachePositon (unless IsMaxCachePosition). Once it's its turn, it calls MoveCharacter with what
// happens on arrival. Work that takes time begins with DoingInTime and ends with SetAnimationAfterDoing and the status Free; so may work
// that takes none. Whoever arrives and gets nothing to do, or finds no thing there, is free again by itself.
class StaffController : public CharacterBase {
public:
	Ref<BubbleMainchar> bubble;
	Ref<Object> flashFx; // shown while the staff booster works
	FIELDS_OF(CharacterBase, bubble, flashFx)

	// ---- the tapped places, the one being served first
	bool IsMaxCachePosition() const; // no more taps are remembered
	void CachePositon(int positionId);
	void RemoveCachePositionWithId(int positionId); // all taps on it: there is nothing left to do
	void ClearCachePositon();
	bool IsContainPositon(int positionId) const;
	int GetNumPositon() const { return static_cast<int>(listCachePositionMove.size()); }
	const std::vector<int>& TappedPlaces() const { return listCachePositionMove; }
	// The player changed his mind: forgets all taps and stops on the way. Work that has begun goes on.
	void CancelMoves();

	// ---- for the things of the hotel
	bool MoveCharacter(int positionId, std::function<void()> onArrive = {}) override;
	void DoingInTime(float seconds); // works; nothing changes when it takes no time
	virtual void SetAnimationAfterDoing();
	// Can't do it: says so, and is free again afterwards. Show in the bubble what is missing before.
	void HandleDontHaveItem(std::function<void()> onFinish = {});

	// ---- for the level
	void UsingStaffRuntime(); // the staff booster begins, and ends
	void HideStaffRuntime();
	void PlayAnimWin(std::function<void()> onFinish = {});
	void PlayAnimLose(std::function<void()> onFinish = {});
	virtual void Refresh(); // before the next level in this place: nothing of this one goes on

	void Enabled() override;
	void Frame(float seconds) override;

protected:
	virtual void TakeTurn(int positionId) = 0; // asks the thing there to begin
	virtual void BeginAct() {}                 // the hands are needed
	void SetStatusDefault();

private:
	void ServeNext();
	void BecomeFree();
	void ShowResult(const std::string& animation, bool loop, std::function<void()> onFinish);

	std::vector<int> listCachePositionMove;
	bool busy = false; // working or saying that it can't
	Tween tweenResult;
};
