/*
 * Leads one guest through its order as a chain of steps. GetActionByOrder takes the next item and
 * sends the guest to a line, to its room or out; the end of a walk, a timer (After) or a condition
 * looked at in each frame (AsSoonAs) leads on from there. In a line, CustomerManager hands out the
 * places through TakePlace. Being served or losing patience ends the wish, and GoOn picks what
 * follows. The object is used again for later guests, so SetUpCus and Disabled together clear what
 * the last one left.
 */
#include "game/level/actors/CustomerController.h"
#include "game/base/Dice.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/BagOrderItem.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/EffectManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/MoverController.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ShelfController.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"

// It pays and gives nothing more once the level is decided.
static bool LevelRuns() { return !GamePlayManager::hasGameResult && !GamePlayManager::finishCountTime; }

// Has to be called when the guest is already active, in its place and, if it rides, on its mover:
// the speed depends on Vehicle(), and the last line may start the first walk at once.
void CustomerController::SetUpCus(std::vector<std::string> order, bool sleepsFirst, bool special, bool counted) {
	dataBaseFood = std::move(order);
	currentFoodIndex = 0;
	currentFoodInfor = nullptr;
	roomUI = nullptr;
	bringsWith = 0;
	cusJustSleep = sleepsFirst;
	cusSmile = true;
	isSpecial = special;
	isCounted = counted;
	seat = nullptr;
	isInRoom = hasLeftRoom = missOrder = leaves = false;
	SetStatus(CharacterStatus::None);
	speedCharacter = GamePlayManager::Instance()->currentLevelData.speedCus;
	boneHead->object->SetActive(false);
	Figure().object->SetActive(true);
	Figure().Restart();
	float riding = GamePlayConfig::Instance()->moverStartUpData.speedCus;
	if (Vehicle() && riding > 0) speedCharacter = riding;
	GetActionByOrder();
}
void CustomerController::Bring(int order, const std::string& sprite) {
	// Stored one higher, because currentFoodIndex already points behind the item that is wanted
	// now. Order 2 gives 3, and Brings() answers while currentFoodIndex is 3, which is while
	// dataBaseFood[2] is wanted. That leaves 0 free for bringing nothing.
	bringsWith = static_cast<size_t>(order) + 1;
	brings = sprite;
}
std::string CustomerController::Brings() const { return bringsWith && bringsWith == currentFoodIndex ? brings : ""; }
void CustomerController::Disabled() {
	CharacterBase::Disabled();
	// The pending steps belong to the guest who is gone; left alone, they would run on when the
	// object is used again.
	next.Kill();
	ready = {};
	bubble->HideUI();
	waits = false;
	currentDic.clear();
}

void CustomerController::OnPauseGame() {
	if (leaves && GamePlayManager::hasGameResult) return; // nobody stands still in the lobby behind the result
	CharacterBase::OnPauseGame();
	next.Pause();
	bubble->PauseTween();
}
void CustomerController::OnUnPause() {
	CharacterBase::OnUnPause();
	next.Play();
	bubble->UnPauseTween();
}
void CustomerController::After(float seconds, std::function<void()> step) {
	next.Kill();
	next = Later(this, seconds, std::move(step)).Real();
	// A step that is set up while the level stands still has missed OnPauseGame, so it is paused
	// here.
	if (GamePlayManager::Instance()->IsPause()) next.Pause();
}
void CustomerController::AsSoonAs(std::function<bool()> isReady, std::function<void()> step) {
	ready = std::move(isReady);
	whenReady = std::move(step);
}
void CustomerController::Frame(float seconds) {
	CharacterBase::Frame(seconds);
	if (!ready || paused || !ready()) return;
	// Both functions are emptied before the step runs, since the step may call AsSoonAs again and
	// its new condition must not be wiped out afterwards.
	ready = {};
	std::exchange(whenReady, {})();
}

// ---- one item after the other

