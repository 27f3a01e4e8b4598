/*
 * Makes the prompts known to the templates and enters them among the automatic popups of the map.
 * The two rating entries test their conditions in UISupport first and report whether a popup was
 * opened. Each won level adds to the count that the plain question for a rating waits for.
 */
#include "engine/Template.h"
#include "game/level/LevelManager.h"
#include "game/map/MapController.h"
#include "game/prompts/ReviewSheet.h"
#include "game/prompts/UIRate.h"
#include "game/prompts/UIRecommendLogin.h"
#include "game/prompts/UIRewardRate.h"
#include "game/prompts/UIRewardUpdate.h"
#include "game/prompts/UISupport.h"
#include "game/prompts/UpdateVersionController.h"

static bool AskForRating() {
	if (!UISupport::CanShowRate()) return false;
	// Counted before the popup opens: the wins start again from 0 and the next waiting time
	// applies, even if opening fails.
	UISupport::CountShowRate();
	return UIRate::Open();
}

void RegisterPrompts() {
	Templates::Know<ReviewSheet, UIRate, UIRecommendLogin, UIRewardRate, UIRewardUpdate, UpdateVersionController>();
	MapController::AddAutoPopup(AutoPopup::UpdateVersion, UpdateVersionController::Offer);
	MapController::AddAutoPopup(AutoPopup::RewardUpdate, UIRewardUpdate::Offer);
	MapController::AddAutoPopup(AutoPopup::RecommendLogin, UIRecommendLogin::Offer);
	// The test stands first, so the popup isn't created while no present is due.
	MapController::AddAutoPopup(AutoPopup::RateReward, [] { return UISupport::CanAutoShowRateReward() && UIRewardRate::Open(); });
	MapController::AddAutoPopup(AutoPopup::Rate, AskForRating);
	LevelManager::Won.Add(520, [](const LevelResult&) { UISupport::CountPlayRate(); });
}
