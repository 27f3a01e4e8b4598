/*
 * Shows one bubble at a time at a member's row and turns its buttons into requests to change his
 * role or remove him. Show copies the member and his name out of the row, so a later tap doesn't
 * need the row any more. Frame takes the bubble away once the row is gone or has moved, or the
 * time is up.
 */
#include "game/social/teams/TeamRoleBubble.h"
#include "engine/World.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/MemberItem.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

static Ref<TeamRoleBubble> shown;

void TeamRoleBubble::Show(MemberItem& row) {
	AudioManager::PlayButtonAudio();
	Hide();
	auto* bubble = UIUtils::OpenOverlay<TeamRoleBubble>("Prefabs/UI/SocialUI/TeamRoleBubble");
	if (!bubble) return;
	shown = bubble;
	bubble->member = row.teamMemberData;
	bubble->memberName = row.face->txtName->text;
	// For a leader, the row of an EDITOR offers transfer and demote, and another row offers
	// promote. Who isn't OWNER himself gets none of the three.
	bool isLeader = SocialManager::MyRole() == TeamMemberRole::OWNER,
		 isDeputy = row.teamMemberData.role == TeamMemberRole::EDITOR;
	bubble->btnTransfer->object->SetActive(isLeader && isDeputy);
	bubble->btnPromote->object->SetActive(isLeader && !isDeputy);
	bubble->btnDemote->object->SetActive(isLeader && isDeputy);
	UIUtils::PlaceOnScreen(*bubble->object, *row.btnChangeRole->object, {0, .5f});
	bubble->row = row.object;
	bubble->rowAt = row.object->WorldAt();
	bubble->hidesAt = World::Get().realTime + 2;
}
void TeamRoleBubble::Hide() {
	if (shown) shown->object->Destroy();
	shown = nullptr;
}
void TeamRoleBubble::Frame(float) {
	// Only the height counts: with rowAt.y at 1.00, a row at 1.04 keeps its bubble, and one at
	// 1.06 loses it.
	bool isStill = row && row->Live() && std::abs(row->WorldAt().y - rowAt.y) < .05f;
	if (!isStill || World::Get().realTime >= hidesAt) Hide();
}

void TeamRoleBubble::Created() {
	auto wire = [this](Ref<Button>& button, std::function<void()> act) {
		button->OnTap([act] {
			AudioManager::PlayButtonAudio();
			Hide();
			act();
		});
	};
	auto give = [this](TeamMemberRole role) {
		return [this, role] { APITeamManager::ChangeRole(member.team_id, member.player_id, role); };
	};
	wire(btnBubble, [] {});
	wire(btnTransfer, [this] { Transfer(); });
	wire(btnPromote, give(TeamMemberRole::EDITOR));
	wire(btnDemote, give(TeamMemberRole::MEMBER));
	wire(btnRemove, [this] { APITeamManager::KickMember(member.team_id, member.player_id, {}, SocialManager::ShowFailure); });
}
void TeamRoleBubble::Transfer() {
	if (!SocialManager::IsJoinTeam()) return;
	// The member is copied into the closure, because the tap has already hidden the bubble when
	// the message box is answered.
	auto handOver = [member = member] {
		UIUtils::ShowLoadIndicator();
		auto fail = [] {
			UIUtils::HideLoadIndicator();
			SocialManager::ShowFailure();
		};
		APITeamManager::ChangeRole(
			member.team_id, member.player_id, TeamMemberRole::OWNER, [] { UIUtils::HideLoadIndicator(); }, fail);
	};
	UIUtils::ShowMsgBox({.title = "Social/role_transfer",
		.message = "Social/transfer_leadership_content",
		.msgI18n_params = {{"NAME", memberName}, {"TEAM_NAME", APITeamManager::myTeamData->team_info.name}},
		.yesText = "Social/hand_over",
		.noText = "Social/stay_leader",
		.chooseYes = handOver});
}

}
