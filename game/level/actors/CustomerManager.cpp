/*
 * Brings guests into the hotel and keeps their lines. CreateCus gets an order, checks that the
 * line and the mover are free, takes a guest from the pool and starts it with SetUpCus. The guests
 * then join and leave lines by themselves, and each change runs through RefreshLine, which tells
 * those who wait their place. A line is a list in order of arrival under its name. The Get methods
 * search these lines, or all guests, for somebody who can be served.
 */
#include "game/level/actors/CustomerManager.h"
#include "engine/Template.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/MoverController.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"

void CustomerManager::Enabled() {
	// The staff is made once, but put back in its place each time this is switched on.
	if (!std::exchange(hasStaff, true)) {
		Templates::Open("prefabs/level/mainchar", *object);
		Templates::Open("prefabs/level/receptionist", *object);
		GamePlayManager::onResetLevel.Add<&CustomerManager::HideAllCus>(this);
	}
	if (auto* waiter = PlayerController::Instance()) waiter->PlaceAt(mainCharStart);
	if (auto* receptionist = ReceptionistController::Instance()) receptionist->PlaceAt(receptionStart);
}

// ---- guests

// Every kind of guest comes in its turn.
CustomerController* CustomerManager::TakeFromPool(bool isSpecial) {
	auto& names = isSpecial && !specialCusNameList.empty() ? specialCusNameList : listCustomerName;
	// The turn wraps around the list: with 3 names, turn 4 takes names[1]. Special guests go by
	// the level's count of them, so countCreatCus moves only for the others.
	size_t turn = isSpecial ? static_cast<size_t>(GamePlayManager::Instance()->CountSpecialCus()) : countCreatCus++;
	std::string path = "prefabs/guests/" + names[turn % names.size()];
	// A guest is used again only if it is switched off and was made from the same template, which
	// its object's name tells. The name is the part behind the last slash.
	std::string name = path.substr(path.rfind('/') + 1) + "(Clone)";
	for (auto& guest : listCustomer)
		if (!guest->object->Active() && guest->object->name == name) return guest.Get();
	Object* made = Templates::Open(path, *object);
	if (!made) return nullptr;
	made->SetActive(false);
	listCustomer.push_back(made->Get<CustomerController>());
	return listCustomer.back().Get();
}
bool CustomerManager::IsFull(const FoodInfor& food) const {
	auto coming =
		std::count_if(listCustomer.begin(), listCustomer.end(), [&](auto& guest) { return guest->ComesToLineOf(food); });
	// Four positions are full with four guests, whether they stand there or are still coming. An
	// item without positions has no line and is never full.
	return !food.listIdPostion.empty() && static_cast<size_t>(coming) >= food.listIdPostion.size();
}
bool CustomerManager::CreateCus(bool isSpecial) {
	auto& level = *GamePlayManager::Instance();
	auto& config = *GamePlayConfig::Instance();
	auto order = level.GenerateFoodOrder(isSpecial);
	if (order.foods.empty()) {
		Log::Error("No guest comes: there is no order for it");
		return false;
	}
	auto first = config.GetFoodInforByNameCode(order.foods[0]);
	if (first && IsFull(*first)) return false; // another one comes soon
	auto* movers = first && first->startUpWithMover ? MoverController::Instance() : nullptr;
	auto* mover = movers ? movers->FindMoverStartUp() : nullptr;
	// If there are movers for arriving guests but none is free now, nobody comes. If there are
	// none at all, the guest walks. Up to here neither the pool nor the order has been touched, so
	// a later try starts afresh.
	if (movers && movers->HasMover(true) && !mover) return false;
	CustomerController* guest = TakeFromPool(isSpecial);
	if (!guest) return false;

	// A special guest counts for the level only if more than one of them may come.
	bool isCounted = !isSpecial || config.GetMaxCusSpecial() > 1;
	if (isCounted) level.HandleCusChange();
	if (!isSpecial || isCounted) level.RemoveOrder(order.index, isSpecial);
	int start = isSpecial ? config.SeatOf(level.CountSpecialCus()).startIndex : -1;
	// The order matters: the guest is placed before it is carried, and SetUpCus comes last,
	// because it reads the vehicle for the speed and may start walking at once.
	guest->object->SetActive(true);
	guest->PlaceAt(start == -1 ? cusStart : start);
	if (mover) mover->Carry(*guest, config.moverStartUpData.animCus);
	guest->SetUpCus(std::move(order.foods), order.cusJustSleep, isSpecial, isCounted);
	if (isCounted) CustomerController::onCame(*guest);
	return true;
}
void CustomerManager::HideAllCus() {
	// Switching a guest off doesn't take it out of its line, so the lines are emptied here.
	dicCusOrder.clear();
	for (auto& guest : listCustomer) guest->object->SetActive(false);
}