void CustomerController::GetActionByOrder() {
	if (currentFoodIndex >= dataBaseFood.size()) return GoOut();
	// The index moves on before the item is looked at, so an item that is skipped below is not met
	// again, and the calls of itself end with the order.
	const std::string& nameCode = dataBaseFood[currentFoodIndex++];
	const FoodInfor* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(nameCode);
	if (!food) {
		Log::Error("A guest wants " + nameCode + ", which this hotel doesn't know");
		return GetActionByOrder();
	}
	// A waiting item without override data only bridges the time until the next line has room. If
	// that line isn't full, the item is passed over.
	bool isBench = food->cusStatus == CharacterStatus::Waitting && !food->cusOverrideData;
	if (isBench && !IsNextLineFull()) return GetActionByOrder();
	currentFoodInfor = food;
	missOrder = false;
	if (!isSpecial) SetStatus(food->cusStatus);
	// An item with positions means a line. One without is wanted in the room or on the seat, and
	// is skipped once the room has been left. Before the room is reached, such an item is used up
	// by the walk there, and the next one is the first wish in it.
	if (!food->listIdPostion.empty())
		GoToLine();
	else if (isInRoom || seat)
		CallOrderDelay();
	else if (hasLeftRoom)
		GetActionByOrder();
	else
		roomUI ? GoToRoom() : GoOut();
}
bool CustomerController::IsNextLineFull() const {
	if (currentFoodIndex >= dataBaseFood.size()) return false;
	auto* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(dataBaseFood[currentFoodIndex]);
	return food && CustomerManager::Instance()->IsFull(*food);
}

// Compares the item and not currentDic, which is only set on arrival. So guests still on their way
// count too, and the line isn't promised to more than it holds.
bool CustomerController::ComesToLineOf(const FoodInfor& food) const {
	return object->Active() && !leaves && currentFoodInfor && currentFoodInfor->addCusToDic == food.addCusToDic;
}
void CustomerController::GoToLine() {
	if (isInRoom) {
		ShowCus();
		roomUI->ChangeStatus(ItemStatus::Dirty);
		isInRoom = false;
		hasLeftRoom = true;
	}
	seat = nullptr;
	LeaveLine();
	// The front of the list is the end of the line. The guest walks there first and gets its real
	// place only when it joins.
	if (!MoveCharacter(currentFoodInfor->listIdPostion.front(), [this] { ArriveInLine(); })) GoOut();
}
void CustomerController::ArriveInLine() {
	if (status == CharacterStatus::StorageBag) return StorageBag();
	// All of this must be set before the guest is added: adding refreshes the line, which skips
	// whoever doesn't wait and calls TakePlace on the others inside that call. The index -1 makes
	// the first place count as a new one.
	waits = true;
	inPlace = false;
	indexInDic = -1;
	currentDic = currentFoodInfor->addCusToDic;
	CustomerManager::Instance()->AddCustomerToDicOrder(currentDic, *this);
}
void CustomerController::TakePlace(int place, bool first) {
	if (seat) return;
	isFirst = first;
	// With the same place as before there is no walk, but the guest may have become the first,
	// which changes its bubble.
	if (std::exchange(indexInDic, place) == place) {
		if (inPlace) ShowBubbleOrder();
		return;
	}
	// The last position is the front of the line; whoever finds no place stands at its end.
	auto& positions = currentFoodInfor->listIdPostion;
	// With 4 positions, place 0 gets index 3, place 3 gets index 0, and place 5 gives -2, which is
	// raised to 0.
	int position = std::max(static_cast<int>(positions.size()) - 1 - place, 0);
	inPlace = false;
	if (!MoveCharacter(positions[static_cast<size_t>(position)], [this] { StandInLine(); })) StandInLine();
}
void CustomerController::StandInLine() {
	inPlace = true;
	SetFlipXDirection(currentFoodInfor->flipXChar);
	if (isSpecial) return TakeSeat();
	if (currentFoodInfor->foodImage.empty()) return WaitForSomething();
	ShowBubbleOrder();
	ShowMood();
}
void CustomerController::ShowMood() {
	BubbleStatus mood = bubble->CanServe() ? bubble->Mood() : BubbleStatus::Happy;
	mood == BubbleStatus::Angry ? Figure().Loop("Face_angry", 1) : Figure().Stop(1);
	if (!IsRunning()) SetAnimation(seat ? seat->animWaittingOrder : mood == BubbleStatus::Happy ? "Wait" : "Boil");
}

// ---- a special guest stays in its line, on its own seat

