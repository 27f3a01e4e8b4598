/*
 * Walks a character from point to point and keeps its animation in step with walking, riding and
 * pauses. MoveCharacter chooses the route, TurnToNext begins each leg, and Frame steps along until
 * Arrive calls back. `passed` and `towards` are the ends of the present leg; they are equal when
 * the character stands on a point, and differ after a stop between two, from where WayTo can go
 * on.
 */
#include "game/level/actors/CharacterBase.h"
#include "engine/World.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/MoverItem.h"
#include "game/level/actors/PathController.h"
#include "game/level/actors/Standing.h"

static PathController& Paths() { return *Ref(PathController::Instance()); }

void CharacterBase::Created() { figure = object->GetBelow<Skeleton>(); }
void CharacterBase::Enabled() {
	GamePlayManager::onGamePause.Add<&CharacterBase::OnPauseGame>(this);
	GamePlayManager::onUnPause.Add<&CharacterBase::OnUnPause>(this);
	// Who is enabled during a pause has missed its event and would walk on.
	GamePlayManager::Instance()->IsPause() ? OnPauseGame() : OnUnPause();
}
void CharacterBase::Disabled() {
	GamePlayManager::onGamePause.Remove<&CharacterBase::OnPauseGame>(this);
	GamePlayManager::onUnPause.Remove<&CharacterBase::OnUnPause>(this);
	ForgetWalk();
	// Before Ride(nullptr), which forgets the vehicle.
	if (vehicle) vehicle->OnMoveEnd();
	Ride(nullptr);
}

void CharacterBase::OnPauseGame() {
	paused = true;
	MatchLegs();
}
void CharacterBase::OnUnPause() {
	paused = false;
	MatchLegs();
}

void CharacterBase::SetAnimation(const std::string& name, bool loop) {
	// On a vehicle the riding animation replaces whatever was asked for.
	if (vehicle)
		figure->Loop(riding);
	else
		loop ? figure->Loop(name) : figure->Once(name);
	MatchLegs();
}
void CharacterBase::SetFlipXDirection(bool flipX) { figure->mirrored = flipX; }
void CharacterBase::MatchLegs() {
	bool walks = IsRunning() && figure->animation == walkAnimation;
	// The legs keep up with the ground: at twice `walkAnimationSpeed` they move twice as fast.
	// Other animations run at their normal speed.
	figure->speed = paused ? 0 : walks ? walkSpeed * pace / walkAnimationSpeed : 1;
}

// ---- riding

void CharacterBase::Ride(MoverItem* mover, const std::string& movement) {
	if (!vehicle && !mover) return;
	// The old seat's offset comes off before the new one is added, or the figure would shift
	// further with each ride.
	figure->object->at = figure->object->at - Seat();
	vehicle = mover;
	riding = movement;
	if (mover) seat = mover->Seat();
	figure->object->at = figure->object->at + Seat();
	if (auto* standing = Get<Standing>()) standing->ground = mover ? mover->InFront() : 0;
	SetAnimation("Idle");
}

// ---- walking

void CharacterBase::PlaceAt(int positionId) {
	Kill();
	// Equal, so the next walk starts from this point and not from a leg left half done.
	passed = towards = positionId;
	Paths().Put(*object, Paths().PlaceOf(positionId));
}

void CharacterBase::ForgetWalk() {
	route.clear();
	onArrive = {};
}
void CharacterBase::Kill() {
	// Whoever waits for the arrival isn't called any more.
	ForgetWalk();
	if (figure->animation == moving) SetAnimation("Idle");
}

// Who is between two points goes on or turns round, whichever is shorter.
std::vector<int> CharacterBase::WayTo(int positionId) {
	auto& paths = Paths();
	auto onwards = paths.CalculatorPath(towards, positionId, Kind());
	if (passed == towards) return onwards;
	Vec2 place = paths.PlaceOf(*object);
	auto back = paths.CalculatorPath(passed, positionId, Kind());
	auto lengthOf = [&](const std::vector<int>& way) {
		// Either way begins with the end of the leg it heads for. After 4 of 10 units a goal at
		// `passed` is 4 away by turning round, but 6 + 10 by going on. No way counts as endless,
		// so it loses against one that exists.
		return way.empty() ? std::numeric_limits<float>::infinity() : Length(paths.PlaceOf(way[0]) - place) + paths.Length(way);
	};
	if (lengthOf(back) >= lengthOf(onwards)) return onwards;
	// The leg is now walked the other way, so that the route begins at `towards` again.
	std::swap(passed, towards);
	return back;
}

bool CharacterBase::MoveCharacter(int positionId, std::function<void()> arrive) {
	std::vector<int> way = WayTo(positionId);
	// Tested before ForgetWalk, so a goal that can't be reached leaves the present walk and its
	// callback alone.
	if (way.empty()) {
		Log::Error(object->Path() + " finds no way to " + std::to_string(positionId));
		return false;
	}
	ForgetWalk();
	onArrive = std::move(arrive);
	// On a point the way begins with that point itself. Between two points its first one has still
	// to be reached and stays. If nothing is left, the character is there already, and `arrive`
	// runs before this returns.
	if (passed == towards) way.erase(way.begin());
	if (way.empty()) {
		Arrive();
		return true;
	}
	route = std::move(way);
	walkSpeed = speedCharacter;
	// Each walk starts at the normal pace, so SetPace has to come after MoveCharacter.
	pace = 1;
	TurnToNext(Paths().PlaceOf(*object));
	return true;
}
void CharacterBase::SetPace(float factor) {
	pace = factor;
	MatchLegs();
}

void CharacterBase::TurnToNext(Vec2 from) {
	towards = route.front();
	moving = Paths().MoveBetween(passed, towards);
	if (moving.empty()) moving = walkAnimation;
	SetAnimation(moving);
	// The tolerance keeps small differences from turning the figure on a leg straight up or down.
	SetFlipXDirection(from.x <= Paths().PlaceOf(towards).x + .01f);
}

void CharacterBase::Frame(float) {
	if (IsRunning() && !paused) Step(walkSpeed * pace * 100 * World::Get().realStep);
}
void CharacterBase::Step(float way) {
	auto& paths = Paths();
	Vec2 place = paths.PlaceOf(*object);
	while (IsRunning()) {
		Vec2 next = paths.PlaceOf(towards), rest = next - place;
		float length = Length(rest);
		if (length > way) return paths.Put(*object, place + rest * (way / length));
		// What is left of the step goes into the next leg: of 10 units with 4 to the point, 6 go
		// on behind it. Otherwise the character would halt briefly at each point.
		way -= length;
		place = next;
		passed = towards;
		route.erase(route.begin());
		if (IsRunning()) TurnToNext(place);
	}
	paths.Put(*object, place);
	Arrive();
}
void CharacterBase::Arrive() {
	// Taken out before the call, because `arrive` may start a new walk with a callback of its own.
	// For the same reason the figure only becomes idle afterwards, if it doesn't walk again and
	// still shows the walk's animation.
	auto arrive = std::exchange(onArrive, {});
	if (arrive) arrive();
	if (!IsRunning() && figure->animation == moving) SetAnimation("Idle");
}
