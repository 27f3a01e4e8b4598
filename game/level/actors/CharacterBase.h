#pragma once
#include <functional>
#include "engine/Skeleton.h"
#include "game/level/actors/HotelRecords.h"

class MoverItem;

// Somebody who walks through the hotel: a guest, the waiter, the receptionist. Their object has a Standing, and a Skeleton on it or
// below it.
//
// Places are always position ids, the numbers of the walk graph's points. Who walks moves the legs as fast as it goes, and stands
// idle after the arrival unless the arrival step lets it do something else. Being switched off ends the walk.
class CharacterBase : public Component {
public:
	float speedCharacter = 3; // hundreds of the hotel's units in a second; holds from the next walk on
	FIELDS_OF(Component, speedCharacter)

	virtual CharType Kind() const { return CharType::Customer; } // some ways are only known to the staff, or only to guests
	CharacterStatus status = CharacterStatus::None;
	void SetStatus(CharacterStatus newStatus) { status = newStatus; }

	int PositionId() const { return passed; } // where it stands, or the point that it passed last
	void PlaceAt(int positionId);             // at once; ends its walk
	bool IsRunning() const { return !route.empty(); }

	// Walks there by the shortest way from wherever it is. A new walk ends the present one, whose arrival step doesn't run then. Who
	// is there already arrives inside this call. False: there is no way, nothing happens, and the log says so.
	virtual bool MoveCharacter(int positionId, std::function<void()> onArrive = {});
	void Kill(); // stops where it is, without arriving

	// Sits on an animal or in a vehicle, doing nothing but this movement, until it rides on none.
	void Ride(MoverItem* mover, const std::string& movement = "");
	MoverItem* Vehicle() const { return vehicle.Get(); }
	Vec2 Seat() const { return vehicle ? seat : Vec2(); } // how far above its place it sits

	// ---- what it looks like
	void SetAnimation(const std::string& name, bool loop = true);
	void SetFlipXDirection(bool flipX); // true: looks to the right
	float GetTimeAnim(const std::string& name) const { return figure->Length(name); }
	Skeleton& Figure() const { return *figure; }

	// The level stands still, or goes on. Walk and figure wait by themselves; whoever has more that must wait overrides these and
	// calls them.
	virtual void OnPauseGame();
	virtual void OnUnPause();

	void Created() override; // subclasses call these
	void Enabled() override;
	void Disabled() override;
	void Frame(float seconds) override;

protected:
	std::string walkAnimation = "Walk";
	float walkAnimationSpeed = 2.5f; // at which its feet stay where they step
	void SetPace(float factor);      // of the present walk
	bool paused = false;             // the level stands still

private:
	std::vector<int> WayTo(int positionId);
	void TurnToNext(Vec2 from);
	void Step(float way);
	void Arrive();
	void ForgetWalk();
	void MatchLegs();

	Ref<Skeleton> figure;
	int passed = -1, towards = -1; // the ends of the line that it is on; the same while it stands on a point
	std::vector<int> route;        // the points still to come
	std::function<void()> onArrive;
	std::string moving; // the movement of its present way
	Ref<MoverItem> vehicle;
	std::string riding; // the movement in the saddle
	Vec2 seat;
	float walkSpeed = 0, pace = 1;
};
