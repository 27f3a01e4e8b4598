/*
 * Opens the social screen or its introduction, and keeps the former in step with the team events.
 * CheckShowElements chooses between loading and menu by whether the player's team is known, and
 * OnGetMyTeam puts the no-connection panel there if an answer has left it unknown. The join and
 * create handlers end the loading indicator only where no team is going to follow; otherwise
 * OnGetMyTeam ends it.
 */
#include "game/social/teams/UISocial.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/players/UIUserProfile.h"
#include "game/players/UserResourceManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

UIPopup* UISocial::OnClickBtnSocial() {
	// This comes before the level check, so even the introduction needs a connection.
	if (!APIServerManager::CanReachServer()) {
		UIUtils::NoInternetConnection();
		return nullptr;
	}
	if (SocialManager::IsEnoughTotalLevels()) return PopupManager::Open<UISocial>("Prefabs/UI/SocialUI/UISocial");
	return PopupManager::Open<UISocialIntro>("Prefabs/UI/SocialUI/UISocialIntro");
}

void UISocial::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UISocial::OnGetMyTeam>(this);
	EventManager::Subscribe<&UISocial::OnJoinTeam>(this);
	EventManager::Subscribe<&UISocial::OnCreateTeam>(this);
}
void UISocial::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnInfo->OnTap([this] { OnClickBtnInfo(); });
	// Draws from what is known already, so the menu needn't wait for the request below.
	CheckShowElements();
	APITeamManager::GetMyTeam({}, {}, true); // somebody may have let him in meanwhile, or out
}
void UISocial::OnClickBtnInfo() {
	uiInfo->Show();
	AudioManager::PlayButtonAudio();
}

void UISocial::CheckShowElements() {
	loadingData->SetActive(!APITeamManager::isKnown);
	noInternet->SetActive(false);
	menuBar->SetActive(APITeamManager::isKnown);
}
void UISocial::OnGetMyTeam(OnGetMyTeamEvent event) {
	UIUtils::HideLoadIndicator();
	CheckShowElements();
	// Has to follow CheckShowElements, which has just hidden noInternet and shown loadingData. If
	// the team is known from before, a failed request leaves the menu in place.
	if (!APITeamManager::isKnown) {
		loadingData->SetActive(false);
		noInternet->SetActive(true);
	}
	if (!event.isSuccess || !SocialManager::IsJoinTeam()) return;
	std::vector<int> crew;
	for (auto& member : APITeamManager::myTeamData->member_info) crew.push_back(member.player_id);
	UserResourceManager::RenewListMemberIds(crew);
	SocialManager::AskForRequests();
	UIUserProfile::AskForName(); // the others want to know who he is
}

void UISocial::OnCreateTeam(OnCreateTeamEvent event) {
	if (event.isSuccess) return; // the team follows
	UIUtils::HideLoadIndicator();
	SocialManager::ShowErrorNotice("Social/create_team_error");
}
void UISocial::OnJoinTeam(OnJoinTeamEvent event) {
	// After joining a public team the indicator stays until OnGetMyTeam. Otherwise a success only
	// means that the request was sent, so it ends here with a notice.
	if (event.isSuccess && event.teamType == TeamType::Public) return;
	UIUtils::HideLoadIndicator();
	if (!event.isSuccess) return;
	UIUserProfile::AskForName(); // who decides it wants to know, too
	SocialManager::ShowErrorNotice("Social/request_join_team_success");
}

void UISocialIntro::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnInfo->OnTap([this] {
		uiInfo->Show();
		AudioManager::PlayButtonAudio();
	});
}
void IntroductionModule::Created() {
	// One set of parameters serves both texts: with minimumPlayedLevels at 20, LEVEL reads 20 in
	// each.
	TextParameters level{{"LEVEL", std::to_string(TableManager::Get().tableGlobal->minimumPlayedLevels)}};
	txtAvailableLevel->Show("Social/txt_team_available", level);
	txtLevelUnlock->Show("Social/txt_team_unlock", level);
}

}
