/*
 * Fits the bubble to one guest: it finds the place, shows the order large or small, and ties the
 * moods to the guest's smile and angry sound. ShowOrder must set the owner before Open, since Open
 * runs Begin, Timer and PatienceUpgrade, which all ask the owner. ShowSmall can change the size
 * later without touching the patience.
 */
#include "game/level/actors/OrderPanel.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/actors/CustomerController.h"
#include "game/ui/AudioManager.h"

void OrderPanel::ShowOrder(CustomerController& guest, const FoodInfor& food, bool small) {
	owner = &guest;
	hasJustRemoveSmile = false;
	inRoom = guest.IsInRoom();
	// A room at x 200 with its guest at 150 gives -1, so the bubble goes to the left, away from
	// the bed, and its pictures are mirrored.
	float side = inRoom && guest.Room()->object->WorldAt().x > guest.object->WorldAt().x ? -1 : 1; // where the bed is
	object->at = inRoom ? Vec2{besideGuest.x * side, besideGuest.y} : aboveGuest + guest.Seat();
	imgIce->sprite = inRoom ? "order-side-ice" : "order-ice";
	imgIce->object->scale.x = side;
	Open(food);
	// The opposite of what is wanted, so that ShowSmall doesn't take a new order for no change and
	// return early.
	isSmall = !small;
	ShowSmall(small);
	if (!small) onShowOrder(*this);
}
void OrderPanel::ShowSmall(bool small) {
	if (std::exchange(isSmall, small) == small) return;
	constexpr float Size = .5f;
	imgBg->sprite = small ? "order-small" : inRoom ? "order-side" : "order";
	// The whole bubble shrinks to .5 below, so a background scaled by 2 keeps its size.
	imgBg->object->scale = small ? Vec2{1 / Size, 1 / Size} : Vec2{imgIce->object->scale.x, 1};
	bool paysWithSmile = Food().cusStatus == CharacterStatus::CheckOut && owner->PaysWithSmile();
	imgFood->object->SetActive(!small);
	ShowHeart(paysWithSmile && !small);
	imgBrings->sprite = small ? "" : owner->Brings();
	ScaleTo(small ? Size : 1);
}

// ---- patience

const TimeOrder& OrderPanel::Timer() const {
	auto& config = GamePlayDataManager::timeConfig;
	return owner->IsInRoom() ? config.timeOrderFood : config.timeOrderRoom;
}
std::string OrderPanel::PatienceUpgrade() const {
	return owner->IsInRoom() ? owner->Room()->object->name : OrderBubble::PatienceUpgrade();
}
void OrderPanel::Begin(BubbleStatus mood) {
	OrderBubble::Begin(mood);
	// The exchange is true only if there was a smile to lose, so a rocket gives back no more than
	// this order took.
	if (mood == BubbleStatus::Sad && Food().cusStatus != CharacterStatus::CheckOut && std::exchange(owner->cusSmile, false))
		hasJustRemoveSmile = true;
	if (mood == BubbleStatus::Angry && !owner->soundAngry.empty()) AudioManager::PlayAudio(owner->soundAngry);
	owner->ShowMood();
}
void OrderPanel::OnUsingRocket() {
	// Before the base call, whose Begin makes the owner show its mood.
	if (std::exchange(hasJustRemoveSmile, false)) owner->cusSmile = true;
	if (!owner->soundAngry.empty()) AudioManager::StopSingleAudio(owner->soundAngry);
	OrderBubble::OnUsingRocket();
}
void OrderPanel::OnMissOrder() { owner->SetStatusMissOrder(); }