void CustomerController::TakeSeat() {
	seat = &GamePlayConfig::Instance()->SeatOf(indexInDic);
	// It isn't taken out of the line's list, so those behind it don't move up into its place. Not
	// waiting, it is passed over by RefreshLine, and TakePlace ignores whoever has a seat.
	waits = false;
	SetFlipXDirection(seat->flipX);
	SetAnimation(seat->animWaittingOrder);
	GetActionByOrder();
}

// ---- places where nobody serves it

void CustomerController::WaitForSomething() {
	auto goOn = [this] {
		LeaveLine();
		GetActionByOrder();
	};
	if (auto& instead = currentFoodInfor->cusOverrideData) {
		SetAnimation(instead->cusAnim);
		auto* movers = MoverController::Instance();
		if (!instead->creatMover || !movers || !movers->HasMover(false)) return goOn();
		// The condition does the work itself: CreatMover is tried in each frame, but not before
		// the guest is first and in its place, and the trying ends when it returns true. Nothing
		// is left for the step.
		return AsSoonAs([this, movers = Ref(movers)] { return isFirst && inPlace && movers->CreatMover(*this); }, [] {});
	}
	// Without a picture nobody could serve this, so a guest with another status passes straight
	// through the line.
	if (status != CharacterStatus::Waitting) return goOn();
	SetAnimation("Wait");
	AsSoonAs([this] { return !IsNextLineFull(); }, goOn);
}

void CustomerController::StorageBag() {
	BagOrderItem* room = roomUI ? roomUI->Bag() : nullptr;
	auto* shelf = ShelfController::Instance();
	std::string bag = bagName.empty() ? currentFoodInfor->nameCode : bagName;
	// The room's bag gets an order only if the shelf has taken the item. ArriveInRoom later waits
	// until that order is gone.
	if (room && shelf && shelf->CusSetDownItem(bag)) room->SetStatusOrder(bag);
	SetAnimation("Idle");
	After(.7f, [this] { GetActionByOrder(); });
	onStorageBag();
}

// ---- in the room

void CustomerController::GoToRoom() {
	if (!MoveCharacter(roomUI->PositionId(), [this] { ArriveInRoom(); })) ArriveInRoom();
}
void CustomerController::ArriveInRoom() {
	isInRoom = true;
	BagOrderItem* bag = roomUI->Bag();
	if (!bag || !bag->HasOrder()) return SetStatusFirstGoRoom();
	SetAnimation("Wait");
	AsSoonAs([bag = Ref(bag)] { return !bag->HasOrder(); }, [this] { SetStatusFirstGoRoom(); });
}
void CustomerController::SetStatusFirstGoRoom() {
	if (BagOrderItem* bag = roomUI->Bag()) bag->HideOrder();
	HideCus(cusJustSleep);
	int seconds = cusJustSleep ? APIManager::GetTimeSleep() : APIManager::GetTimeDelayCallNextOrder();
	After(static_cast<float>(seconds), [this] { GetActionByOrder(); });
}
void CustomerController::CallOrderDelay() {
	After(static_cast<float>(APIManager::GetTimeDelayCallNextOrder()), [this] {
		if (currentFoodInfor->foodImage.empty()) return GetActionByOrder(); // nobody could see what it is
		// There is no line to set these here. Without `waits`, neither serving nor lost patience
		// would have an effect.
		waits = isFirst = true;
		if (isInRoom) {
			ShowCus();
			roomUI->ChangeStatus(ItemStatus::Order);
		}
		ShowBubbleOrder();
	});
}

void CustomerController::ShowBubbleOrder() {
	if (currentFoodInfor->foodImage.empty()) return;
	// A bubble that is already open only changes its size, so its order isn't started again when
	// the line moves.
	if (bubble->CanServe())
		bubble->ShowSmall(!isFirst);
	else if (isFirst || !currentFoodInfor->hideOrderIfNotFirst)
		bubble->ShowOrder(*this, *currentFoodInfor, !isFirst);
}

// `next` runs during the happy animation, and also while the guest lies in bed; the visible figure
// tells the two apart.
bool CustomerController::IsHappyInRoom() const { return isInRoom && !missOrder && next.Running() && Figure().object->Active(); }
void CustomerController::TalkWithStaff() { Figure().Loop("Talk", 2); }

