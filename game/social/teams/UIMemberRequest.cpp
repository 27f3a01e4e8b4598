/*
 * Lists the requests to join the player's team and lets each row accept or reject its own. The
 * requests live in APITeamManager::listMemberRequest: the popup draws what is there, asks for a
 * newer list, and draws again when the event comes. A row looks the popup up when its answer
 * arrives, so it holds no pointer to one that may have closed.
 */
#include "game/social/teams/UIMemberRequest.h"
#include "game/eventbus/EventManager.h"
#include "game/players/UserResourceManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

// ---- a row

void MemberRequestItem::Created() {
	auto refresh = [] {
		if (auto* list = PopupManager::Find<UIMemberRequest>()) list->Refresh();
	};
	// Only an acceptance sets the flag; a rejection leaves the crew as it was and needs just the
	// redraw.
	auto letIn = [=] {
		if (auto* list = PopupManager::Find<UIMemberRequest>()) list->isMemberChange = true;
		refresh();
	};
	auto fail = [] { SocialManager::ShowErrorNotice("Social/member_request_error"); };
	// Both buttons read teamMemberData at the tap, so a row that Init has filled again acts for
	// its new player.
	btnAccept->OnTap(
		[=, this] { APITeamManager::AcceptMemberRequest(teamMemberData.team_id, teamMemberData.player_id, letIn, fail); });
	btnReject->OnTap(
		[=, this] { APITeamManager::RejectMemberRequest(teamMemberData.team_id, teamMemberData.player_id, refresh, fail); });
}
void MemberRequestItem::Init(const TeamMemberData& data) {
	teamMemberData = data;
	face->Show(data.player_id);
	txtLevel->text = std::to_string(data.level);
}

// ---- the list

UIMemberRequest* UIMemberRequest::Open() { return PopupManager::Open<UIMemberRequest>("Prefabs/UI/SocialUI/UIMemberRequest"); }

void UIMemberRequest::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UIMemberRequest::OnGetListMemberRequest>(this);
	EventManager::Subscribe<&UIMemberRequest::OnRemoveMe>(this);
}
void UIMemberRequest::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	Refresh();
	if (!SocialManager::IsJoinTeam()) return;
	UIUtils::ShowLoadIndicator();
	auto fail = [] {
		UIUtils::HideLoadIndicator();
		APITeamManager::GetMyTeam({}, {}, true); // he may be no deputy any more
	};
	// The success callback is empty because OnGetListMemberRequest ends the indicator; only a
	// failure has to end it here.
	APITeamManager::GetListMemberRequest(APITeamManager::myTeamData->team_info.team_id, {}, fail);
}
void UIMemberRequest::OnGetListMemberRequest(OnGetListMemberRequestEvent) {
	UIUtils::HideLoadIndicator();
	std::vector<int> ids;
	for (auto& request : APITeamManager::listMemberRequest) ids.push_back(request.player_id);
	UserResourceManager::RenewListMemberIds(ids);
	Refresh();
}
void UIMemberRequest::OnHideAnimation() {
	UIPopup::OnHideAnimation();
	// The flag is cleared as it is read, so a second call, say from OnRemoveMe, doesn't announce
	// the same change again.
	if (std::exchange(isMemberChange, false)) SocialManager::FireEventOnTeamMemberChanged(true);
}

void UIMemberRequest::Refresh() {
	auto& requests = APITeamManager::listMemberRequest;
	emptyPanel->SetActive(requests.empty());
	scrollView->object->SetActive(!requests.empty());
	// fill holds its own copy of the list. With 3 requests the rows ask for 0 to 2, and these stay
	// in range even if the shared list shrinks meanwhile.
	scrollView->Show({.count = static_cast<int>(requests.size()),
		.made = [](int) { return "prefabs/ui/socialui/MemberRequestItem"; },
		.fill = [requests](int i, Object& row) { row.Get<MemberRequestItem>()->Init(requests[i]); }});
}

}