// ---- lines

void CustomerManager::AddCustomerToDicOrder(const std::string& dicName, CustomerController& guest) {
	dicCusOrder[dicName].push_back(&guest);
	RefreshLine(dicName);
}
void CustomerManager::RemoveCustomerFromDicOrder(const std::string& dicName, CustomerController& guest) {
	std::erase_if(dicCusOrder[dicName], [&](auto& other) { return other.Get() == &guest; });
	RefreshLine(dicName);
}
void CustomerManager::RefreshLine(const std::string& dicName) {
	bool first = true;
	// A copy, because TakePlace may let a guest arrive inside the call and leave the line again,
	// which changes the list during the loop.
	auto line = dicCusOrder[dicName];
	for (size_t place = 0; place < line.size(); ++place) {
		// Who has been served but not left yet still takes up a place. If the first of three
		// doesn't wait, the others get places 1 and 2, and the one at place 1 is told that it is
		// first.
		if (!line[place]->WaitsInLine()) continue;
		line[place]->TakePlace(static_cast<int>(place), first);
		first = false;
	}
}

int CustomerManager::CountWhoMayGetRoom() const {
	return static_cast<int>(
		std::ranges::count_if(listCustomer, [](auto& guest) { return guest->object->Active() && guest->MayGetRoom(); }));
}

CustomerController* CustomerManager::First(
	const std::string& dicName, const std::function<bool(CustomerController&)>& matches) const {
	auto line = dicCusOrder.find(dicName);
	if (line == dicCusOrder.end()) return nullptr;
	// Guests who can't be served yet are passed over, so the result need not be the one at the
	// front.
	for (auto& guest : line->second)
		if (guest->ReadyToSelect() && matches(*guest)) return guest.Get();
	return nullptr;
}
CustomerController* CustomerManager::GetFirstCusOrderInDic(const std::string& dicName) const {
	return First(dicName, [](auto&) { return true; });
}
CustomerController* CustomerManager::GetFirstCusOrderWithStatus(const std::string& dicName, CharacterStatus status) const {
	return First(dicName, [status](auto& guest) { return guest.status == status; });
}
CustomerController* CustomerManager::GetFirstCusCheckIn(const std::string& dicName) const {
	return GetFirstCusOrderWithStatus(dicName, CharacterStatus::CheckIn);
}
CustomerController* CustomerManager::GetFirstCusCheckOut(const std::string& dicName) const {
	return GetFirstCusOrderWithStatus(dicName, CharacterStatus::CheckOut);
}
CustomerController* CustomerManager::GetSpecialCusInPos(const std::string& dicName, int positionId) const {
	return First(dicName, [positionId](auto& guest) { return guest.PositionId() == positionId; });
}
bool CustomerManager::IsBeingLeft(int roomPositionId) const {
	// Room() needs no check here: IsHappyInRoom holds only for a guest who has arrived in its
	// room.
	return std::any_of(listCustomer.begin(), listCustomer.end(),
		[=](auto& guest) { return guest->IsHappyInRoom() && guest->Room()->PositionId() == roomPositionId; });
}
CustomerController* CustomerManager::GetCusInRoomId(int roomPositionId) const {
	for (auto& guest : listCustomer)
		if (guest->ReadyToSelect() && guest->status == CharacterStatus::InRoom && guest->Room() &&
			guest->Room()->PositionId() == roomPositionId)
			return guest.Get();
	return nullptr;
}
