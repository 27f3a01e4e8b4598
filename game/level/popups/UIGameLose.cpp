/*
 * Shows a lost level and offers another try. OnShow counts the loss, names the reason and prepares
 * the boosters. Play either sends the player to buy hearts or restarts the level in place, and
 * closing returns to the map. What happened is read from the static state of GamePlayManager,
 * which must still be that of the lost level.
 */
#include "game/level/popups/UIGameLose.h"
#include "engine/Preferences.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelMode.h"
#include "game/level/LevelReport.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/ui/UiTopbarGameplay.h"
#include "game/ui/PopupManager.h"

UIGameLose* UIGameLose::Open() { return PopupManager::Open<UIGameLose>("Prefabs/UI/GamePlay/UIGameLose"); }

void UIGameLose::OnShow() {
	const LevelData& level = GamePlayManager::Instance()->currentLevelData;
	CountLoss();
	ShowReason();
	hardLook->Show(level);
	// Has to come before the hand, which points at whatever this has marked.
	boosterController->CheckRecomentBoost(level, GamePlayManager::currentMode);
	boosterController->CheckShowHandRecoment();
	UIPopup::OnShow();
}

void UIGameLose::ShowReason() {
	// A broken rule comes first. Only without one does the clock decide between time and customers
	// as the reason, and less than 1 left counts as time up.
	auto* broken = APIManager::GetBrokenRule(GamePlayManager::previousState);
	bool isTimeUp = UiTopbarGameplay::Instance()->GetTimeRemain() < 1;
	iconCondition->sprite = broken ? broken->icon : isTimeUp ? "iconTime" : "iconCus";
	txtReason->Show(broken ? broken->text : APIManager::GetEndText(isTimeUp));

	const LevelData& level = GamePlayManager::Instance()->currentLevelData;
	int score = APIManager::GetGameScore(level, GamePlayManager::dataCount), goal = APIManager::GetLevelGoal(level);
	iconGoal->sprite = APIManager::GetIconGoal(level);
	txtGoal->text = std::to_string(score) + " / " + std::to_string(goal);
	// A score of 15 out of 20 fills 0.75, and 25 out of 20 stops at 1. A goal below 1 counts as
	// full, which also avoids dividing by zero. The casts matter, as 15 / 20 in whole numbers is
	// 0.
	imgProcess->fill = goal < 1 ? 1 : std::min(static_cast<float>(score) / static_cast<float>(goal), 1.f);
}

void UIGameLose::CountLoss() const {
	int reason = static_cast<int>(GamePlayManager::previousState);
	DataManager::Get().GetDataHotel(GamePlayManager::currentHotel)->AddLoseTimeByType(reason);
	std::string level = GameAnalytics::GetLevelFormat();
	AnalyticsData report = LevelReport();
	report["lose_by"] = ToName(GamePlayManager::previousState);
	GameAnalytics::TrackEventGamePlayOld("GameLose", report);
	GameAnalytics::SetProperty("LAST_LEVEL_LOSE", level);
	// UIGameWin reads this count under the same key for its report and then deletes it, so both
	// have to use GetLevelFormat.
	Preferences::SetInt(level, Preferences::GetInt(level) + 1); // how often it was lost
}

void UIGameLose::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnPlay->OnTap([this] { OnClickBtnPlay(); });
}

void UIGameLose::OnClickBtnPlay() {
	const Hearts* hearts = LevelMode::Current().hearts;
	// A mode without hearts can always be retried. If hearts are lacking, this popup stays open
	// under the shop with its button unlocked, so that play can be tapped again after buying.
	if (hearts && !hearts->CanPlay()) return void(BuyHeartController::Open(*hearts));
	btnPlay->locked = true;
	GameAnalytics::TrackEventGamePlay(retryReport);
	OnHideAnimation();
	boosterController->PlayInPlace(GamePlayManager::currentLevel);
}
void UIGameLose::OnClickBtnClose() {
	GameAnalytics::TrackEventGamePlay(closeReport);
	OnHideAnimation();
	GamePlayManager::ReturnToMap();
}
