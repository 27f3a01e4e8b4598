#include "engine/Template.h"
#include "game/boot/GameEventManager.h"
#include "game/data/TableManager.h"
#include "game/decorate/pier/ActiveWhenDone.h"
#include "game/decorate/pier/DecorateController.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/PaintCounter.h"
#include "game/decorate/pier/TouchArea.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/decorate/pier/UIDecorateConvert.h"
#include "game/decorate/pier/UIDecorateInfor.h"
#include "game/decorate/pier/UIRequireCard.h"
#include "game/decorate/pier/UITaskDecorate.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/DownloadManager.h"
#include "game/services/CheatManager.h"

static void ReadTables() {
	DecorateDataManager::LoadData();
	DecorateManager::CacheCheckFullDecorate();
}

static void Explain() {
	auto* popup = UIDecorateInfor::Open();
	if (popup) popup->hideCallBack = [] { TutorialMapManager::CheckCustomTut("deco_backmap"); };
}
static void AddTutorialActions() {
	using Tutorials = TutorialMapManager;
	for (auto tutorial : {"mtut_deco", "deco_tut"})
		Tutorials::AddCondition(tutorial, [] { return !DecorateManager::IsDone(1) && DecorateManager::CheckCanDecoAnyItem(); });
	Tutorials::AddAction("open_deco", DecorateManager::LoadSceneDecorate);
	Tutorials::AddAction("open_task", UITaskDecorate::Open);
	Tutorials::AddAction("deco_doit", [] {
		if (auto* list = PopupManager::Find<UITaskDecorate>()) list->TutClickDoit();
	});
	Tutorials::AddAction("hold_item", [] { EventManager::Fire(DecorateDoItemEvent{1}); });
	auto add = [](const char* name, void (*press)(UIDecorateController&)) {
		Tutorials::AddAction(name, [press] {
			if (auto* pier = UIDecorateController::Instance()) press(*pier);
		});
	};
	add("deco_choose_item1", [](auto& pier) { pier.uiChooseItem->OnClickBtnChoose(0); });
	add("deco_choose_item2", [](auto& pier) { pier.uiChooseItem->OnClickBtnChoose(1); });
	add("deco_choose_item3", [](auto& pier) { pier.uiChooseItem->OnClickBtnChoose(2); });
	add("deco_save_tem", [](auto& pier) { pier.uiChooseItem->OnClickBtnYes(); });
	add("deco_back", [](auto& pier) { pier.OnClickBtnBack(); });
	Tutorials::AddAction("show_deco_infor", Explain);
}

static bool AddPaint(CheatInput& input) {
	auto pots = input.Number("inputCard");
	if (!pots) return false;
	CurrencyManager::AddCardDeco(*pots, {{"change_type", "CHEAT"}});
	EventManager::Fire(CardDecoChangeEvent{});
	return true;
}

void RegisterPier() {
	Templates::Know<Decorate::ActiveWhenDone, Decorate::ResourceFile, Decorate::TouchArea>();
	Templates::Know<DecorateController, ItemTask, PaintCounter, UIChooseItem, UIDecorateController, UIDecorateConvert,
		UIDecorateInfor, UIRequireCard, UITaskDecorate>();
	TableManager::AddHandOff(40, ReadTables);
	DownloadManager::AssetsArrived.Add<&ReadTables>();
	for (auto newSave : {&GameEventManager::loggedOut, &GameEventManager::serverDataChosen})
		newSave->Add(140, DecorateManager::CacheCheckFullDecorate);
	GameEventManager::leaving.Add(31, [] { DataDecorate::newCards = 0; });
	LevelManager::Won.Add(210, DecorateManager::AddCardWin);

	MapButtons::Add({.name = "btnDecorate",
		.icon = "ferris-wheel",
		.order = 34,
		.onTap = DecorateManager::LoadSceneDecorate,
		.hasRedDot = [] { return DecorateManager::CheckCanDecoAnyItem() || DecorateManager::IsLastGiftLeft(); },
		.opensAt = [] { return TableManager::Get().tableGlobal->unlockDecorate; }});
	MapController::AddAutoPopup(AutoPopup::DecorationCards, PaintCounter::FlyNewOnes);
	MapController::AddAutoPopup(AutoPopup::DecorationCardsLeft, UIDecorateConvert::OpenIfDue);
	TopBarCounter::SetPlus(TopBarItem::CardDeco, UIDecorateInfor::Open);
	AddTutorialActions();
	CheatManager::Add({.order = 33, .name = "btnAddCard", .fields = {"inputCard"}, .run = AddPaint});
}
