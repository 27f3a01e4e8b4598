/*
 * Fills a list with the members of a team, one row each. ShowList fetches the players' data for
 * the whole team, picks the template and finds the player's own row; the list then calls Init for
 * a row through the fill function. That function refers to the team instead of copying it, so the
 * team has to outlive the list's use of it.
 */
#include "game/social/teams/MemberItem.h"
#include "game/net/DataLoginUtils.h"
#include "game/players/UserResourceManager.h"
#include "game/services/CheatManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TeamRoleBubble.h"

namespace Social {

void MemberItem::ShowList(ListView& list, const TeamInfoData& team, bool canChange) {
	std::vector<int> ids;
	for (auto& member : team.member_info) ids.push_back(member.player_id);
	UserResourceManager::FetchListMemberIds(ids); // at once, or each row would ask alone
	const TeamMemberData* me = SocialManager::GetMeData(team.member_info);
	list.Show({.count = static_cast<int>(ids.size()),
		.made = [=](int) { return canChange ? "prefabs/ui/socialui/MemberItem" : "prefabs/ui/socialui/MemberItemAbout"; },
		.fill = [=, &team](int i, Object& row) { row.Get<MemberItem>()->Init(team.member_info.at(i), i + 1, canChange); },
		.own = me ? static_cast<int>(me - team.member_info.data()) : -1});
}

void MemberItem::Created() {
	btnChangeRole->OnTap([this] { TeamRoleBubble::Show(*this); });
}
void MemberItem::Init(const TeamMemberData& data, int rank, bool canChange) {
	// A copy, since the tap on btnChangeRole passes on the whole row and the member must be
	// readable from it later.
	teamMemberData = data;
	bool isMe = data.player_id == DataLoginUtils::SyncUserId.Get();
	rankMark->Show(rank);
	face->Show(data.player_id);
	imgLeader->SetActive(data.role == TeamMemberRole::OWNER);
	imgDeputy->SetActive(data.role == TeamMemberRole::EDITOR);
	imgBgMe->SetActive(isMe);
	// The player himself counts as online, whatever the data say.
	imgNotiOnline->SetActive(isMe || data.is_online);
	if (isMe || data.is_online)
		txtLastSeen->Show("Social/txt_online_status_me");
	else
		SocialManager::SetLastOnlineStatus(data.last_online, *txtLastSeen);
	imgHearts->sprite = data.heart_point ? "heart" : "";
	txtHearts->text = data.heart_point ? std::to_string(data.heart_point) : "";
	txtLevel->text = std::to_string(data.level);
	txtUserId->text = CheatManager::IsEnableCheat() ? std::to_string(data.player_id) : "";
	// Needs both: a list that permits changes, and a member whom this player may change.
	btnChangeRole->object->SetActive(canChange && SocialManager::CanChange(data));
}

}
