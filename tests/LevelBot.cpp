/*
 * Plays a level by itself, with at most one job tapped per turn. PlayOn first follows the hand
 * while the level's time is held, then waits and taps in turns until there is a result or the time
 * limit is reached. Each turn looks at the hotel afresh: a key for a waiting guest comes first,
 * then a job for the receptionist, then one for the waiter. Only the waiter's jobs are remembered
 * between turns, in plan, because fetching something and serving it take several taps.
 */
#include "tests/LevelBot.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/FlowerGrowthItem.h"
#include "game/level/actors/InteractItemCounter.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/InteractToCheckIn.h"
#include "game/level/actors/InteractToCheckOut.h"
#include "game/level/actors/InteractToCollectGarbage.h"
#include "game/level/actors/InteractToCreatOtherItem.h"
#include "game/level/actors/InteractToFillUp.h"
#include "game/level/actors/InteractToPickUpBag.h"
#include "game/level/actors/InteractToServeFlower.h"
#include "game/level/actors/InteractToTrash.h"
#include "game/level/actors/MusicShowController.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/ResourceFile.h"
#include "game/level/actors/ServeInRoom.h"
#include "game/level/actors/ServeInTime.h"
#include "game/level/popups/UISecondChance.h"
#include "game/ui/PopupManager.h"

static GamePlayManager& Level() { return *GamePlayManager::Instance(); }

// A lost level could be bought back.
static void DeclineOffer() {
	if (auto* offer = PopupManager::Find<UISecondChance>()) offer->OnClickBtnClose();
}

// Plays a level from its set-up to a refreshed hotel. PlayOn collects the result before
// RefreshLevel runs; a level that can't be set up throws.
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
	// A loss is recognised by countGameLose having changed by the end, so its value is kept here.
	// Endless play gets an hour of game time as its limit.
	int lost = GamePlayManager::countGameLose, limit = GamePlayManager::IsEndless() ? 3600 : Level().currentLevelData.time_limit;
	for (; !GamePlayManager::hasGameResult && result.seconds < limit; result.seconds += reaction) {
		player.Wait(reaction);
		if (!isIdle) TapSomething();
		DeclineOffer();
	}
	if (!GamePlayManager::hasGameResult) Level().CheckGameResult(); // the clock ran out
	DeclineOffer();
	result.won = GamePlayManager::countGameLose == lost;
	result.missed = GamePlayManager::dataCount.no_expire;
	result.score = APIManager::GetGameScore(Level().currentLevelData, GamePlayManager::dataCount);
	result.level = GamePlayManager::currentLevel;
	result.count = GamePlayManager::dataCount;
	return result;
}
void LevelBot::Learn() {
	// The plan may still point to things of the hotel played before.
	plan.clear();
	player.WaitUntil(PopupManager::IsNoActivePopup); // the goal was shown
	player.Wait(reaction);
	auto learn = [this] {
		player.FollowHand();
		return !GamePlayManager::isTimeHeld;
	};
	player.WaitUntil(learn, 120);
}

// ---- what there is in the hotel

// The first thing of this class that is there, and matches.
template <class T, class F> static T* Find(F&& matches) {
	T* found = nullptr;
	Level().HotelObject()->EachBelow<T>([&](T& thing) {
		auto* upgrade = thing.template Get<ResourceFile>();
		// EachBelow goes on after a match, so !found both keeps the first one and spares the later
		// things a call of matches. Plan and CallWaiter rely on this, as their matches write to
		// other variables.
		if (!found && (!upgrade || upgrade->IsUnlock()) && matches(thing)) found = &thing;
	});
	return found;
}
static InteractToMove* FindFreeRoom() {
	return Find<InteractToMove>([](auto& room) { return room.Status() == ItemStatus::Free; });
}
static bool Tap(InteractItemBase* thing) {
	if (thing) thing->object->EachBelow<InteractItemBase>([](auto& item) { item.Pressed({}); });
	// The answer is whether there was anything to tap, not what the tap achieved.
	return thing;
}
template <class T> static bool Is(const StaffItem& thing) { return dynamic_cast<const T*>(&thing); }

// ---- what to do next

void LevelBot::TapSomething() {
	if (!GiveKey() && !CallReceptionist()) CallWaiter();
}

bool LevelBot::GiveKey() {
	auto guest = CustomerManager::Instance()->GetFirstCusCheckIn("CheckIn");
	if (!guest || !InteractItemManager::Instance()->CheckHasRoomEnable()) return false;
	auto fits = [&](auto& room) {
		return room.Status() == ItemStatus::Free && room.nameCodeOrder == guest->CurrentFood().nameCode;
	};
	auto room = Find<InteractToMove>(fits);
	// If no free room fits the guest's order, another free one will do only where match_keys is 0;
	// otherwise room stays null and Tap returns false.
	if (!room && Level().currentLevelData.match_keys == 0) room = FindFreeRoom();
	return Tap(room);
}

