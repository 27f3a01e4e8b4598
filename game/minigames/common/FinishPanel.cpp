/*
 * Ends a run: shows the score, keeps a new record, pays the reward of the stage reached and offers
 * another run or the way out. InitUI does all the booking when the panel opens; the claim button
 * only shows the reward flying to the top bar and then makes room for replay and quit. Without a
 * reward those two are there from the start.
 */
#include "game/minigames/common/FinishPanel.h"
#include "game/data/Deeds.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/services/AllAdsManager.h"
#include "game/ui/PopupManager.h"

static AnalyticsData NameReport() { return {{"game_name", MiniGameController::currentModelGame.game_name}}; }

void FinishPanel::Open(IMiniGame& newGame) {
	auto* panel = PopupManager::Open<FinishPanel>("Prefabs/UI/MiniGame/UIFinish");
	// Without a panel there would be no button to leave the game, so it is left here.
	if (!panel) return MiniGameController::QuitGame();
	panel->game = &newGame;
	panel->InitUI();
	AllAdsManager::Instance()->ShowInterstitial("FinishMiniGame");
}

void FinishPanel::InitUI() {
	ShowScore();
	const MiniGameRules& rules = game->rules;
	int stage = StageBar::StageOf(rules.stages, game->run.score);
	// isPaid is set only if a stage was reached, and its old value decides, so a run pays once
	// even if the panel opens for it again.
	bool hasReward = stage >= 0 && !std::exchange(game->run.isPaid, true);
	rewardArrow->object->SetActive(hasReward);
	btnClaim->object->SetActive(hasReward);
	btnReplay->object->SetActive(!hasReward);
	btnReplay->object->Find("imgIcon")->SetActive(!rules.isReplayFree); // a ticket
	btnQuit->object->SetActive(!hasReward);
	AnalyticsData report{{"score", game->run.score}, {"level", game->GetLevelReached()}};
	if (!hasReward) {
		report.merge(NameReport());
		return GameAnalytics::TrackEvent("MiniGameFinishNotClaim", report);
	}
	// The bar shows what the player had, until the rewards arrive there.
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem, TopBarItem::Boost, TopBarItem::Ruby, TopBarItem::Stone}});
	report["detail"] = rules.claimDetail;
	report["change_type"] = "REWARD_END_MINIGAME";
	// Saved before the player claims it, so closing the game now doesn't cost him the reward. The
	// false here and below goes with the bar, which is still to catch up.
	GameUtils::SaveListGameRewardItem(rules.stages[stage].rewards, false, report);
	GameAnalytics::TrackEvent(rules.claimReport, report);
	rewardArrow->SetUIData(rules.stages[stage].rewards, false);
}
void FinishPanel::ShowScore() {
	Deeds::Count();
	DataMiniGame& save = dataMiniGame;
	const std::string& entry = game->rules.bestScore;
	// Read before a record overwrites it. An equal score is no record: 30 after a best of 30 shows
	// the best score line.
	int score = game->run.score, best = save.GetInt(entry);
	bool isRecord = best < score;
	ChapterManager::CountMinigamePlayReachScore(score, MiniGameController::currentModelGame.game_id);
	if (isRecord) {
		save.SetInt(entry, score);
		ChapterManager::CountMinigameReachBestScoreMulti();
	}
	txtScore->Show(isRecord ? "MiniGame/txt_new_record" : "MiniGame/txt_current_score", {{"SCORE", std::to_string(score)}});
	txtBestScore->object->SetActive(!isRecord);
	txtBestScore->Show("MiniGame/txt_best_score", {{"SCORE", std::to_string(best)}});
	txtReach->Show("MiniGame/txt_reach", {{"LEVEL", std::to_string(game->GetLevelReached())}});
}

void FinishPanel::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnClaim->OnTap([this] { OnClickBtnClaim(); });
	btnReplay->OnTap([this] { OnClickBtnReplay(); });
	btnQuit->OnTap([] {
		GameAnalytics::TrackEvent("ClickBtnQuitMiniGame", NameReport());
		MiniGameController::QuitGame();
	});
}
void FinishPanel::OnClickBtnClaim() {
	// The first tap switches the button off, so further taps can't let the rewards fly again.
	if (!std::exchange(btnClaim->usable, false)) return;
	rewardArrow->FlyToTopbar();
	auto goOn = [this] {
		btnClaim->object->SetActive(false);
		btnReplay->object->SetActive(true);
		btnQuit->object->SetActive(true);
	};
	// The other buttons come after .8 s, the bar is given back after 1.6 s.
	Later(this, .8f, goOn).Real();
	Later(this, 1.6f, [this] { TopBarManager::GiveBack(*this); }).Real();
}
void FinishPanel::OnClickBtnReplay() {
	GameAnalytics::TrackEvent("ClickBtnReplayMiniGame", NameReport());
	if (!game->rules.isReplayFree) {
		// The panel stays open with its buttons usable, so the player can try again once he has a
		// ticket.
		if (!TicketMiniGameManager::CanPlay()) return UIBuyTicketMiniGame::Open();
		TicketMiniGameManager::Minus();
	}
	// Both are off while the panel hides; another tap would take a second ticket or quit the run
	// that has just begun.
	btnReplay->usable = btnQuit->usable = false;
	AchievementManager::CountMinigamePlay(MiniGameController::currentModelGame.game_id);
	game->StartNewRun();
	OnHideAnimation();
}
