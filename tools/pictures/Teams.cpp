/*
 * Photographs the team screens with invented data instead of a server's answers. Team builds a
 * team with its members, OpenAt opens the social popup on a tab, and ShowRankings takes the two
 * rankings. The popups show static state such as listSuggestTeam, teamInfoData and myTeamData, so
 * each of these is filled before the popup that needs it.
 */
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/net/APIConstants.h"
#include "game/net/DataLoginUtils.h"
#include "game/players/UserResourceManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/RatingsModule.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TeamAvatarManager.h"
#include "game/social/teams/TeamResourceManager.h"
#include "game/social/teams/UIChangeTeam.h"
#include "game/social/teams/UIMemberRequest.h"
#include "game/social/teams/UIRecommendJoinTeamUnlock.h"
#include "game/social/teams/UISocial.h"
#include "game/social/teams/UITeamAbout.h"
#include "game/social/teams/UITeamEdit.h"
#include "game/social/teams/UITeamEmblem.h"
#include "game/social/teams/UITeamMeAbout.h"
#include "game/social/teams/UITeamSearch.h"
#include "game/ui/PopupManager.h"
#include "game/ui/Tabs.h"
#include "tools/pictures/Photographer.h"

using namespace Social;

// The player, and so many neighbours.
static TeamInfoData Team(int members) {
	// There are ten names, so members mustn't be above 10, which is also the largest number asked
	// for below.
	static constexpr const char* names[]{"Mia", "Benno", "Otto", "Paola", "Ida", "Rocco", "Ole", "Piet", "Knut", "Marta"};
	TeamInfoData team{{.team_id = 101,
		.name = "Two Gulls",
		.avatar = {.frame = 4, .icon = 2, .icon_color = ColorName::OCEAN_2},
		.type = TeamType::Private,
		.description = "First come, first rowed.",
		.leader_id = 1001,
		.member = members,
		.score = 31 * members,
		.help_heart = 12 * members,
		.require_level = 21}};
	for (int i = 0; i < members; ++i) {
		// The first member gets 1001, the same as leader_id and the player's own id; the others
		// use their index, 1 to 9.
		int id = i ? i : 1001;
		// This makes the members known outside the returned team too, so a call of Team has an
		// effect even where only its team_info is used.
		UserResourceManager::AddToDictMemberData({{id, 3, "", names[i]}});
		TeamMemberRole role = i == 0 ? TeamMemberRole::OWNER : i == 2 ? TeamMemberRole::EDITOR : TeamMemberRole::MEMBER;
		// Hearts and level follow from the index and so are the same in each run: for i = 3 the
		// hearts are 21 % 5 = 1 and the level is 48 - 9 = 39.
		team.member_info.push_back(
			{.player_id = id, .team_id = 101, .heart_point = i * 7 % 5, .role = role, .level = 48 - 3 * i});
	}
	return team;
}

// Returns the module of the chosen tab, so that a caller can go on with it. The bar is set active
// by hand, where the team quest pictures wait for that.
static Object* OpenAt(MenuTab tab) {
	auto* boathouse = dynamic_cast<UISocial*>(UISocial::OnClickBtnSocial());
	auto* bar = boathouse->menuBar->Get<MenuBarController>();
	boathouse->menuBar->SetActive(true);
	bar->SelectTab(tab);
	return bar->ModuleOf(tab);
}
// Needs listSuggestTeam to be filled already, as the same teams serve for the ranking.
static void ShowRankings(Photographer& player) {
	APITeamManager::listTopTeamGlobal = APITeamManager::listSuggestTeam;
	// Where i divides by 3 the player has team_id 0, otherwise one from 1 to 4, the ids of the
	// suggested teams. For i = 4 that is level 73, 28 hearts and team 1.
	for (int i = 0; i < 10; ++i)
		APITeamManager::listTopPlayerGlobal.push_back(
			{.user_id = i ? i : 1001, .level = 105 - 8 * i, .heart_point = 7 * i, .team_id = i % 3 ? i % 4 + 1 : 0});
	TeamResourceManager::AddToDictTeamData(APITeamManager::listTopTeamGlobal);
	Object* page = OpenAt(MenuTab::RATINGS);
	player.Take("ranking-teams");
	page->Get<Tabs>()->Choose(1);
	// The message that no answer came must be there before it is hidden, or it could still appear
	// over the list. Show then fills the list from the players added above.
	player.PlayUntil([&] { return player.Sees("noAnswer"); });
	page->EachBelow<ScrollViewTopPlayer>([](ScrollViewTopPlayer& list) {
		list.noAnswer->SetActive(false);
		list.Show();
	});
	player.Take("ranking-players");
	PopupManager::CloseAllPopups();
}

