/*
 * Shows the result of an endless night: the hour reached, the score and the best score before it.
 * OnShow compares the two scores, picks the matching panel and animation, and sends the report;
 * closing leads back to the map.
 */
#include "game/contests/endless/UIFinishEndless.h"
#include "engine/Localisation.h"
#include "game/contests/endless/APIManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelReport.h"
#include "game/ui/PopupManager.h"

namespace EventEndless {
void UIFinishEndless::Open() {
	// Without the popup there is no button to leave by, so the map is opened directly.
	if (!PopupManager::Open<UIFinishEndless>("Prefabs/UI/Endless/UIFinishEndless")) GamePlayManager::ReturnToMap();
}

void UIFinishEndless::OnShow() {
	const LevelData& level = GamePlayManager::Instance()->currentLevelData;
	// The leading colons pick the level's APIManager; the plain name is the event's own.
	int score = ::APIManager::GetGameScore(level, GamePlayManager::dataCount), best = APIManager::GetPreviousBest();
	// Equalling the old best is not a new one: 120 against 120 shows the normal panel.
	bool isBest = score > best;
	txtHour->Show(
		"Endless/open_until", {{"TIME", Localisation::Term("Endless/hour_" + std::to_string(GamePlayManager::currentLevel))}});
	txtScore->text = std::to_string(score);
	txtBest->text = std::to_string(best);
	iconGoal->sprite = ::APIManager::GetIconGoal(level);
	panelHighScore->SetActive(isBest);
	panelNormal->SetActive(!isBest);
	txtGrandpa->object->Parent()->SetActive(isBest);
	snore->SetActive(!isBest);
	if (isBest)
		grandpa->Loop("Talk");
	else
		Animate(this).Wait(1.2f).Call([this] { grandpa->mirrored = !grandpa->mirrored; }).Real();
	AnalyticsData report = LevelReport();
	// This report carries the earned coins under "coin", replacing whatever stood there.
	report["coin"] = report["coin_earn"];
	report.erase("coin_earn");
	GameAnalytics::TrackEventGamePlayOld("ShowLoseEndless", report);
	UIPopup::OnShow();
}
void UIFinishEndless::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnContinue->OnTap([this] { OnClickBtnClose(); });
}
void UIFinishEndless::OnClickBtnClose() {
	OnHideAnimation();
	GamePlayManager::previousState = GamePreviousState::None; // nothing was lost: the map needn't offer any help
	GamePlayManager::ReturnToMap();
}
}
