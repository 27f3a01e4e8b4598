/*
 * Shows the popup for a lost tour level on top of UIGameLose, which the constructor gives the two
 * report names for retrying and closing. Open returns to the map when no popup comes up, so the
 * player isn't left in a finished level. CountLoss and SetupButtonsEvent add the tour's own report
 * and the upgrade button.
 */
#include "game/collections/worldtour/UIWorldTourLose.h"
#include "engine/Preferences.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelReport.h"
#include "game/player/GameUtils.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeController.h"

UIWorldTourLose::UIWorldTourLose() {
	retryReport = "RetryGameLoseWorldTour";
	closeReport = "LoseWorldTourClose";
}
void UIWorldTourLose::Open() {
	if (!PopupManager::Open<UIWorldTourLose>("Prefabs/UI/WorldTour/UIWorldTourLose")) GamePlayManager::ReturnToMap();
}

void UIWorldTourLose::CountLoss() const {
	AnalyticsData report = LevelReport();
	report["lose_by"] = ToName(GamePlayManager::previousState);
	report["lose_times"] = std::to_string(Preferences::GetInt(GameAnalytics::GetLevelFormat()));
	report["level_play"] = EventWT::EventManagers::GetCurrentLevel();
	GameAnalytics::TrackEventGamePlayOld("GameLoseWorldTour", report);
}
void UIWorldTourLose::SetupButtonsEvent() {
	UIGameLose::SetupButtonsEvent();
	// Until the level in the global table unlocks upgrades, the button is hidden altogether.
	btnUpgrade->object->SetActive(GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->upgradeUnlock));
	btnUpgrade->OnTap([] {
		UpgradeController::Open();
		GameAnalytics::TrackEventGamePlay("LoseWorldTourUpgradeClick");
	});
}