// ---- served, or not

void CustomerController::EndWish() {
	Kill(); // it may still be moving up
	Figure().Stop(1);
	Figure().Stop(2);
	bubble->HideUI();
}
void CustomerController::SetStatusServeDone(bool isShowHappy) {
	// Guards against a second call: a wish is served or missed once.
	if (!waits) return;
	waits = false;
	GamePlayManager::Instance()->AddDish(currentFoodInfor->nameCode);
	// Must come before EndWish, which hides the bubble, and before GoOn, which moves
	// currentFoodIndex so that Brings() no longer fits.
	if (LevelRuns() && !Brings().empty()) onBrought(*this);
	AudioManager::PlayAudio("Collect_Coin");
	EndWish();
	if (isInRoom) roomUI->ChangeStatus(ItemStatus::CheckIn);
	// The guest is still in the list during its happy animation but doesn't wait any more, so the
	// next one becomes first while the places stay as they are.
	CustomerManager::Instance()->RefreshLine(currentDic);
	if (!isShowHappy) return GoOn();
	if (!soundHappy.empty()) AudioManager::PlayAudio(soundHappy);
	SetAnimation("Happy", false);
	After(GetTimeAnim("Happy"), [this] { GoOn(); });
}
void CustomerController::SetStatusMissOrder() {
	if (!waits) return;
	waits = false;
	missOrder = true;
	EndWish();
	if (isInRoom) {
		roomUI->ChangeStatus(ItemStatus::CheckIn);
	} else {
		if (!isSpecial) SetStatus(CharacterStatus::MissOrder);
		CustomerManager::Instance()->RefreshLine(currentDic);
	}
	SetAnimation("Angry", false);
	Figure().Loop("Face_angry", 1); // also on the way out
	After(GetTimeAnim("Angry"), [this] { GoOn(); });
	// Only a guest who has no room yet, isn't special and doesn't ride counts as a missed key.
	if (!roomUI && !isSpecial && !Vehicle()) {
		InteractItemManager::Instance()->HideRoomStatus();
		GamePlayManager::Instance()->HandleMissKey();
	}
	GamePlayManager::Instance()->HandleMissOrder();
}

void CustomerController::LeaveLine() {
	waits = false;
	indexInDic = -1;
	CustomerManager::Instance()->RemoveCustomerFromDicOrder(std::exchange(currentDic, ""), *this);
}
void CustomerController::GoOn() {
	if (isInRoom)
		HideCus();
	else if (seat)
		ShowMood();
	else
		LeaveLine();
	if (currentFoodInfor->checkFinishLevel || (missOrder && currentFoodInfor->checkFinishLevelIfMissOrder)) CallCusGoOut();
	if (!missOrder) onFinishHappy();
	if (missOrder && currentFoodInfor->missOrderGoOut) return GoOut();
	if (missOrder && !currentFoodInfor->missOrderGoToOrder.empty()) {
		// The search starts at the beginning, so the jump may also lead back. If the item isn't in
		// the order, a guest without room or seat leaves, and the others go on with their next
		// item.
		auto jump = std::find(dataBaseFood.begin(), dataBaseFood.end(), currentFoodInfor->missOrderGoToOrder);
		if (jump != dataBaseFood.end())
			currentFoodIndex = static_cast<size_t>(jump - dataBaseFood.begin());
		else if (!roomUI && !seat)
			return GoOut();
	}
	// Read now, because GetActionByOrder resets missOrder for the next item. isInRoom is looked at
	// after it on purpose: it is false by then if the guest has set out for a line.
	bool isServed = !missOrder;
	GetActionByOrder();
	if (isServed && isInRoom) PlayerController::Instance()->RemoveCachePositionWithId(roomUI->PositionId()); // it stays
}

