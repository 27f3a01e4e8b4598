#include "game/level/actors/CustomerManager.h"
#include "engine/Template.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/GamePlayConfig.h"

void CustomerManager::Enabled() {
	if (std::exchange(hasStaff, true)) return;
	MakeStaff("mainchar", mainCharStart);
	MakeStaff("receptionist", receptionStart);
	GamePlayManager::onResetLevel.Add<&CustomerManager::HideAllCus>(this);
}
void CustomerManager::MakeStaff(const char* name, int start) {
	Object* made = Templates::Open(std::string("prefabs/level/") + name, *object);
	if (made) made->Get<CharacterBase>()->PlaceAt(start);
}

// ---- guests

// Every kind of guest comes in its turn.
CustomerController* CustomerManager::TakeFromPool() {
	std::string path = "prefabs/guests/" + listCustomerName[countCreatCus++ % listCustomerName.size()];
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
	return !food.listIdPostion.empty() && static_cast<size_t>(coming) >= food.listIdPostion.size();
}
void CustomerManager::CreateCus() {
	auto& level = *GamePlayManager::Instance();
	auto order = level.GenerateFoodOrder();
	if (order.foods.empty()) return Log::Error("No guest comes: there is no order for it");
	auto first = GamePlayConfig::Instance()->GetFoodInforByNameCode(order.foods[0]);
	if (first && IsFull(*first)) return; // another one comes soon
	CustomerController* guest = TakeFromPool();
	if (!guest) return;
	level.RemoveOrder(order.index);
	level.HandleCusChange();
	guest->object->SetActive(true);
	guest->PlaceAt(cusStart);
	guest->SetUpCus(std::move(order.foods), order.cusJustSleep);
}
void CustomerManager::HideAllCus() {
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
	auto line = dicCusOrder[dicName];
	for (size_t place = 0; place < line.size(); ++place) {
		if (!line[place]->WaitsInLine()) continue;
		line[place]->TakePlace(static_cast<int>(place), first);
		first = false;
	}
}

CustomerController* CustomerManager::First(
	const std::string& dicName, const std::function<bool(CustomerController&)>& matches) const {
	auto line = dicCusOrder.find(dicName);
	if (line == dicCusOrder.end()) return nullptr;
	for (auto& guest : line->second)
		if (guest->ReadyToSelect() && matches(*guest)) return guest.Get();
	return nullptr;
}
CustomerController* CustomerManager::GetFirstCusOrderInDic(const std::string& dicName) const {
	return First(dicName, [](auto&) { return true; });
}
CustomerController* CustomerManager::GetFirstCusCheckIn(const std::string& dicName) const {
	return First(dicName, [](auto& guest) { return guest.status == CharacterStatus::CheckIn; });
}
CustomerController* CustomerManager::GetFirstCusCheckOut(const std::string& dicName) const {
	return First(dicName, [](auto& guest) { return guest.status == CharacterStatus::CheckOut; });
}
CustomerController* CustomerManager::GetCusInRoomId(int roomPositionId) const {
	for (auto& guest : listCustomer)
		if (guest->ReadyToSelect() && guest->status == CharacterStatus::InRoom && guest->Room() &&
			guest->Room()->Infor().roomPositionId == roomPositionId)
			return guest.Get();
	return nullptr;
}
