/*
 * Gets the pier's scene going: it opens the place, puts a camera controller on it and fires a
 * focus event for the first thing still to do. Half a second later either a due tutorial starts or
 * the last gift is offered. If the place can't be opened, the map is loaded again with a notice.
 */
#include "game/decorate/pier/DecorateController.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/decorate/pier/ResourceManager.h"
#include "game/decorate/pier/UIDecorateController.h"
#include "game/decorate/pier/UITaskDecorate.h"
#include "game/eventbus/DecorateEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

static void ExplainIfDue() {
	if (TutorialMapManager::IsTutorialTrigger(TUTORIAL_LOCATION::DECO, -1, GamePlayManager::currentHotel))
		TutorialMapManager::StartTutorial();
	else
		DecorateController::OpenLastGift();
}
void DecorateController::OpenLastGift() {
	if (DecorateManager::IsLastGiftLeft() && PopupManager::IsNoActivePopup()) UITaskDecorate::Open();
}

void DecorateController::Started() {
	if (LoadBundle()) {
		AudioManager::PlayMusicMap();
		GetItemFocus();
		Later(this, .5f, ExplainIfDue).Real();
	} else {
		GameSceneManager::LoadScene("Map"); // once the loading popup is gone
		UIUtils::UnExpectedErrorNotice();
	}
	// Needed in both cases, as LoadSceneDecorate tells the scene change to keep the loading popup.
	GameSceneManager::HideLoadingUi();
}
void DecorateController::Destroyed() {
	SingletonOnce::Destroyed();
	Decorate::ResourceManager::ClearCache();
}

bool DecorateController::LoadBundle() {
	Object* place = Decorate::ResourceManager::Open(*root);
	if (place) camera = place->Add<MapCameraController>();
	return place;
}
void DecorateController::GetItemFocus() {
	// Nothing is fired when the stage has nothing left to do, as after the last stage.
	auto undone = DecorateDataManager::GetListItemInforToDo(DecorateManager::Store().StageDeco);
	if (!undone.empty()) EventManager::Fire(DecorateFocusLoadSceneItem{undone[0].item_id});
}