void CustomerController::CallCusGoOut() {
	// `leaves` makes the level hear of it once, though GoOn may report it before GoOut does.
	if (!std::exchange(leaves, true) && isCounted) GamePlayManager::Instance()->HandleCusGoOut();
}
void CustomerController::GoOut() {
	int exit = !currentFoodInfor ? -1 : missOrder ? currentFoodInfor->missOrderGoToId : currentFoodInfor->doneOrderGoToId;
	if (seat) {
		exit = seat->finishOrderGoToId;
		// A special guest whose seat names no exit stays where it is.
		if (exit == -1) return;
		seat = nullptr;
	}
	LeaveLine();
	CallCusGoOut();
	if (exit == -1) exit = CustomerManager::Instance()->cusStart;
	if (!MoveCharacter(exit, [this] { object->SetActive(false); })) object->SetActive(false);
}
void CustomerController::LeaveWith(MoverItem* mover) {
	LeaveLine();
	CallCusGoOut();
	mover ? Ride(mover, mover->animCus) : object->SetActive(false);
}
void CustomerController::TransferMoverToMainChar(const std::string& ifNotEnoughPosition) {
	if (!ifNotEnoughPosition.empty()) {
		dataBaseFood.insert(dataBaseFood.begin() + static_cast<ptrdiff_t>(currentFoodIndex), ifNotEnoughPosition);
		// The inserted item becomes the next one and shifts those behind it. With currentFoodIndex
		// 2, a gift stored as 4 belongs to dataBaseFood[3], which is now dataBaseFood[4], so it
		// becomes 5. A gift for the present item, stored as 2, stays.
		if (bringsWith > currentFoodIndex) ++bringsWith;
	}
	auto* mover = dynamic_cast<MoverItemUsingStartUp*>(Vehicle());
	if (!mover) return;
	speedCharacter = GamePlayManager::Instance()->currentLevelData.speedCus;
	PlayerController::Instance()->DriveCarToStorage(*mover, PositionId());
}

// ---- what others see of it

void CustomerController::HideCus(bool asleep) {
	Figure().object->SetActive(false);
	roomUI->LieDown(Figure().drawing, asleep, boneHead->object->Active() ? boneHead->sprite : "");
}
void CustomerController::ShowCus() {
	roomUI->GetUp();
	Figure().object->SetActive(true);
}
void CustomerController::TakeItemOnHead(const FoodInfor& food) {
	boneHead->sprite = APIManager::GetNameFoodCustom(food);
	boneHead->object->SetActive(true);
}

// ---- what it pays

void CustomerController::SetRoomInfor(InteractToMove& room) {
	// Set before the wish ends: without a room, GetActionByOrder would send the guest out.
	roomUI = &room;
	bool matched = room.nameCodeOrder == currentFoodInfor->nameCode;
	GamePlayManager::Instance()->AddKeysRoom();
	if (LevelRuns()) {
		if (matched) {
			GamePlayManager::Instance()->AddMatchKey();
			EffectManager::CreatAnim(EffectType::ThankYou, *bubble->object);
			AudioManager::PlaySoundThank(isMale, Dice::Between(0, 2));
		}
		bubble->Pay(APIManager::GetPriceRoomCheckIn(room.object->name, bubble->Mood(), matched));
	}
	// This goes on to the next item at once, so everything that needs the present item or its
	// bubble stands above it. The smile comes after it, because EndWish would stop it.
	SetStatusServeDone(false);
	Figure().Once("Face_smile", {}, 1);
}
void CustomerController::Serve() {
	// Paid first, while the bubble still has its mood and currentFoodInfor is still the item that
	// was served.
	bubble->Pay(APIManager::GetPriceFood(*currentFoodInfor, bubble->Mood()));
	SetStatusServeDone(true);
}
bool CustomerController::PaysWithSmile() const {
	// Outside the normal mode the smile doesn't have to be unlocked.
	bool isHotels = GamePlayManager::currentMode == LevelModeType::Normal;
	return cusSmile && (!isHotels || GameUtils::IsFeatureUnlocked(GamePlayDataManager::generalData.unlockSmile));
}
void CustomerController::CheckOut() {
	// Once the level is decided nothing is paid or counted, but the guest is still served and goes
	// on.
	if (LevelRuns()) {
		++GamePlayManager::dataCount.num_cus_checkout;
		if (roomUI) bubble->Pay(APIManager::GetPriceRoomCheckOut(roomUI->object->name, bubble->Mood()));
		if (PaysWithSmile()) {
			GamePlayManager::Instance()->AddSmile();
			EffectManager::CreatAnim(EffectType::AddSmile, *bubble->object);
		}
	}
	SetStatusServeDone(true);
}
