/*
 * Shows the rankings of teams and players, for the world or the player's country. ScrollViewTop
 * holds the common path: when enabled it asks the server through the function that Question names,
 * and on success calls Show of the derived class. Show copies the answer from APITeamManager,
 * finds the player's own place and fills the list. The copies are kept in the component because
 * rows are filled from them later.
 */
#include "game/social/teams/RatingsModule.h"
#include <unicode/locid.h>
#include "engine/Localisation.h"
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

void RatingsModule::Enabled() { Get<Tabs>()->Choose(0); }

void TopListPanel::Created() {
	// The panel for players comes without this button.
	if (!btnSearch) return;
	btnSearch->OnTap([] {
		AudioManager::PlayButtonAudio();
		UITeamSearch::Open();
	});
}
// In the player's language; the server says it in English only.
static std::string NameOfCountry() {
	std::string code = DataLoginUtils::PlayerCountryCode.Get(), name;
	icu::UnicodeString found;
	icu::Locale("", code.c_str()).getDisplayCountry(Localisation::Language().c_str(), found).toUTF8String(name);
	// ICU gives back the code itself if it knows no name, so both that and an empty result fall
	// back to the server's name. With code DE and German as the language it finds "Deutschland".
	return name.empty() || name == code ? DataLoginUtils::PlayerCountry.Get() : name;
}
void TopListPanel::Enabled() {
	// Tab 0 is chosen at each opening, and the name is looked up again, so a changed language is
	// followed.
	Get<Tabs>()->Choose(0);
	static constexpr float Least = 230, Most = 420, Rest = 84; // of the tab's width; the icon and the borders
	localTab->object->EachBelow<Text>([this, country = NameOfCountry()](Text& name) {
		name.text = country;
		// A text 200 wide makes the tab 284; one of 100 would give 184 and is raised to 230, one
		// of 400 would give 484 and is cut to 420.
		localTab->object->size.x = std::clamp(name.Wanted().x + Rest, Least, Most);
	});
}

void ScrollViewTop::Enabled() {
	// Set before the request goes out, so closing and reopening the list while it waits doesn't
	// ask twice.
	if (std::exchange(isAsked, true)) return;
	noAnswer->SetActive(false);
	UIUtils::ShowLoadIndicator();
	// The list may be destroyed before the answer comes. The Ref shows that, while the indicator
	// has to go in either case.
	auto show = [list = Ref(this)] {
		UIUtils::HideLoadIndicator();
		if (list) list->Show();
	};
	auto fail = [list = Ref(this)] {
		UIUtils::HideLoadIndicator();
		if (!list) return;
		// Lets the next Enabled ask again; after a success the flag stays set.
		list->isAsked = false;
		list->noAnswer->SetActive(true);
	};
	Question()(DataLoginUtils::PlayerCountry.Get(), show, fail);
}

// ---- teams

ScrollViewTop::Ask ScrollViewTopTeam::Question() const {
	return scope == TopType::country ? APITeamManager::GetTopTeamLocal : APITeamManager::GetTopTeamGlobal;
}
void ScrollViewTopTeam::Show() {
	listTeam = scope == TopType::country ? APITeamManager::listTopTeamLocal : APITeamManager::listTopTeamGlobal;
	// The search compares team_id through the projection; a hit at index 4 is the row with rank 5.
	auto own = std::ranges::find_if(listTeam, SocialManager::IsMyTeam, &TeamData::team_id);
	scrollView->Show({.count = static_cast<int>(listTeam.size()),
		.made = [](int) { return "prefabs/ui/socialui/TeamItemRating"; },
		.fill = [this](int i, Object& row) { row.Get<TeamItemRating>()->Init(listTeam[i], i + 1); },
		.own = own == listTeam.end() ? -1 : static_cast<int>(own - listTeam.begin())});
}

// ---- players

void ScrollViewTopPlayer::Created() { EventManager::Subscribe<&ScrollViewTopPlayer::OnTeamDataLoaded>(this); }
ScrollViewTop::Ask ScrollViewTopPlayer::Question() const {
	return scope == TopType::country ? APITeamManager::GetTopPlayerLocal : APITeamManager::GetTopPlayerGlobal;
}
void ScrollViewTopPlayer::Show() {
	listTeamMember = scope == TopType::country ? APITeamManager::listTopPlayerLocal : APITeamManager::listTopPlayerGlobal;
	// Higher level first, then more hearts: (120, 5) comes before (120, 3), and that before (119,
	// 40). Equal players keep the server's sequence.
	std::ranges::stable_sort(
		listTeamMember, std::greater(), [](auto& player) { return std::pair(player.level, player.heart_point); });
	std::vector<int> players, teams;
	int own = -1;
	for (auto& player : listTeamMember) {
		// The size before the push is this player's index. It is taken after sorting, or it would
		// point at another row.
		if (player.user_id == DataLoginUtils::SyncUserId.Get()) own = static_cast<int>(players.size());
		players.push_back(player.user_id);
		// Players without a team have id 0, for which there is nothing to fetch.
		if (player.team_id) teams.push_back(player.team_id);
	}
	// Both are fetched for the whole list at once, before the rows need them.
	UserResourceManager::FetchListMemberIds(players);
	TeamResourceManager::FetchListTeamIds(teams);
	scrollView->Show({.count = static_cast<int>(players.size()),
		.made = [](int) { return "prefabs/ui/socialui/MemberItemRating"; },
		.fill = [this](int i, Object& row) { row.Get<MemberItemRating>()->Init(listTeamMember[i], i + 1); },
		.own = own});
}

}
