/*
 * Keeps what the waiter holds, shows it on raised trays, and lets him ride a vehicle away. Taking,
 * changing and removing things go through listHand and end in ShowHands, which brings arms and
 * pictures in line with it. FreeHands sets needsHands, which hides the trays during work, and
 * SetAnimationAfterDoing clears it. A ride goes from DriveCarToStorage to LeaveCar, which restores
 * his status, speed and hands.
 */
#include "game/level/actors/PlayerController.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/MoverItemUsingStartUp.h"
#include "game/level/actors/TouchHelper.h"

void PlayerController::Enabled() {
	instance = this;
	StaffController::Enabled();
}
void PlayerController::Disabled() {
	StaffController::Disabled();
	// Emptied here, so that he carries nothing when he is switched on again.
	for (auto& hand : listHand) hand->RevokeHand();
}
bool PlayerController::MustWaitFor(int positionId) const {
	auto guests = CustomerManager::Instance();
	return guests && guests->IsBeingLeft(positionId);
}
void PlayerController::TakeTurn(int positionId) {
	if (auto things = InteractItemManager::Instance()) things->GetActionMainCharByPosId(positionId);
}

// ---- what he carries

HandInfor* PlayerController::HandWith(const std::string& nameCode) const {
	// The first match counts: with the same thing in both hands, only one of them is changed or
	// removed by a call.
	for (auto& hand : listHand)
		if (hand->Item() && hand->Item()->nameCode == nameCode) return hand.Get();
	return nullptr;
}
bool PlayerController::CheckHasItem(const std::string& nameCode) const { return HandWith(nameCode); }
bool PlayerController::CheckHandIsFull() const {
	// For an empty list this is true, so a waiter without hands counts as full.
	return std::all_of(listHand.begin(), listHand.end(), [](auto& hand) { return hand->Item(); });
}

std::string PlayerController::PictureIn(HandType type) const {
	for (auto& hand : listHand)
		if (hand->handType == type && hand->Item()) return hand->imgHand->sprite;
	return "";
}

void PlayerController::TakeItemToHand(const FoodInfor& food, bool madeInTime) {
	if (GamePlayManager::hasGameResult) return;
	auto free = std::find_if(listHand.begin(), listHand.end(), [](auto& hand) { return !hand->Item(); });
	// With no free hand the item is not taken: the log gets an entry and the hands stay as they
	// are.
	if (free == listHand.end()) return Log::Error("no hand is free for " + food.nameCode);
	(*free)->Take(food, APIManager::GetNameFoodCustom(food), madeInTime);
	ShowHands();
}
void PlayerController::ChangeItemInHand(const std::string& from, const FoodInfor& to) {
	// The new thing stays in the same hand and counts as made in time. If the old one isn't held,
	// nothing changes.
	if (HandInfor* hand = HandWith(from)) hand->Take(to, APIManager::GetNameFoodCustom(to), true);
	ShowHands();
}
void PlayerController::RemoveHandItem(const std::string& nameCode) {
	if (HandInfor* hand = HandWith(nameCode)) hand->RevokeHand();
	ShowHands();
}
// Where what can't be thrown away belongs.
static std::vector<int> PlacesFor(const FoodInfor& item) {
	return item.isBag ? InteractItemManager::Instance()->GetListRoomWaitingFor(item.nameCode) : std::vector{item.touchId};
}
void PlayerController::RemoveHand(HandType type) {
	for (auto& hand : listHand) {
		if (hand->handType != type || !hand->Item()) continue;
		// Returns with the hand still full, and nothing is counted as thrown away.
		if (hand->Item()->isTrash || hand->Item()->isBag) return TouchHelper::ShowTouchListId(PlacesFor(*hand->Item()));
		hand->RevokeHand();
		ShowHands();
		GamePlayManager::Instance()->HandleTrashItem();
	}
}
// Each thing lies on a tray that its hand holds up. Movements that need the hands make both disappear for their time.
void PlayerController::ShowHands() {
	for (auto& hand : listHand) {
		bool left = hand->handType == HandType::Left, holds = !needsHands && hand->Item();
		// Each arm has its own track, so one tray can go up or down while the other stays.
		int track = left ? 1 : 2;
		holds ? Figure().Loop(left ? "Hand_left_middle" : "Hand_right_middle", track) : Figure().Stop(track);
		hand->imgHand->object->SetActive(holds);
	}
}
void PlayerController::FreeHands() {
	// ShowHands reads this flag, so it is set first. The things stay in the hands and are only
	// hidden.
	needsHands = true;
	HideFxClean();
	ShowHands();
}
void PlayerController::SetAnimationAfterDoing() {
	StaffController::SetAnimationAfterDoing();
	needsHands = false;
	HideFxClean();
	ShowHands();
}

void PlayerController::HandleHandFull() {
	bubble->ShowBubbleHand();
	HandleDontHaveItem();
}

// ---- riding

void PlayerController::DriveCarToStorage(MoverItemUsingStartUp& mover, int positionId) {
	auto& drive = GamePlayConfig::Instance()->moverStartUpData;
	status = CharacterStatus::Drive;
	FreeHands();
	PlaceAt(positionId);
	mover.Carry(*this, drive.animMainChar);
	// A speed of 0 in the data would never bring the ride to its end, so it is at least 1.
	speedCharacter = std::max(drive.speedMainChar, 1.f);
	// If the movement can't start, he gets out on the spot, as he would otherwise stay in Drive.
	if (!MoveCharacter(drive.carStorageId, [this] { LeaveCar(); })) LeaveCar();
}
void PlayerController::LeaveCar() {
	// Without a vehicle, or with one of another kind, the cast gives null and only his own state
	// is reset.
	if (auto* mover = dynamic_cast<MoverItemUsingStartUp*>(Vehicle())) mover->Leave();
	status = CharacterStatus::Working;
	SetOwnSpeed();
	SetAnimationAfterDoing();
	int back = GamePlayConfig::Instance()->moverStartUpData.mainCharGoToIdWhenFinish;
	// With -1 he stays where he got out. Then, or if the way back can't start, he has to be freed
	// here.
	if (back == -1 || !MoveCharacter(back)) BecomeFree();
}

void PlayerController::ShowFxClean() {
	if (cleaningFx) cleaningFx->SetActive(true);
}
void PlayerController::HideFxClean() {
	if (cleaningFx) cleaningFx->SetActive(false);
}
