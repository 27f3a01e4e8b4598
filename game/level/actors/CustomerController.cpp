#include "game/level/actors/CustomerController.h"
#include "game/base/Dice.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/EffectManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/AudioManager.h"

void CustomerController::SetUpCus(std::vector<std::string> order, bool sleepsFirst) {
	dataBaseFood = std::move(order);
	currentFoodIndex = 0;
	currentFoodInfor = nullptr;
	roomUI = nullptr;
	cusJustSleep = sleepsFirst;
	cusSmile = true;
	isInRoom = missOrder = leaves = false;
	speedCharacter = GamePlayManager::Instance()->currentLevelData.speedCus;
	Figure().object->SetActive(true);
	Figure().Restart();
	GetActionByOrder();
}
void CustomerController::Disabled() {
	CharacterBase::Disabled();
	next.Kill();
	bubble->HideUI();
	waits = false;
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
	if (GamePlayManager::Instance()->IsPause()) next.Pause();
}

// ---- one item after the other

void CustomerController::GetActionByOrder() {
	if (currentFoodIndex >= dataBaseFood.size()) return GoOut();
	const std::string& nameCode = dataBaseFood[currentFoodIndex++];
	const FoodInfor* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(nameCode);
	if (!food) {
		Log::Error("A guest wants " + nameCode + ", which this hotel doesn't know");
		return GetActionByOrder();
	}
	currentFoodInfor = food;
	missOrder = false;
	SetStatus(food->cusStatus);
	if (!food->listIdPostion.empty())
		GoToLine();
	else if (isInRoom)
		CallOrderDelay();
	else if (roomUI)
		GoToRoom();
	else
		GoOut();
}

bool CustomerController::ComesToLineOf(const FoodInfor& food) const {
	return object->Active() && !leaves && currentFoodInfor && currentFoodInfor->addCusToDic == food.addCusToDic;
}
void CustomerController::GoToLine() {
	if (isInRoom) {
		ShowCus();
		roomUI->ChangeStatus(ItemStatus::Dirty);
		isInRoom = false;
	}
	MoveCharacter(currentFoodInfor->listIdPostion.front(), [this] { ArriveInLine(); });
}
void CustomerController::ArriveInLine() {
	waits = true;
	inPlace = false;
	indexInDic = -1;
	CustomerManager::Instance()->AddCustomerToDicOrder(currentFoodInfor->addCusToDic, *this);
}
void CustomerController::TakePlace(int place, bool first) {
	isFirst = first;
	if (std::exchange(indexInDic, place) == place) {
		if (inPlace) ShowBubbleOrder();
		return;
	}
	// The last position is the front of the line; whoever finds no place stands at its end.
	auto& positions = currentFoodInfor->listIdPostion;
	int position = std::max(static_cast<int>(positions.size()) - 1 - place, 0);
	inPlace = false;
	MoveCharacter(positions[static_cast<size_t>(position)], [this] { StandInLine(); });
}
void CustomerController::StandInLine() {
	inPlace = true;
	SetFlipXDirection(currentFoodInfor->flipXChar);
	ShowBubbleOrder();
	ShowMood();
}
void CustomerController::ShowMood() {
	BubbleStatus mood = bubble->CanServe() ? bubble->Mood() : BubbleStatus::Happy;
	mood == BubbleStatus::Angry ? Figure().Loop("Face_angry", 1) : Figure().Stop(1);
	if (!IsRunning()) SetAnimation(mood == BubbleStatus::Happy ? "Wait" : "Boil");
}

void CustomerController::GoToRoom() {
	MoveCharacter(roomUI->Infor().roomPositionId, [this] { ArriveInRoom(); });
}
void CustomerController::ArriveInRoom() {
	isInRoom = true;
	HideCus(cusJustSleep);
	int seconds = cusJustSleep ? APIManager::GetTimeSleep() : APIManager::GetTimeDelayCallNextOrder();
	After(static_cast<float>(seconds), [this] { GetActionByOrder(); });
}
void CustomerController::CallOrderDelay() {
	After(static_cast<float>(APIManager::GetTimeDelayCallNextOrder()), [this] {
		waits = isFirst = true;
		ShowCus();
		roomUI->ChangeStatus(ItemStatus::Order);
		ShowBubbleOrder();
	});
}

void CustomerController::ShowBubbleOrder() {
	if (currentFoodInfor->foodImage.empty()) return;
	if (bubble->CanServe())
		bubble->ShowSmall(!isFirst);
	else if (isFirst || !currentFoodInfor->hideOrderIfNotFirst)
		bubble->ShowOrder(*this, *currentFoodInfor, !isFirst);
}

void CustomerController::TalkWithStaff() { Figure().Loop("Talk", 2); }

// ---- served, or not

