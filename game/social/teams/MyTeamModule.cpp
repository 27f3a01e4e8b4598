/*
 * Shows the player's own team with its boat, its members and the buttons that his role permits.
 * Events about the team or a member's presence lead to SetUI, which draws everything from a fresh
 * copy of APITeamManager's data. The dot for membership requests is checked in each frame instead.
 */
#include "game/social/teams/MyTeamModule.h"
#include "game/eventbus/EventManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/MemberItem.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/UIMemberRequest.h"
#include "game/social/teams/UITeamEdit.h"
#include "game/social/teams/UITeamMeAbout.h"

namespace Social {

void MyTeamModule::Created() {
	EventManager::Subscribe<&MyTeamModule::OnGetMyTeam>(this);
	EventManager::Subscribe<&MyTeamModule::OnMemberOnline>(this);
	btnInfo->OnTap(UITeamMeAbout::Open);
	btnEditTeam->OnTap(UITeamEdit::Open);
	btnMemberRequest->OnTap(UIMemberRequest::Open);
	SetUI();
}
void MyTeamModule::OnGetMyTeam(OnGetMyTeamEvent event) {
	if (event.isSuccess) SetUI();
}

void MyTeamModule::SetUI() {
	// Must come before myTeamData is dereferenced, as events may still arrive when there is no
	// team.
	if (!SocialManager::IsJoinTeam()) return;
	// The rows refer to this member, not to APITeamManager's data, so it stays in place as long as
	// the page does.
	myTeamData = *APITeamManager::myTeamData;
	const TeamData& team = myTeamData.team_info;
	boat->Show(myTeamData);
	txtTeamName->text = team.name;
	txtMember->text = SocialManager::MembersOf(team);
	// Put back after the list is filled, so that a member who comes online doesn't make the player
	// lose his place.
	Vec2 place = scrollView->scrolled;
	MemberItem::ShowList(*scrollView, myTeamData, true);
	scrollView->scrolled = place;
	btnEditTeam->object->SetActive(SocialManager::MyRole() == TeamMemberRole::OWNER);
	// Requests matter for a private team alone, and a plain member can't decide on them.
	btnMemberRequest->object->SetActive(team.type == TeamType::Private && SocialManager::MyRole() != TeamMemberRole::MEMBER);
}
void MyTeamModule::CheckMemberRequestNoti() { notiMemberRequest->SetActive(!APITeamManager::listMemberRequest.empty()); }

}
