/*
 * Asks whether to swap the player's team for another and carries the swap out. Change fetches the
 * new team, checks it with CanJoin and leaves the old one; only when that has worked does GetIn
 * join the new one. The popup closes on a successful leave, so these steps are free functions with
 * their own copy of the team, and the loading indicator they share goes by the name in Waiting.
 */
#include "game/social/teams/UIChangeTeam.h"
#include "game/eventbus/EventManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/MenuBarController.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/UITeamAbout.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

UIChangeTeam* UIChangeTeam::Open(const TeamData& own, const TeamData& other) {
	auto* popup = PopupManager::Open<UIChangeTeam>("Prefabs/UI/SocialUI/UIChangeTeam");
	// SetupButtonsEvent and the yes button read both teams, so they have to be filled in before
	// either is used.
	if (popup) popup->myTeamData = own, popup->newTeamData = other;
	return popup;
}

void UIChangeTeam::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UIChangeTeam::OnLeaveTeam>(this);
}
void UIChangeTeam::OnLeaveTeam(OnLeaveTeamEvent event) {
	if (event.isSuccess) OnHideAnimation();
}

constexpr auto Waiting = "ChangeTeam"; // until he is in: what else is answered meanwhile doesn't end it

// He has left his own one. That answer may be yes, no, or none, and somebody may have let him in meanwhile.
static void GetIn(const TeamData& team) {
	UIUtils::ShowLoadIndicator(15, {}, Waiting);
	auto offerAgain = [team] {
		UIUtils::HideLoadIndicator(Waiting);
		if (!SocialManager::IsJoinTeam())
			UIUtils::ShowMsgBox({.title = "Social/change_title",
				.message = "Social/between_boats",
				.msgI18n_params = {{"TEAM_NAME", team.name}},
				.yesText = "retry",
				.noText = "Social/stay_leader",
				.chooseYes = [team] { GetIn(team); }});
	};
	// A failed join doesn't prove that he is outside, so his own team is fetched before anything
	// is offered. offerAgain serves as both callbacks: even if that fetch fails, he gets the retry
	// box unless he is known to be in a team.
	APITeamManager::JoinTeam(
		team.team_id, team.type, [] { UIUtils::HideLoadIndicator(Waiting); },
		[=] { APITeamManager::GetMyTeam(offerAgain, offerAgain); });
}
// There may be no room any more: then he stays where he is.
static void Change(int from, int to) {
	UIUtils::ShowLoadIndicator(15, {}, Waiting);
	auto fail = [] {
		UIUtils::HideLoadIndicator(Waiting);
		SocialManager::ShowErrorNotice("Social/get_team_info_failed");
	};
	auto go = [from] {
		UIUtils::HideLoadIndicator(Waiting);
		// A copy, since teamInfoData is shared and the leave request takes a while. CanJoin comes
		// before LeaveTeam, so that a full team is noticed while he still has his old one.
		const TeamData team = APITeamManager::teamInfoData.team_info;
		if (!UITeamAbout::CanJoin(team)) return;
		UIUtils::ShowLoadIndicator(15, {}, Waiting);
		APITeamManager::LeaveTeam(
			from, [team] { GetIn(team); }, [] { UIUtils::HideLoadIndicator(Waiting); });
	};
	APITeamManager::GetTeamInfo(to, go, fail);
}

void UIChangeTeam::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	myTeam->SetTeamBadge(myTeamData);
	newTeam->SetTeamBadge(newTeamData);
	txtMyTeam->text = myTeamData.name;
	txtNewTeam->text = newTeamData.name;
	// The team quest text wins even for a leader; if neither case holds, the text stays as it was.
	if (MenuBarController::IsShown(MenuTab::TEAM_QUEST))
		txtContent->Show("Social/txt_change_team_on_team_quest");
	else if (SocialManager::MyRole() == TeamMemberRole::OWNER)
		txtContent->Show("Social/change_about_leader");
	btnNo->OnTap([this] { OnHideAnimation(); });
	btnYes->OnTap([this] { Change(myTeamData.team_id, newTeamData.team_id); });
}

}
