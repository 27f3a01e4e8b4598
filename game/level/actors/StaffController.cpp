/*
 * Turns remembered taps into walks and work, one place at a time. Frame takes the first tap once
 * the status is Free, ServeNext gives that place its turn, and MoveCharacter runs the place's work
 * on arrival. The status says whether the next turn may begin, while busy tells work in progress
 * from a turn that led to nothing. As long as serving is set, it equals the first tap in the list.
 */
#include "game/level/actors/StaffController.h"
#include "engine/Contains.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"

StaffController::StaffController() {
	walkAnimation = "Run";
	walkAnimationSpeed = 5;
}

void StaffController::Enabled() {
	CharacterBase::Enabled();
	boosted = GamePlayManager::boostData.superStaff;
	SetOwnSpeed();
	if (flashFx) flashFx->SetActive(boosted);
	Figure().Restart();
	BecomeFree();
}
void StaffController::Disabled() {
	CharacterBase::Disabled();
	tweenResult.Kill();
	listCachePositionMove.clear();
	serving.reset();
	if (bubble) bubble->Hide();
}

void StaffController::SetOwnSpeed() { speedCharacter = boosted ? boostSpeed : speed; }

// ---- the tapped places

bool StaffController::IsMaxCachePosition() const {
	return static_cast<int>(listCachePositionMove.size()) >= GamePlayDataManager::generalData.maxCacheCharPosition;
}
void StaffController::CachePositon(int positionId) { listCachePositionMove.push_back(positionId); }
// With taps 3, 5, 3, 7, 3, removing 3 up to 7 leaves 5, 7, 3. An empty upTo equals no tap, so the
// search runs to the end and all taps on the place go, as they do when upTo isn't tapped.
void StaffController::RemoveCachePositionWithId(int positionId, std::optional<int> upTo) {
	auto& taps = listCachePositionMove;
	auto end = std::find(taps.begin(), taps.end(), upTo);
	// Forgetting serving here keeps LeaveServed from erasing the tap of another place, which may
	// be the first one now.
	taps.erase(std::remove(taps.begin(), end, positionId), end);
	if (serving == positionId) serving.reset();
}
bool StaffController::IsContainPositon(int positionId) const { return Contains(listCachePositionMove, positionId); }
bool StaffController::IsCalledElsewhere(int positionId) const {
	return std::ranges::any_of(listCachePositionMove, [positionId](int place) { return place != positionId; });
}
// Only a walk is broken off. Work that has begun keeps its status and frees him itself when it
// ends.
void StaffController::CancelMoves() {
	listCachePositionMove.clear();
	serving.reset();
	if (!IsRunning()) return;
	Kill();
	BecomeFree();
}

void StaffController::Frame(float seconds) {
	CharacterBase::Frame(seconds);
	auto& taps = listCachePositionMove;
	if (status == CharacterStatus::Free && !taps.empty() && !MustWaitFor(taps.front())) ServeNext();
}
// Three things can follow a turn: he walks, and the tap stays until he arrives; he works on the
// spot, and is freed later; or nothing began, and he is freed here, so that the next tap gets its
// turn in a later frame.
void StaffController::ServeNext() {
	status = CharacterStatus::Working;
	busy = false;
	serving = listCachePositionMove.front();
	Guarded(object, "turn", [&] { TakeTurn(*serving); });
	if (IsRunning()) return;
	LeaveServed();
	if (status == CharacterStatus::Working && !busy) BecomeFree();
}
// Served or not, its tap is used up.
void StaffController::LeaveServed() {
	// Emptying serving in the same step makes a second call harmless: one turn uses up one tap.
	if (std::exchange(serving, {})) listCachePositionMove.erase(listCachePositionMove.begin());
}

bool StaffController::MoveCharacter(int positionId, std::function<void()> onArrive) {
	return CharacterBase::MoveCharacter(positionId, [this, onArrive = std::move(onArrive)] {
		// The tap goes before onArrive runs, so that the work there sees only the taps that are
		// still to be served.
		LeaveServed();
		busy = false;
		if (onArrive) Guarded(object, "arrival", onArrive);
		// Work that took no time has set the status to Free already, and work that takes time has
		// set busy. What is left is an arrival that led to nothing.
		if (status == CharacterStatus::Working && !busy && !IsRunning()) BecomeFree();
	});
}

// ---- at work

void StaffController::DoingInTime(float seconds) {
	// Without busy set, work of no time leaves nothing behind that would have to be undone.
	if (seconds <= 0) return;
	busy = true;
	FreeHands();
	SetAnimation("Job");
}
void StaffController::SetAnimationAfterDoing() { SetAnimation("Idle"); }
void StaffController::BecomeFree() {
	if (GamePlayManager::hasGameResult) return; // work that ends now doesn't interrupt the joy
	status = CharacterStatus::Free;
	busy = false;
	SetAnimationAfterDoing();
	// Listeners hear of it only when no tap is left, not after each place.
	if (listCachePositionMove.empty()) onFinishAction(*this);
}
void StaffController::HandleDontHaveItem(std::function<void()> onFinish) {
	// In this case onFinish isn't called at all.
	if (busy || IsRunning()) return; // whoever tapped meanwhile doesn't interrupt
	status = CharacterStatus::Working;
	busy = true;
	FreeHands();
	SetAnimation("Fail", false);
	Figure().Once("Fail", [this, onFinish = std::move(onFinish)] {
		BecomeFree();
		if (bubble) bubble->Hide();
		if (onFinish) onFinish();
	});
}

// ---- booster and result

void StaffController::UsingStaffRuntime() {
	// The old value decides, so a second call doesn't double the pace again.
	if (std::exchange(boosted, true)) return;
	if (flashFx) flashFx->SetActive(true);
	if (status == CharacterStatus::Drive) return; // no animal runs faster for it
	SetOwnSpeed();
	// 2 is the ratio of the default speeds, 10 to 5; HideStaffRuntime takes it back with one half.
	SetPace(2);
}
void StaffController::HideStaffRuntime() {
	if (!std::exchange(boosted, false)) return;
	if (flashFx) flashFx->SetActive(false);
	if (status == CharacterStatus::Drive) return;
	SetOwnSpeed();
	SetPace(.5f);
}

void StaffController::PlayAnimWin(std::function<void()> onFinish) { ShowResult("Win", true, std::move(onFinish)); }
void StaffController::PlayAnimLose(std::function<void()> onFinish) { ShowResult("Lose", false, std::move(onFinish)); }
void StaffController::ShowResult(const std::string& animation, bool loop, std::function<void()> onFinish) {
	// This comes before the status None, since it can set the status to Free, and then Frame would
	// serve new taps during the result.
	CancelMoves();
	status = CharacterStatus::None;
	Ride(nullptr);
	FreeHands();
	if (bubble) bubble->Hide();
	OnUnPause(); // the level may stand still already
	SetAnimation(animation, loop);
	if (onFinish) tweenResult = Later(this, GetTimeAnim(animation), std::move(onFinish)).Real();
}
