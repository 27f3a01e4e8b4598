/*
 * Links a tap on a thing to the person who serves it. A tap only puts the place in that person's
 * list; BeginTurn sends them there, and Arrive decides on the spot between DoWork and a refusal.
 * WorkInTime then keeps the person, the timer and the thing's looks in step.
 */
#include "game/level/actors/StaffItem.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/ShowFoodTimer.h"
#include "game/level/actors/StateFlow.h"

StaffController& StaffItem::Staff() const {
	if (ServedBy() == CharType::MainChar) return *PlayerController::Instance();
	return *ReceptionistController::Instance();
}

void StaffItem::OnTouchButton() {
	if (TakesTap() && !Staff().IsMaxCachePosition()) Staff().CachePositon(PositionId());
}
void StaffItem::BeginTurn() {
	// If the turn isn't taken nobody starts to walk, and StaffController uses up the tap and goes
	// on.
	if (TakesTurn()) Staff().MoveCharacter(ServePostion(), [this] { Arrive(); });
}
void StaffItem::Arrive() {
	auto item = ItemRequired();
	// An empty name needs no look at the hands; no value at all means that there is nothing to do.
	if (item && (item->empty() || PlayerController::Instance()->CheckHasItem(*item))) return DoWork();
	StaffController& staff = Staff();
	if (const FoodInfor* food = item ? GamePlayConfig::Instance()->GetFoodInforByNameCode(*item) : nullptr)
		staff.bubble->ShowBubbleFood(*food);
	else if (ServedBy() == CharType::MainChar) {
		staff.bubble->ShowBubbleHand();
		// Further taps on this place would be in vain too, so they are dropped. After a missing
		// food they stay, as he may hold it by then.
		staff.RemoveCachePositionWithId(PositionId());
	}
	staff.HandleDontHaveItem([this] { GoBack(); });
}

// The requirement is asked for anew, so call this before changing what it depends on.
void StaffItem::UseItem() { PlayerController::Instance()->RemoveHandItem(ItemRequired().value_or("")); }

void StaffItem::WorkInTime(std::function<void()> finish) {
	auto* timer = object->GetBelow<ShowFoodTimer>();
	auto* looks = Get<StateFlow>();
	float seconds = timer ? timer->GetTimeOf(object->name) : 0;
	Staff().DoingInTime(seconds);
	if (looks) looks->GoOn(seconds);
	// The looks move on twice, into the work and out of it. Without a timer both happen inside
	// this call. If the level ends first, the timer never calls this.
	auto done = [this, looks, finish = std::move(finish)] {
		if (looks) looks->GoOn();
		Staff().BecomeFree();
		finish();
	};
	timer ? timer->Play(seconds, done) : done();
}
