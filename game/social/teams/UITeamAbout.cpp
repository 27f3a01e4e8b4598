/*
 * Fetches a team, opens its page and offers to join, to ask, or to take the request back. The
 * answer to OpenFor lies in the shared APITeamManager::teamInfoData; SetupButtonsEvent copies it
 * into the page, so that a later fetch of another team doesn't change what the buttons act on.
 * Joining or leaving a team closes the page. CanJoin is a static check, which the change from one
 * team to another uses too.
 */
#include "game/social/teams/UITeamAbout.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/MemberItem.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TableSocial.h"
#include "game/social/teams/UIChangeTeam.h"
#include "game/social/teams/UITeamMeAbout.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

// Climbs from the part's own object through its parents to the nearest popup. Without one it gives
// null, and then OpenFor opens no page when the answer comes.
static UIPopup* PopupOf(const Component& part) {
	for (Object* at = part.object; at; at = at->Parent())
		if (auto* popup = at->Get<UIPopup>()) return popup;
	return nullptr;
}

void UITeamAbout::OpenFor(int teamId, Component& asker, bool canJoin) {
	// Who only looks gets this page even for his own team, without the buttons.
	if (canJoin && SocialManager::IsMyTeam(teamId)) {
		UITeamMeAbout::Open();
		return;
	}
	UIUtils::ShowLoadIndicator();
	// The asking popup is held as a Ref and tested when the answer arrives, because the player may
	// have closed it by then.
	auto show = [popup = Ref(PopupOf(asker)), canJoin] {
		UIUtils::HideLoadIndicator();
		bool isOpen = PopupManager::Find<UITeamAbout>(); // he has tapped twice
		auto* page = popup && !isOpen ? PopupManager::Open<UITeamAbout>("Prefabs/UI/SocialUI/UITeamAbout") : nullptr;
		if (page && !canJoin) page->HideAllButtons();
	};
	auto fail = [popup = Ref(PopupOf(asker))] {
		UIUtils::HideLoadIndicator();
		if (popup) SocialManager::ShowErrorNotice("Social/get_team_info_failed");
	};
	APITeamManager::GetTeamInfo(teamId, show, fail);
}

void UITeamAbout::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UITeamAbout::OnJoinTeam>(this);
	EventManager::Subscribe<&UITeamAbout::OnLeaveTeam>(this);
	EventManager::Subscribe<&UITeamAbout::OnGetMyTeam>(this);
}
void UITeamAbout::OnJoinTeam(OnJoinTeamEvent event) {
	if (event.isSuccess) OnHideAnimation();
}
void UITeamAbout::OnGetMyTeam(OnGetMyTeamEvent) { // the open line may tell sooner than the answer that he is in
	// A page opened only to look may well show his own team, so it must not close for that.
	if (showAllButtons && SocialManager::IsMyTeam(teamInfoData.team_info.team_id)) OnHideAnimation();
}
void UITeamAbout::OnLeaveTeam(OnLeaveTeamEvent event) {
	if (event.isSuccess) OnHideAnimation();
}

void UITeamAbout::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnJoin->OnTap([this] { OnClickBtnJoin(); });
	btnRequestToJoin->OnTap([this] { OnClickBtnRequestToJoin(); });
	btnCancel->OnTap([this] { OnClickBtnCancelRequest(); });
	teamInfoData = APITeamManager::teamInfoData;
	teamDetailsPanel->Init(teamInfoData.team_info);
	MemberItem::ShowList(*scrollView, teamInfoData);
	CheckShowButtons();
	// The buttons are drawn at once from the requests known so far, and again when the list
	// arrives. The page may be closed by then, hence the Ref.
	if (showAllButtons)
		APITeamManager::GetListRequestMe([page = Ref(this)] {
			if (page) page->CheckShowButtons();
		});
}
void UITeamAbout::HideAllButtons() {
	// The flag stays off, so each later CheckShowButtons keeps the buttons hidden too.
	showAllButtons = false;
	CheckShowButtons();
}

void UITeamAbout::CheckShowButtons() {
	bool isPrivate = teamInfoData.team_info.type == TeamType::Private;
	bool hasAsked = APITeamManager::HasAskedToJoin(teamInfoData.team_info.team_id);
	// A public team offers btnJoin whatever hasAsked says; a private one offers btnRequestToJoin
	// before the request and btnCancel after it.
	btnJoin->object->SetActive(showAllButtons && !isPrivate);
	btnRequestToJoin->object->SetActive(showAllButtons && isPrivate && !hasAsked);
	btnCancel->object->SetActive(showAllButtons && isPrivate && hasAsked);
}

// The first check that fails gives the only notice: connection, then levels, then room. With
// require_level at 30, 29 levels played are too few and 30 are enough; with maxMember at 50, a
// team of 50 is full.
bool UITeamAbout::CanJoin(const TeamData& team) {
	if (!APIServerManager::CanReachServer())
		UIUtils::NoInternetConnection();
	else if (!SocialManager::IsEnoughTotalLevels() || DataManager::Get().common.TotalLevelsPlayed < team.require_level)
		SocialManager::ShowErrorNotice("Social/create_team_press_next_error");
	else if (team.member >= SocialManager::TableConfigs().maxMember)
		SocialManager::ShowErrorNotice("Social/join_team_error_team_full");
	else
		return true;
	return false;
}
void UITeamAbout::OnClickBtnJoin() {
	if (!CanJoin(teamInfoData.team_info)) return;
	// Nothing is sent yet for who has a team: UIChangeTeam asks him first and makes the requests
	// itself.
	if (SocialManager::IsJoinTeam()) {
		UIChangeTeam::Open(APITeamManager::myTeamData->team_info, teamInfoData.team_info);
		return;
	}
	UIUtils::ShowLoadIndicator();
	APITeamManager::JoinTeam(teamInfoData.team_info.team_id, teamInfoData.team_info.type);
}
void UITeamAbout::OnClickBtnRequestToJoin() {
	if (!CanJoin(teamInfoData.team_info)) return;
	if (SocialManager::IsJoinTeam()) return SocialManager::ShowErrorNotice("Social/request_join_team_error_already_in_team");
	APITeamManager::JoinTeam(teamInfoData.team_info.team_id, teamInfoData.team_info.type);
}
void UITeamAbout::OnClickBtnCancelRequest() {
	auto show = [page = Ref(this)] {
		if (page) page->CheckShowButtons();
	};
	APITeamManager::GetCancelRequestMe(teamInfoData.team_info.team_id, show, SocialManager::ShowFailure);
}

}
