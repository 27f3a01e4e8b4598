/*
 * Decides whether the advice to join a team is due, and leads from its button to the social
 * screen. isShown is set only after the popup has opened, so a failed attempt can be made again by
 * a later Offer.
 */
#include "game/social/teams/UIRecommendJoinTeamUnlock.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/player/GameUtils.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/UISocial.h"
#include "game/ui/PopupManager.h"

namespace Social {

UIRecommendJoinTeamUnlock* UIRecommendJoinTeamUnlock::Open() {
	return PopupManager::Open<UIRecommendJoinTeamUnlock>("Prefabs/UI/Map/UIRecommendJoinTeamUnlock");
}
bool UIRecommendJoinTeamUnlock::Offer() {
	// A missing myTeamData means "no team" only together with isKnown; before that it may just not
	// have been fetched.
	bool isDue = GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->recommendJoinTeamUnlock) && !isShown &&
		APITeamManager::isKnown && !APITeamManager::myTeamData && GamePlayManager::previousState != GamePreviousState::None;
	if (!isDue || !Open()) return false;
	return isShown = true;
}
void UIRecommendJoinTeamUnlock::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnJoin->OnTap([this] {
		UISocial::OnClickBtnSocial();
		OnHideAnimation();
	});
}

}