static const Pictures teams("teams", 1, 30, [](Photographer& player) {
	// The exchange keeps the former address for the last line of this function.
	auto address = std::exchange(APIConstants::API_URL, "http://127.0.0.1:1");
	DataLoginUtils::SyncUserId.Set(1001);
	DataLoginUtils::SyncFullName.Set("Mia");
	DataLoginUtils::PlayerCountryCode.Set("AE"); // a long one
	DataManager::Get().common.TotalLevelsPlayed = 5;
	player.Show("boathouse-introduction", UISocial::OnClickBtnSocial);
	DataManager::Get().common.TotalLevelsPlayed = 30;
	player.Show("boathouse-closed", UISocial::OnClickBtnSocial);

	APITeamManager::isKnown = true;
	for (int i = 1; i <= 4; ++i) {
		static constexpr const char* names[]{"Wet Socks", "Early Birds", "Lost Luggage", "Left Oars"};
		TeamData team = Team(5).team_info;
		// Team gives each team the id 101, so id, name and type are replaced here. The colours
		// become 5, 9, 13 and 17.
		team.team_id = i, team.name = names[i - 1], team.type = TeamType::Public;
		team.avatar = {.frame = i, .icon = i == 3 ? 11 : i, .icon_color = static_cast<ColorName>(i * 4 + 1)};
		APITeamManager::listSuggestTeam.push_back(team);
	}
	player.Show("boathouse", UISocial::OnClickBtnSocial);
	DataManager::Get().tutorial.SetInt("mtut_social", 0);
	TutorialMapManager::CheckCustomTut("mtut_social");
	player.FollowTutorial("boathouse-lesson");
	player.Take("boathouse-lines");
	PopupManager::CloseAllPopups();
	player.Show("team-new", [] { OpenAt(MenuTab::CREATE_TEAM); });
	TeamAvatarManager::emblem = {.frame = 7, .icon = 5, .icon_color = ColorName::OCEAN_2};
	player.Show("team-emblem-frames", UITeamEmblem::Open);
	TeamAvatarManager::emblem.frame = 4;
	player.Show("team-emblem", [] { UITeamEmblem::Open()->object->EachBelow<Tabs>([](Tabs& tabs) { tabs.Choose(1); }); });
	ShowRankings(player);
	player.Show("team-search", UITeamSearch::Open);
	player.Show("team-advice", UIRecommendJoinTeamUnlock::Open);
	APITeamManager::teamInfoData = Team(8);
	player.Show("team-about", [] { PopupManager::Open<UITeamAbout>("Prefabs/UI/SocialUI/UITeamAbout"); });

	// One member is the owner alone, five include the editor at index 2, and ten use up the names.
	for (int members : {1, 5, 10}) {
		APITeamManager::myTeamData = Team(members);
		player.Show("our-boat-" + std::to_string(members), [] { OpenAt(MenuTab::MY_TEAM); });
	}
	APITeamManager::listMemberRequest = Team(4).member_info;
	player.Show("team-requests", UIMemberRequest::Open);
	player.Show("team-own", UITeamMeAbout::Open);
	player.Show("team-edit", UITeamEdit::Open);
	player.Show("team-change", [] { UIChangeTeam::Open(Team(5).team_info, APITeamManager::listSuggestTeam[0]); });

	// Login data and address are static and would otherwise stay changed after the pictures.
	APITeamManager::Forget();
	DataLoginUtils::ClearLoginDatas();
	APIConstants::API_URL = address;
});
