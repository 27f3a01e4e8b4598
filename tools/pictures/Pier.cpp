/*
 * Photographs the pier as it is decorated, from its first state through each stage to the finished
 * one. The loop gives every item of a stage a skin, claims the gifts and loads the scene again
 * before its picture. Gems and cards are set at the start, for the popups that ask for them.
 */
#include "game/decorate/pier/DecorateController.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/decorate/pier/UIDecorateConvert.h"
#include "game/decorate/pier/UIDecorateInfor.h"
#include "game/decorate/pier/UIRequireCard.h"
#include "game/decorate/pier/UITaskDecorate.h"
#include "game/eventbus/DecorateEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/PopupManager.h"
#include "tools/pictures/Photographer.h"

// Before, after each of its stages, and what is done there. The looks are mixed.
static const Pictures pier("pier", 3, 16, [](Photographer& player) {
	CurrencyManager::SetGem(60);
	CurrencyManager::SetCardDeco(75);
	// Loads the scene and returns once its controller exists and no popup is in the way; only then
	// is there a camera to wheel back.
	auto arrive = [&] {
		DecorateManager::LoadSceneDecorate();
		player.WaitUntil([] { return UIDecorateController::Instance() && PopupManager::IsNoActivePopup(); });
		DecorateController::Instance()->GetCamera()->Wheeled(-9); // all of it
	};
	auto choose = [](int item) { EventManager::Fire(DecorateDoItemEvent{item}); };
	arrive();
	player.Take("pier-0");
	player.Show("pier-list", UITaskDecorate::Open);
	player.Show("pier-missing", [] { UIRequireCard::Open(2); });
	player.Show("pier-help", UIDecorateInfor::Open);
	choose(1);
	player.Take("pier-first-look");
	for (int stage = 1; stage <= DecorateDataManager::GetNumStage(); ++stage) {
		// Spreads the three skins 0 to 2 by item number: item 7 gets skin 1, item 8 skin 2, item 9
		// skin 0.
		for (auto& item : DecorateDataManager::GetItems(stage)) DecorateManager::UseSkin(item, item.item_id % 3);
		// Claims until ClaimGift says there is nothing more, as several may be due.
		while (DecorateManager::ClaimGift()) {}
		arrive();
		player.Take("pier-" + std::to_string(stage));
	}
	choose(8);
	player.Take("pier-own-look");
	// Item 8 wears skin 2 from the loop, so choice 0 makes a visible change.
	UIDecorateController::Instance()->uiChooseItem->OnClickBtnChoose(0);
	player.Take("pier-new-look");
	player.Show("pier-finished", UITaskDecorate::Open);
	player.Show("pier-paint-left", UIDecorateConvert::OpenIfDue);
});
