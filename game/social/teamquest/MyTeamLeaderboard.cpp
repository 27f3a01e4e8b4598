/*
 * Lists a team's members with the metres they rowed, for the running regatta or one that has
 * ended. While it is running, Enabled shows what is already known and then asks the server, and
 * the answer comes back as an event that rebuilds the list. Once ShowEnded has set endedEvent,
 * opening the panel and arriving scores leave the list alone. InitUI needs the scores sorted from
 * high to low, because rank and separator follow from the position.
 */
#include "game/social/teamquest/MyTeamLeaderboard.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/players/UserResourceManager.h"
#include "game/services/CheatManager.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teamquest/TeamQuestManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

void TeamQuestMemberItem::Init(const MemberScoreData& member, int rank, bool isAboard) {
	rankMark->Show(rank);
	face->Show(member.user_id);
	imgLeader->SetActive(member.role == TeamMemberRole::OWNER);
	imgDeputy->SetActive(member.role == TeamMemberRole::EDITOR);
	imgBgMe->SetActive(member.user_id == DataLoginUtils::SyncUserId.Get());
	left->SetActive(!isAboard);
	txtScore->text = std::to_string(member.score);
	txtUserId->text = CheatManager::IsEnableCheat() ? std::to_string(member.user_id) : "";
	// Place alone isn't enough: a member among the first three who has rowed nothing gets an empty
	// reward list.
	bool hasReward = member.score > 0 && rank <= 3;
	rewardRow->SetUIData(hasReward ? TeamQuestManager::GetRewardsByMemberRank(rank) : std::vector<GameRewardItem>(), false);
}

void MyTeamLeaderboard::Created() {
	btnReload->OnTap([this] {
		if (!APIServerManager::CanReachServer()) return SocialManager::ShowErrorNotice("no_internet");
		GetData();
	});
	EventManager::Subscribe<&MyTeamLeaderboard::OnRefreshMemberScores>(this);
}
void MyTeamLeaderboard::Enabled() {
	if (endedEvent) return;
	if (APITeamQuestManager::GetDictOurTeamScoreData(APITeamQuestManager::Regatta().Id())) InitUI();
	GetData();
}
void MyTeamLeaderboard::ShowEnded(int event) {
	endedEvent = event;
	InitUI();
}

void MyTeamLeaderboard::GetData() {
	errorPanel->SetActive(false);
	if (dataLeader.empty()) UIUtils::ShowLoadIndicator();
	auto hide = [] { UIUtils::HideLoadIndicator(); };
	APITeamQuestManager::GetOurTeamScoreData(APITeamQuestManager::Regatta().Id(), hide, hide);
}
void MyTeamLeaderboard::OnRefreshMemberScores(OnRefreshMemberScoresEvent event) {
	if (endedEvent) return;
	// A failed request shows the error only if there is no list; otherwise the older rows stay.
	errorPanel->SetActive(!event.isSuccess && dataLeader.empty());
	if (event.isSuccess) InitUI();
}

void MyTeamLeaderboard::InitUI() {
	int event = endedEvent ? endedEvent : APITeamQuestManager::Regatta().Id();
	dataLeader = APITeamQuestManager::GetDictMemberScores(event);
	std::vector<int> ids;
	separator = indexOfMe = -1;
	for (auto& member : dataLeader) {
		int index = static_cast<int>(ids.size());
		if (member.score < 1 && separator == -1) separator = index;
		// The separator takes a row of its own, so whoever stands below it moves down by one. With
		// scores 50, 20, 0, 0 it is row 2, and the member at index 3 is in row 4; fill takes that
		// one off again.
		if (member.user_id == DataLoginUtils::SyncUserId.Get()) indexOfMe = index + (separator != -1);
		ids.push_back(member.user_id);
	}
	UserResourceManager::FetchListMemberIds(ids);
	auto* ours = APITeamQuestManager::GetDictOurTeamScoreData(event);
	bool isMyTeam =
		ours && ours->team_score && SocialManager::IsMyTeam(ours->team_score->team_id); // he may have changed boats since
	auto fill = [this, isMyTeam](int index, Object& row) {
		if (index == separator) return;
		int place = index - (separator != -1 && index > separator);
		auto& member = dataLeader.at(static_cast<size_t>(place));
		// If the player is in another team now, its member list says nothing about this one, so
		// nobody is marked as gone.
		row.Get<TeamQuestMemberItem>()->Init(member, place + 1, !isMyTeam || SocialManager::FindMember(member.user_id));
	};
	scrollView->Show({.count = static_cast<int>(ids.size()) + (separator != -1),
		.made = [this](
					int i) { return i == separator ? "prefabs/ui/socialui/JoinInfo" : "prefabs/ui/socialui/team_quest_member"; },
		.fill = fill,
		.own = indexOfMe});
	// 0 is the top of the list and -1 means he isn't in it, so neither needs scrolling.
	if (indexOfMe > 0) scrollView->MoveTo(indexOfMe);
}
Object* MyTeamLeaderboard::MyRow() { return indexOfMe == -1 ? nullptr : scrollView->RowOf(indexOfMe); }
}
