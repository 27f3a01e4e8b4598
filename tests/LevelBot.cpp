#include "tests/LevelBot.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/InteractToCheckIn.h"
#include "game/level/actors/InteractToCheckOut.h"
#include "game/level/actors/InteractToCleanRoom.h"
#include "game/level/actors/InteractToPickUp.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/popups/UISecondChance.h"
#include "game/ui/PopupManager.h"

static GamePlayManager& Level() { return *GamePlayManager::Instance(); }

// A lost level could be bought back.
static void DeclineOffer() {
	if (auto* offer = PopupManager::Find<UISecondChance>()) offer->OnClickBtnClose();
}

LevelBot::Result LevelBot::Play(int hotel, int number) {
	GamePlayManager::currentHotel = hotel;
	GamePlayManager::currentLevel = number;
	if (!Level().SetUpLevel()) throw std::runtime_error("no level " + std::to_string(number));
	Level().StartLevel();
	Result result = PlayOn();
	player.Wait(5); // the result pays
	PopupManager::CloseAllPopups();
	Level().RefreshLevel();
	return result;
}
LevelBot::Result LevelBot::PlayOn() {
	Learn();
	Result result;
	int lost = GamePlayManager::countGameLose, limit = Level().currentLevelData.time_limit;
	for (; !GamePlayManager::hasGameResult && result.seconds < limit; result.seconds += reaction) {
		player.Wait(reaction);
		if (!isIdle) TapSomething();
		DeclineOffer();
	}
	if (!GamePlayManager::hasGameResult) Level().CheckGameResult(); // the clock ran out
	DeclineOffer();
	result.won = GamePlayManager::countGameLose == lost;
	result.missed = GamePlayManager::dataCount.no_expire;
	return result;
}
void LevelBot::Learn() {
	fetchedFor = nullptr;
	player.WaitUntil(PopupManager::IsNoActivePopup); // the goal was shown
	player.Wait(reaction);
	auto learn = [this] {
		player.FollowHand();
		return !GamePlayManager::isTimeHeld;
	};
	player.WaitUntil(learn, 120);
}

// ---- what there is in the hotel

template <class T, class F> static T* Find(F&& matches) {
	T* found = nullptr;
	Level().HotelObject()->EachBelow<T>([&](T& thing) {
		if (!found && matches(thing)) found = &thing;
	});
	return found;
}
template <class F> static InteractToMove* FindRoom(F&& matches) {
	return Find<InteractToMove>([&](auto& room) { return room.IsOpen() && matches(room); });
}
static InteractToMove* FindFreeRoom() {
	return FindRoom([](auto& room) { return room.Status() == ItemStatus::Free; });
}
static bool Tap(InteractItemBase* thing) {
	if (thing) thing->object->EachBelow<InteractItemBase>([](auto& item) { item.Pressed({}); });
	return thing;
}
template <class Desk> static Desk& The() {
	return *Find<Desk>([](auto&) { return true; });
}
// What this room needs to be served or cleaned; empty: nothing.
static std::string Needs(InteractToMove& room) {
	if (room.Status() == ItemStatus::Dirty) return room.object->Get<InteractToCleanRoom>()->handRequireItem;
	auto guest = room.Status() == ItemStatus::Order ? CustomerManager::Instance()->GetCusInRoomId(room.PositionId()) : nullptr;
	return guest ? guest->CurrentFood().nameCode : "";
}

// ---- what to do next

void LevelBot::TapSomething() {
	if (!GiveKey() && !ServeDesk()) ServeRoom();
}

bool LevelBot::GiveKey() {
	auto guest = CustomerManager::Instance()->GetFirstCusCheckIn(The<InteractToCheckIn>().nameCodeManagerCus);
	if (!guest || !InteractItemManager::Instance()->CheckHasRoomEnable()) return false;
	auto room =
		FindRoom([&](auto& r) { return r.Status() == ItemStatus::Free && r.nameCodeOrder == guest->CurrentFood().nameCode; });
	if (!room && Level().currentLevelData.match_keys == 0) room = FindFreeRoom();
	return Tap(room);
}

bool LevelBot::ServeDesk() {
	if (!ReceptionistController::Instance()->TappedPlaces().empty()) return false;
	auto& in = The<InteractToCheckIn>();
	auto& out = The<InteractToCheckOut>();
	auto& guests = *CustomerManager::Instance();
	if (guests.GetFirstCusCheckOut(out.nameCodeManagerCus)) return Tap(&out);
	bool knowsRooms = InteractItemManager::Instance()->CheckHasRoomEnable();
	return !knowsRooms && FindFreeRoom() && guests.GetFirstCusCheckIn(in.nameCodeManagerCus) && Tap(&in);
}

// He has it, and nobody else who was tapped gets it.
static bool HasToSpare(const std::string& item) {
	auto& waiter = *PlayerController::Instance();
	auto getsIt = [&](auto& room) { return waiter.IsContainPositon(room.PositionId()) && Needs(room) == item; };
	return waiter.CheckHasItem(item) && !FindRoom(getsIt);
}
// First who waits, then what is dirty.
bool LevelBot::ServeRoom() {
	if (fetchedFor) return Tap(std::exchange(fetchedFor, nullptr));
	auto& waiter = *PlayerController::Instance();
	if (waiter.TappedPlaces().size() > 1) return false;
	for (ItemStatus status : {ItemStatus::Order, ItemStatus::Dirty}) {
		auto room = FindRoom([&](auto& r) { return r.Status() == status && !waiter.IsContainPositon(r.PositionId()); });
		std::string item = room ? Needs(*room) : "";
		if (item.empty()) continue;
		if (HasToSpare(item)) return Tap(room);
		fetchedFor = room;
		return Tap(Find<InteractToPickUp>([&](auto& thing) { return thing.itemTake == item; }));
	}
	return false;
}
