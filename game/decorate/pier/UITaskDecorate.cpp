#include "game/decorate/pier/UITaskDecorate.h"
#include "engine/Template.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/decorate/pier/UIDecorateConvert.h"
#include "game/decorate/pier/UIDecorateInfor.h"
#include "game/decorate/pier/UIRequireCard.h"
#include "game/eventbus/DecorateEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/CurrencyCounter.h"
#include "game/player/CurrencyManager.h"
#include "game/player/UIGameReward.h"
#include "game/quests/Progress.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"
#include "game/ui/PopupManager.h"

UITaskDecorate* UITaskDecorate::Open() { return PopupManager::Open<UITaskDecorate>("Prefabs/UI/Decorate/UITaskDecorate"); }

void UITaskDecorate::OnShow() {
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, UIDecorateController::GetTopBar());
	InitItemTask();
	InitGift(std::min<int>(DecorateManager::Store().StageReward, DecorateDataManager::GetNumStage()));
	while (auto gift = DecorateManager::ClaimGift()) gifts.push_back(std::move(*gift));
	preventTouch->object->SetActive(!gifts.empty());
	Later(this, .6f, [this] { ShowNextGift(); }).Real();
}
void UITaskDecorate::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnInfor->OnTap(UIDecorateInfor::Open);
}
// Who closes it by a tap outside is asked on the map.
void UITaskDecorate::OnClickBtnClose() {
	hideCallBack = [] { UIDecorateConvert::OpenIfDue(); };
	UIPopup::OnClickBtnClose();
}

// ---- what is to do

void UITaskDecorate::InitItemTask() {
	auto undone = DecorateDataManager::GetListItemInforToDo(DecorateManager::Store().StageDeco);
	txtFinish->SetActive(undone.empty());
	rootItem->SetActive(!undone.empty());
	for (auto& item : undone) {
		auto* task = Templates::Open("prefabs/ui/decorate/ItemTask", *rootItem)->Get<ItemTask>();
		task->InitTask(item);
		task->btnDo->OnTap([this, task] { DoItem(*task); });
	}
}
void UITaskDecorate::TutClickDoit() {
	rootItem->EachBelow<ItemTask>([](auto& task) {
		if (task.itemInfor.item_id == 1) task.btnDo->Tap();
	});
}

void UITaskDecorate::DoItem(ItemTask& task) {
	int cards = CurrencyManager::GetCardDeco(), needed = task.itemInfor.card_require, id = task.itemInfor.item_id;
	GameAnalytics::TrackEvent(cards < needed ? "DecoClickDoMissCard" : "DecoClickDo", {{"card_id", std::to_string(id)}});
	if (cards < needed) {
		hideCallBack = [=] { UIRequireCard::Open(needed - cards); };
		return OnHideAnimation();
	}
	preventTouch->object->SetActive(true);
	AudioManager::PlayAudio("Clean_Done");
	auto* paint = dynamic_cast<CurrencyCounter*>(TopBarCounter::Latest(TopBarItem::CardDeco));
	cardMoveFx->SetActive(true);
	if (paint) cardMoveFx->SetWorldAt(paint->imgIcon->object->WorldAt());
	auto choose = [this, id] {
		hideCallBack = [id] { EventManager::Fire(DecorateDoItemEvent{id}); };
		OnHideAnimation();
	};
	auto pay = [this, task = Ref(&task), paint = Ref(paint), left = cards - needed, choose] {
		cardMoveFx->SetActive(false);
		if (paint) paint->CountTo(left, .8f);
		task->ShowPaid(choose);
	};
	MoveLine(*cardMoveFx, task.btnDo->object->WorldAt()).Done(pay).Real();
}

// ---- its gifts

void UITaskDecorate::InitGift(int stage) {
	shownStage = stage;
	processRoot->DestroyChildren();
	auto& all = DecorateDataManager::GetGifts(stage);
	if (all.empty()) return;
	int before = DecorateDataManager::GetScoreBefore(stage), score = DecorateManager::Store().Score;
	int length = all.back().score_require - before;
	for (auto& gift : all) {
		bool isFinal = &gift == &all.back();
		auto* box =
			isFinal ? giftFinal.Get() : Templates::Open("prefabs/ui/quests/StarGift", *processRoot)->Get<UIStartGiftItem>();
		if (!isFinal)
			box->object->anchorMin.x = box->object->anchorMax.x = Progress{gift.score_require - before, length}.Fraction();
		box->Init({.require_star = gift.score_require, .reward = gift.rewards}, score >= gift.score_require);
	}
	txtScore->text = std::to_string(score);
	float part = Progress{score - before, length}.Fraction();
	Animate(this).Count(0.f, part, .6f, [this](float fill) { imgProcess->fill = fill; }).Real();
}

void UITaskDecorate::ShowNextGift() {
	preventTouch->object->SetActive(!gifts.empty());
	int stage =
		gifts.empty() ? std::min<int>(DecorateManager::Store().StageReward, DecorateDataManager::GetNumStage()) : gifts[0].stage;
	if (stage != shownStage) InitGift(stage);
	if (gifts.empty()) return;
	DecorateManager::Gift next = std::move(gifts.front());
	gifts.erase(gifts.begin());
	auto& small = processRoot->Children();
	Object* box = next.index < static_cast<int>(small.size()) ? small[next.index].get() : giftFinal->object;
	auto goOn = [list = Ref(this)] {
		if (list) list->ShowNextGift();
	};
	UIGameReward::Open({.rewards = next.rewards, .onClaim = goOn, .addReward = false, .from = box});
}
