/*
 * Shows the league table, with the teams under headings for those who go up, stay or go down. The
 * standings come from APITeamQuestManager: those of the current regatta are fetched and followed
 * by event, while ShowEnded fixes the screen on one that is over. Init turns them into dataLeader,
 * where an entry is either a heading or a team, and the scroll view fills the row of the same
 * index from it. indexOfMe counts in dataLeader too, headings included.
 */
#include "game/social/teamquest/LeagueController.h"
#include <set>
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/player/RewardBubble.h"
#include "game/services/CheatManager.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teamquest/RegattaWater.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TeamResourceManager.h"
#include "game/social/teams/UITeamAbout.h"
#include "game/ui/UIUtils.h"

namespace Social {

void ItemLeagueInfo::Init(LeagueRankingStatus status, int currentLeague) {
	int step = status == LeagueRankingStatus::UP ? 1 : status == LeagueRankingStatus::DOWN ? -1 : 0;
	// Names the league the group will be in, not the present one. The clamp keeps it in range:
	// going down from 0 stays at 0, and going up from DIAMOND stays there.
	std::string league = std::to_string(std::clamp(currentLeague + step, 0, static_cast<int>(TeamLeagueType::DIAMOND)));
	txtLeagueName->Show("Social/league_short_name_" + league);
	txtLeagueStatus->Show(step > 0 ? "Social/league_up" : step < 0 ? "Social/league_down" : "Social/league_retained");
	leagueIcon->sprite = "league_full_" + league;
}

void TeamLeagueItem::Created() {
	// Both taps read the members when they happen, so they fit whichever team Init put into this
	// row last.
	btnReward->OnTap([this] { RewardBubble::Show(*btnReward->object, rewardItems); });
	btnInfo->OnTap([this] { UITeamAbout::OpenFor(teamId, *this, false); });
}
void TeamLeagueItem::Init(const TeamLeagueScore& row, const MyTeamScore& own) {
	teamId = row.team_id;
	TeamData team = RegattaWater::ProfileOf(row, own.league);
	// A rank of 0 marks a team without a place of its own, and its number is hidden.
	rankMark->object->SetActive(row.rank > 0);
	rankMark->Show(row.rank);
	imgBgMe->SetActive(teamId == own.team_id);
	teamBadgeItem->SetTeamBadge(team);
	txtTeamName->text = team.name;
	txtScore->text = std::to_string(row.score);
	txtTeamId->text = CheatManager::IsEnableCheat() ? "ID: " + std::to_string(teamId) : "";
	btnInfo->object->SetActive(TeamResourceManager::GetDictTeamData().contains(teamId));

	// What the table doesn't know brings nothing.
	auto status = TeamQuestManager::GetLeagueRankingStatus(own.league, row.rank);
	// Without a score there is neither a gift nor an arrow, even if the place would bring one.
	bool counts = row.score > 0 && status.has_value();
	int gift = 0;
	auto* band = counts ? TeamQuestManager::FindLeagueRewards(own.league, row.rank, &gift) : nullptr;
	rewardItems = band ? band->rewards : std::vector<GameRewardItem>();
	btnReward->object->SetActive(!rewardItems.empty());
	// Four pictures for however many bands: gift 0 shows regatta-gift-1, and 3 or more show
	// regatta-gift-4.
	imgReward->sprite = "regatta-gift-" + std::to_string(std::min(gift, 3) + 1);
	// Status may be empty, so counts has to be tested before it is read.
	bool isUp = counts && *status == LeagueRankingStatus::UP, isDown = counts && *status == LeagueRankingStatus::DOWN;
	imgRankArrow->object->SetActive(isUp || isDown);
	imgRankArrow->sprite = isUp ? "rank-up" : "rank-down";
}

void LeagueController::Created() {
	btnReload->OnTap([this] {
		if (!APIServerManager::CanReachServer()) return SocialManager::ShowErrorNotice("no_internet");
		GetData();
	});
	EventManager::Subscribe<&LeagueController::OnLeagueLeaderboardChange>(this);
	EventManager::Subscribe<&LeagueController::OnTeamDataLoaded>(this);
}
void LeagueController::Enabled() {
	// The standings of an ended regatta are final, so they aren't asked for again. Otherwise the
	// known table is shown at once and replaced when the answer comes.
	if (endedEvent) return;
	if (auto* known = APITeamQuestManager::GetDictLeagueData(APITeamQuestManager::Regatta().Id())) Init(known);
	GetData();
}
void LeagueController::ShowEnded(int event) {
	// Set before Init, and from then on changes in the current regatta's table are ignored here.
	endedEvent = event;
	Init(APITeamQuestManager::GetDictLeagueData(event));
}
void LeagueController::OnLeagueLeaderboardChange(OnLeagueLeaderboardChangeEvent) {
	if (!endedEvent) Init(APITeamQuestManager::GetDictLeagueData(APITeamQuestManager::Regatta().Id()));
}

void LeagueController::GetData() {
	// A table that is already there stays visible while a new one is fetched, and also if that
	// fails.
	if (dataLeader.empty()) {
		ShowElements(false, false, false, false);
		UIUtils::ShowLoadIndicator();
	}
	// The tab may be closed before the answer comes, hence the Ref. The indicator is hidden in
	// either case.
	auto fail = [tab = Ref(this)] {
		UIUtils::HideLoadIndicator();
		if (tab && tab->dataLeader.empty()) tab->ShowElements(true, false, false, false);
	};
	// Success has nothing to fill in here, because the leaderboard event has already gone out and
	// called Init.
	APITeamQuestManager::GetTeamLeagueData(
		APITeamQuestManager::Regatta().Id(), [] { UIUtils::HideLoadIndicator(); }, fail);
}
void LeagueController::ShowElements(bool error, bool empty, bool list, bool info) {
	errorPanel->SetActive(error);
	emptyPanel->SetActive(empty);
	scrollViewTeamLeague->object->SetActive(list);
	leagueInfo->SetActive(info);
}

void LeagueController::Init(const LeagueData* league) {
	dataLeader.clear();
	// No standings at all is an error. Standings without our team show the empty panel, and an
	// empty leaderboard shows it together with our league.
	if (!league) return ShowElements(true, false, false, false);
	if (!league->team_score) return ShowElements(false, true, false, false);
	// Copied, because a later answer overwrites the standings that league points to.
	own = *league->team_score;
	std::string number = std::to_string(std::clamp(own.league, 0, static_cast<int>(TeamLeagueType::DIAMOND)));
	txtLeagueName->Show("Social/league_full_name_" + number);
	imgLeagueIcon->sprite = "league_full_" + number;
	if (league->leaderboard.empty()) return ShowElements(false, true, false, true);

	int group = -1;
	std::vector<int> teams;
	std::set<int> places;
	indexOfMe = -1;
	for (TeamLeagueScore team : league->leaderboard) {
		// Ranks 1, 2, 2 become 1, 2, 0. The loop works on copies, so the stored standings keep the
		// server's ranks.
		if (!places.insert(team.rank).second) team.rank = 0; // another boat has it
		auto status = TeamQuestManager::GetLeagueRankingStatus(own.league, team.rank);
		// The exchange notes the new group while comparing it with the last, so a heading comes
		// where the group changes. A team without a status gets no heading and leaves the group as
		// it was.
		if (status && std::exchange(group, static_cast<int>(*status)) != static_cast<int>(*status))
			dataLeader.push_back({.heading = status});
		// Taken before the team is added, so it is the index the team is about to get. After one
		// heading and one team it is 2.
		if (team.team_id == own.team_id) indexOfMe = static_cast<int>(dataLeader.size());
		dataLeader.push_back({.team = team});
		teams.push_back(team.team_id);
	}
	ShowElements(false, false, true, true);
	TeamResourceManager::FetchListTeamIds(teams);
	auto isHeading = [this](int i) { return dataLeader.at(static_cast<size_t>(i)).heading.has_value(); };
	auto fill = [this](int i, Object& object) {
		auto& row = dataLeader.at(static_cast<size_t>(i));
		row.heading ? object.Get<ItemLeagueInfo>()->Init(*row.heading, own.league)
					: object.Get<TeamLeagueItem>()->Init(row.team, own);
	};
	scrollViewTeamLeague->Show({.count = static_cast<int>(dataLeader.size()),
		.made =
			[=](int i) { return isHeading(i) ? "prefabs/ui/socialui/ItemLeagueInfo" : "prefabs/ui/socialui/team_league_item"; },
		.fill = fill,
		.isHeading = isHeading,
		.own = indexOfMe});
	if (indexOfMe != -1) scrollViewTeamLeague->MoveTo(indexOfMe);
}
Object* LeagueController::RewardOfMyTeam() {
	// Null if our team isn't in the table, or if the list has no row object for it at the moment.
	Object* row = indexOfMe == -1 ? nullptr : scrollViewTeamLeague->RowOf(indexOfMe);
	return row ? row->Get<TeamLeagueItem>()->btnReward->object : nullptr;
}
}
