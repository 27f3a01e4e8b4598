/*
 * Suggests teams to a player and lets him search for others. The request goes out through
 * APITeamManager, and its answer comes back as an event, which switches between the list and two
 * panels. The suggestions themselves lie in APITeamManager, so they outlive this page.
 */
#include "game/social/teams/JoinTeamModule.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/TeamItem.h"
#include "game/social/teams/UITeamSearch.h"
#include "game/ui/AudioManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

void JoinTeamModule::Created() {
	// Subscribed here, before Started sends the first request, so that its answer can't be missed.
	EventManager::Subscribe<&JoinTeamModule::OnGetSuggestTeam>(this);
	btnSearch->OnTap([] {
		AudioManager::PlayButtonAudio();
		UITeamSearch::Open();
	});
	btnRefresh->OnTap([this] {
		AudioManager::PlayButtonAudio();
		if (!APIServerManager::CanReachServer()) UIUtils::NoInternetConnection();
		GetListSuggestTeam();
	});
}
void JoinTeamModule::Started() { GetListSuggestTeam(); }

void JoinTeamModule::GetListSuggestTeam() {
	// Suggestions that are already there spare the player the indicator.
	if (APITeamManager::listSuggestTeam.empty()) UIUtils::ShowLoadIndicator();
	APITeamManager::GetSuggestTeam(DataManager::Get().common.TotalLevelsPlayed, DataLoginUtils::PlayerCountryCode.Get());
}
void JoinTeamModule::OnGetSuggestTeam(OnGetSuggestTeamEvent event) {
	UIUtils::HideLoadIndicator();
	auto& teams = APITeamManager::listSuggestTeam;
	// Exactly one of the three is active: the list for a success with teams, the error panel for a
	// failure, noSuggestTeam for a success without any.
	scrollView->object->SetActive(event.isSuccess && !teams.empty());
	fetchingDataErrorPanel->SetActive(!event.isSuccess);
	noSuggestTeam->SetActive(event.isSuccess && teams.empty());
	TeamItem::ShowList(*scrollView, teams);
}

}
