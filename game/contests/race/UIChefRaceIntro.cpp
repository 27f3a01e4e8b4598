/*
 * Presents the coming round and starts it. OnShow settles the goal mode first, because the picture
 * and the texts are chosen by it. The start button then asks UIChefRace for a round and, if there
 * is one, exchanges this popup for the race.
 */
#include "game/contests/race/UIChefRaceIntro.h"
#include "game/base/GameAnalytics.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/contests/race/UIChefRace.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/TipText.h"

namespace EventChefRace {
UIPopup* UIChefRaceIntro::Open() {
	auto* intro = PopupManager::Open<UIChefRaceIntro>("Prefabs/UI/EventChefRace/UIChefRaceIntro");
	// Set on hiding and not on opening, because SetupButtonsEvent still reads it to decide whether
	// the explanation opens by itself.
	if (intro) intro->hideCallBack = [] { DataManager::Get().common.ChefRaceEventTutorial = 1; };
	return intro;
}
UIPopup* UIChefRaceIntro::OpenByItself() {
	UIPopup* intro = Open();
	// Counts as shown only if it has opened, and not when the player came by the map button, which
	// calls Open.
	if (intro) ChefRaceManager::SetShownPopupIntro();
	return intro;
}

void UIChefRaceIntro::OnShow() {
	ChefRaceManager::SetRandomGoalMode();
	std::string mode = std::to_string(ChefRaceManager::GetCurrentGoalMode());
	imgTray->sprite = "tray-" + mode;
	txtRound->Show("ChefRace/round_" + mode);
	txtDesc->Show("ChefRace/txt_event_long_desc_" + mode, {{"GOAL", std::to_string(ChefRaceManager::GetCurrentGoal())}});
	auto end = [this] {
		btnStart->object->SetActive(false);
		btnStartDis->object->SetActive(true);
	};
	countdown->Start(APIManager::GetEventTimeLeft, end);
	UIPopup::OnShow();
}
void UIChefRaceIntro::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnStart->OnTap([this] { OnClickBntStart(); });
	btnStartDis->OnTap([this] { TipText::Create(*btnStartDis->object, "ZororUdozid/event_ended"); });
	btnInfo->OnTap([this] { uiInfo->Show(); });
	if (!DataManager::Get().common.ChefRaceEventTutorial) uiInfo->Show();
}
void UIChefRaceIntro::OnClickBntStart() {
	GameAnalytics::TrackEvent("CHEF_RACE_CLICK_START_INTRO_POPUP");
	// Without a round this popup stays open and no success is reported.
	if (!UIChefRace::StartWithCousins()) return;
	OnHideAnimation();
	UIChefRace::Open();
	GameAnalytics::TrackEvent("CHEF_RACE_START_ROUND_SUCCESS_INTRO_POPUP");
}
}