// Nobody who was tapped before needs it.
static bool HasHandLeft() {
	auto& waiter = *PlayerController::Instance();
	auto isFree = [](auto& hand) { return !hand->Item(); };
	// Each tapped place that is still ahead may take a hand: with two hands free, one such place
	// leaves one, two leave none.
	return std::ranges::count_if(waiter.listHand, isFree) > static_cast<ptrdiff_t>(waiter.TappedPlaces().size());
}
// Who wants something comes before what has to be made; rubbish before both, once it fills his hands.
static int Urgency(const StaffItem& thing) {
	if (Is<InteractToCheckOut>(thing)) return 0;
	if (Is<InteractToTrash>(thing) && !HasHandLeft() && PlayerController::Instance()->CheckHasItem(*thing.ItemRequired()))
		return 0;
	if (Is<ServeInRoom>(thing) || Is<LineItem>(thing) || Is<MusicShowController>(thing)) return 1;
	return 2;
}
// A tap there will do something.
static bool IsToBeDone(const StaffItem& thing) {
	// Things with trades are sources. They aren't tapped for their own sake; Plan puts them before
	// the target that needs them. CallWaiter dereferences ItemRequired after this check, so null
	// must fail here.
	if (!thing.ItemRequired() || !thing.Trades().empty()) return false;
	if (Is<InteractToCheckIn>(thing)) return FindFreeRoom() && !InteractItemManager::Instance()->CheckHasRoomEnable();
	if (auto* service = dynamic_cast<const ServeInTime*>(&thing)) return service->HasWhatItTakes();
	if (Is<InteractToServeFlower>(thing)) return FlowerGrowthItem::First(FlowerStatus::Done);
	if (Is<InteractToCollectGarbage>(thing) || Is<InteractToPickUpBag>(thing)) return HasHandLeft();
	if (auto* station = dynamic_cast<const InteractToCreatOtherItem*>(&thing)) return !station->objCreat->HasPiece();
	return !Is<InteractToFillUp>(thing) || !thing.Get<ActiveChildByUpgrade>()->HasPiece();
}

bool LevelBot::CallReceptionist() {
	auto counter = Find<InteractItemCounter>([](auto& desk) {
		auto guest = CustomerManager::Instance()->GetFirstCusOrderInDic(desk.nameCodeManagerCus);
		bool asks = guest && guest->status == CharacterStatus::CheckIn;
		// A guest who wants to check in is answered if a room is free and none is enabled yet;
		// other wishes are answered at once.
		return guest && (!asks || (FindFreeRoom() && !InteractItemManager::Instance()->CheckHasRoomEnable()));
	});
	if (counter) return Tap(counter);
	// She gets one job at a time; only the counters above are tapped regardless.
	if (!ReceptionistController::Instance()->TappedPlaces().empty()) return false;
	for (int urgency = 0; urgency <= 2; ++urgency) {
		auto thing = Find<StaffItem>(
			[&](auto& t) { return t.ServedBy() == CharType::Reception && Urgency(t) == urgency && IsToBeDone(t); });
		if (thing) return Tap(thing);
	}
	return false;
}

// He has it, and nobody else who was tapped gets it.
static bool HasToSpare(const std::string& item) {
	auto& waiter = *PlayerController::Instance();
	auto getsIt = [&](StaffItem& thing) { return waiter.IsContainPositon(thing.PositionId()) && thing.ItemRequired() == item; };
	return waiter.CheckHasItem(item) && !Find<StaffItem>(getsIt);
}
// Where it is to be had, with what that takes before, and then the target. False: it isn't.
bool LevelBot::Plan(const std::string& item, StaffItem& target) {
	// Works backwards from the target. If it needs b, one thing gives b for a and another gives a
	// for nothing, the plan becomes: source of a, source of b, target. Steps are pushed once the
	// whole chain is found, so a failure leaves plan as it was.
	if (!item.empty() && !HasToSpare(item)) {
		std::string require;
		auto source = Find<StaffItem>([&](auto& thing) {
			auto* pieces = thing.template Get<ActiveChildByUpgrade>();
			if (pieces && !pieces->HasPiece()) return false;
			for (auto& trade : thing.Trades())
				if (trade.take == item) {
					require = trade.require;
					return true;
				}
			return false;
		});
		if (!source || plan.size() > 5 || !Plan(require, *source)) return false;
	}
	plan.push_back(&target);
	return true;
}
bool LevelBot::CallWaiter() {
	auto& waiter = *PlayerController::Instance();
	for (int urgency = 0; plan.empty() && urgency <= 2; ++urgency) {
		if (waiter.TappedPlaces().size() > 1) return false;
		// Called for what Plan does to plan, not for the thing found. If Plan fails, the match
		// fails too and the search goes on with the next thing.
		Find<StaffItem>([&](auto& thing) {
			bool isNext = thing.ServedBy() == CharType::MainChar && Urgency(thing) == urgency &&
				!waiter.IsContainPositon(thing.PositionId()) && IsToBeDone(thing);
			return isNext && Plan(*thing.ItemRequired(), thing);
		});
	}
	if (plan.empty()) return false;
	StaffItem* next = plan.front();
	plan.erase(plan.begin());
	return Tap(next);
}