void CustomerController::EndWish() {
	Kill(); // it may still be moving up
	Figure().Stop(1);
	Figure().Stop(2);
	bubble->HideUI();
}
void CustomerController::SetStatusServeDone(bool isShowHappy) {
	if (!waits) return;
	waits = false;
	GamePlayManager::Instance()->AddDish(currentFoodInfor->nameCode);
	AudioManager::PlayAudio("Collect_Coin");
	EndWish();
	if (roomUI && isInRoom) roomUI->ChangeStatus(ItemStatus::CheckIn);
	CustomerManager::Instance()->RefreshLine(currentFoodInfor->addCusToDic);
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
		SetStatus(CharacterStatus::MissOrder);
		CustomerManager::Instance()->RefreshLine(currentFoodInfor->addCusToDic);
	}
	SetAnimation("Angry", false);
	Figure().Loop("Face_angry", 1); // also on the way out
	After(GetTimeAnim("Angry"), [this] { GoOn(); });
	if (!roomUI) {
		InteractItemManager::Instance()->HideRoomStatus();
		GamePlayManager::Instance()->HandleMissKey();
	}
	GamePlayManager::Instance()->HandleMissOrder();
}

void CustomerController::LeaveLine() {
	indexInDic = -1;
	CustomerManager::Instance()->RemoveCustomerFromDicOrder(currentFoodInfor->addCusToDic, *this);
}
void CustomerController::GoOn() {
	isInRoom ? HideCus() : LeaveLine();
	if (missOrder && currentFoodInfor->missOrderGoOut) return GoOut();
	if (missOrder && !currentFoodInfor->missOrderGoToOrder.empty()) {
		auto jump = std::find(dataBaseFood.begin(), dataBaseFood.end(), currentFoodInfor->missOrderGoToOrder);
		if (jump != dataBaseFood.end())
			currentFoodIndex = static_cast<size_t>(jump - dataBaseFood.begin());
		else if (!roomUI)
			return GoOut();
	}
	GetActionByOrder();
}

void CustomerController::GoOut() {
	if (!std::exchange(leaves, true)) GamePlayManager::Instance()->HandleCusGoOut();
	int exit = !currentFoodInfor ? -1 : missOrder ? currentFoodInfor->missOrderGoToId : currentFoodInfor->doneOrderGoToId;
	if (exit == -1) exit = CustomerManager::Instance()->cusStart;
	if (!MoveCharacter(exit, [this] { object->SetActive(false); })) object->SetActive(false);
}

// ---- in the room

void CustomerController::HideCus(bool asleep) {
	Figure().object->SetActive(false);
	roomUI->LieDown(Figure().drawing, asleep);
}
void CustomerController::ShowCus() {
	roomUI->GetUp();
	Figure().object->SetActive(true);
}

// ---- what it pays: nothing more once the level is decided

static bool LevelRuns() { return !GamePlayManager::hasGameResult && !GamePlayManager::finishCountTime; }

void CustomerController::Pay(int coins) {
	GamePlayManager::Instance()->AddCoin(coins);
	EffectManager::CreatAnim(EffectType::AddCoin, *bubble->object, GamePlayManager::boostData.doubleIncome ? coins * 2 : coins);
	if (bubble->Mood() != BubbleStatus::Happy || !GameUtils::IsFeatureUnlocked(GamePlayDataManager::generalData.unlockLike))
		return;
	GamePlayManager::Instance()->AddLike();
	EffectManager::CreatAnim(EffectType::AddLike, *bubble->object);
}

void CustomerController::SetRoomInfor(InteractToMove& room) {
	roomUI = &room;
	RoomInfor infor = room.Infor();
	bool matched = infor.nameCodeOrder == currentFoodInfor->nameCode;
	GamePlayManager::Instance()->AddKeysRoom();
	if (LevelRuns()) {
		if (matched) {
			GamePlayManager::Instance()->AddMatchKey();
			EffectManager::CreatAnim(EffectType::ThankYou, *bubble->object);
			AudioManager::PlaySoundThank(isMale, Dice::Between(0, 2));
		}
		Pay(APIManager::GetPriceRoomCheckIn(infor, bubble->Mood(), matched));
	}
	SetStatusServeDone(false);
	Figure().Once("Face_smile", {}, 1);
}
void CustomerController::AddCoinServeFood() {
	if (LevelRuns()) Pay(APIManager::GetPriceFood(*currentFoodInfor, bubble->Mood()));
}
void CustomerController::AddCoinCheckOut() {
	if (!LevelRuns()) return;
	++GamePlayManager::dataCount.num_cus_checkout;
	Pay(APIManager::GetPriceRoomCheckOut(roomUI->Infor(), bubble->Mood()));
	if (!cusSmile || !GameUtils::IsFeatureUnlocked(GamePlayDataManager::generalData.unlockSmile)) return;
	GamePlayManager::Instance()->AddSmile();
	EffectManager::CreatAnim(EffectType::AddSmile, *bubble->object);
}
