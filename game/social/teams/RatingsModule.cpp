#include "game/social/teams/RatingsModule.h"
#include "engine/ui/Text.h"
#include "game/eventbus/EventManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/players/UserResourceManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/RatingItems.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TeamResourceManager.h"
#include "game/social/teams/UITeamSearch.h"
#include "game/ui/AudioManager.h"
#include "game/ui/Tabs.h"
#include "game/ui/UIUtils.h"

namespace Social {

void RatingsModule::Enabled() {
	object->EachBelow<Tabs>([](Tabs& tabs) { tabs.Choose(0); });
}

void TopListPanel::Created() {
	if (!btnSearch) return;
	btnSearch->OnTap([] {
		AudioManager::PlayButtonAudio();
		UITeamSearch::Open();
	});
}
void TopListPanel::Enabled() {
	localTab->object->EachBelow<Text>([](Text& name) { name.text = DataLoginUtils::PlayerCountry.Get(); });
}

// The answer may come when the list is gone.
static std::function<void()> WhenHere(Component& list, std::function<void()> then) {
	return [list = Ref(&list), then = std::move(then)] {
		UIUtils::HideLoadIndicator();
		if (list) then();
	};
}

// ---- teams

void ScrollViewTopTeam::Started() {
	bool isLocal = scope == TopType::country;
	if ((isLocal ? APITeamManager::listTopTeamLocal : APITeamManager::listTopTeamGlobal).empty()) UIUtils::ShowLoadIndicator();
	auto ask = isLocal ? APITeamManager::GetTopTeamLocal : APITeamManager::GetTopTeamGlobal;
	ask(DataLoginUtils::PlayerCountry.Get(), WhenHere(*this, [this] { Show(); }),
		WhenHere(*this, [this] { noAnswer->SetActive(true); }));
}
void ScrollViewTopTeam::Show() {
	listTeam = scope == TopType::country ? APITeamManager::listTopTeamLocal : APITeamManager::listTopTeamGlobal;
	int mine = SocialManager::IsJoinTeam() ? APITeamManager::myTeamData->team_info.team_id : 0;
	auto own = std::find_if(listTeam.begin(), listTeam.end(), [=](auto& team) { return team.team_id == mine; });
	scrollView->Show({.count = static_cast<int>(listTeam.size()),
		.made = [](int) { return "prefabs/ui/socialui/TeamItemRating"; },
		.fill = [this](int i, Object& row) { row.Get<TeamItemRating>()->Init(listTeam[i], i + 1); },
		.own = own == listTeam.end() ? -1 : static_cast<int>(own - listTeam.begin())});
}

// ---- players

void ScrollViewTopPlayer::Created() { EventManager::Subscribe<&ScrollViewTopPlayer::OnTeamDataLoaded>(this); }
void ScrollViewTopPlayer::Destroyed() { EventManager::Unsubscribe<&ScrollViewTopPlayer::OnTeamDataLoaded>(this); }
void ScrollViewTopPlayer::Started() {
	UIUtils::ShowLoadIndicator();
	auto ask = scope == TopType::country ? APITeamManager::GetTopPlayerLocal : APITeamManager::GetTopPlayerGlobal;
	ask(DataLoginUtils::PlayerCountry.Get(), WhenHere(*this, [this] { Show(); }),
		WhenHere(*this, [this] { noAnswer->SetActive(true); }));
}
void ScrollViewTopPlayer::Show() {
	listTeamMember = scope == TopType::country ? APITeamManager::listTopPlayerLocal : APITeamManager::listTopPlayerGlobal;
	std::ranges::stable_sort(
		listTeamMember, std::greater(), [](auto& player) { return std::pair(player.level, player.heart_point); });
	noAnswer->SetActive(false);
	std::vector<int> players, teams;
	int own = -1;
	for (auto& player : listTeamMember) {
		if (player.user_id == DataLoginUtils::SyncUserId.Get()) own = static_cast<int>(players.size());
		players.push_back(player.user_id);
		if (player.team_id) teams.push_back(player.team_id);
	}
	UserResourceManager::FetchListMemberIds(players);
	TeamResourceManager::FetchListTeamIds(teams);
	scrollView->Show({.count = static_cast<int>(players.size()),
		.made = [](int) { return "prefabs/ui/socialui/MemberItemRating"; },
		.fill = [this](int i, Object& row) { row.Get<MemberItemRating>()->Init(listTeamMember[i], i + 1); },
		.own = own});
}

}
