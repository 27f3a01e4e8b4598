/*
 * Connects the teams feature to the rest of the game. RegisterTeams hands over components, tabs,
 * the map button, event handlers, popups, tutorial steps and boot steps; the small functions above
 * it are what those call later. They share the team data in APITeamManager, which is forgotten
 * whenever it may belong to another player or save, and then looked up anew. A pending removal
 * from a team waits there too, until one of two places takes it.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/GameUtils.h"
#include "game/quests/GoTo.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/CreateTeamModule.h"
#include "game/social/teams/JoinTeamModule.h"
#include "game/social/teams/MemberItem.h"
#include "game/social/teams/MyTeamModule.h"
#include "game/social/teams/RatingItems.h"
#include "game/social/teams/RatingsModule.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TeamAvatarManager.h"
#include "game/social/teams/TeamItem.h"
#include "game/social/teams/TeamPrice.h"
#include "game/social/teams/TeamResourceManager.h"
#include "game/social/teams/TeamRoleBubble.h"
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
#include "game/ui/UIUtils.h"

using namespace Social;

// Runs after a won level as well as a lost one.
static void CountLevel(const LevelResult&) {
	SocialManager::CheckResetListTeamData();
	SocialManager::CheckRefreshMyTeam();
}

// In the boathouse he sees at once how it changes; elsewhere it waits for a quiet moment on the map.
static void OnRemoveMe(OnRemoveMeEvent) {
	// Leaves the removal untaken, so that TellRemoval still finds it when the map gets round to
	// this popup.
	if (!PopupManager::Find<UISocial>()) return MapController::AskAgain(AutoPopup::TeamRemoved);
	if (APITeamManager::TakeRemoval()) SocialManager::ShowErrorNotice("Social/removed", 3);
}
static bool TellRemoval() {
	// Without a pending removal the message box isn't opened and the result is false, so the map
	// knows that nothing was shown.
	return APITeamManager::TakeRemoval() &&
		UIUtils::ShowMsgBox({.title = "Social/title", .message = "Social/removed", .yesText = "OK"});
}
static void OnLeaveTeam(OnLeaveTeamEvent event) {
	UIUtils::HideLoadIndicator();
	// A success needs no word here, as MenuBarController hears the same event and changes its
	// tabs.
	if (!event.isSuccess) SocialManager::ShowErrorNotice("Social/leave_team_error");
}

// Neighbours' teams have a name in each.
static void OnLanguage(ServerLanguageEvent) {
	APITeamManager::ResetListSuggestTeam();
	TeamResourceManager::RenewAll();
	SocialManager::CheckGetMyTeamDataAtStart();
}
// Shared by a login and the choice of another save: the count of played levels is set first, then
// the team is checked.
static void LookAnew() {
	SocialManager::SetTotalLevelsPlayed();
	SocialManager::CheckGetMyTeamDataAtStart();
}
static void Welcome() {
	static int player = 0;
	// The exchange returns the former id, so a repeated login of the same player keeps the team
	// data, while another id drops them. `player` starts at 0, hence the first login of any other
	// id counts as a change.
	if (std::exchange(player, DataLoginUtils::SyncUserId.Get()) != DataLoginUtils::SyncUserId.Get()) APITeamManager::Forget();
	LookAnew();
}
static void TakeOtherSave() {
	// Forgets without comparing ids, since another save can belong to the same player.
	APITeamManager::Forget();
	LookAnew();
}

void RegisterTeams() {
	// The component classes of this feature, from whole pages such as JoinTeamModule to single
	// rows such as MemberItem.
	Templates::Know<ColorItem, CreateTeamModule, EmblemItem, IntroductionModule, JoinTeamModule, MemberItem, MemberItemRating,
		MemberRequestItem, MenuBarController, MyTeamModule, RatingsModule, RequiredLevelSelection, ScrollViewTopPlayer,
		ScrollViewTopTeam, TeamBadgeItem, TeamBoat, TeamDetailsPanel, TeamForm, TeamItem, TeamItemRating, TeamRoleBubble,
		TopListPanel, UIChangeTeam, UIMemberRequest, UIRecommendJoinTeamUnlock, UISocial, UISocialIntro, UITeamAbout, UITeamEdit,
		UITeamEmblem, UITeamMeAbout, UITeamSearch>();
	// The functions are handed over, not their results: news and the unlocking level are read when
	// the button asks, not at registration.
	MapButtons::Add({.name = "btnSocial",
		.icon = "boathouse",
		.side = MapSide::Right,
		.order = 15,
		.onTap = UISocial::OnClickBtnSocial,
		.hasRedDot = MenuBarController::HasNews,
		.opensAt = [] { return TableManager::Get().tableGlobal->unlockTeam; }});
	// The lowest order among the newcomer's tabs here, so without a lower one from another feature
	// the boathouse opens with it.
	MenuBarController::Add({.tab = MenuTab::INTRODUCTION,
		.order = 10,
		.icon = "boathouse",
		.term = "Social/tab_introduction",
		.module = "Prefabs/UI/SocialUI/IntroductionModule",
		.shownTo = {Visitor::Newcomer}});
	// Shares order 10 with INTRODUCTION, which does no harm, as no visitor sees both.
	MenuBarController::Add({.tab = MenuTab::JOIN_TEAM,
		.order = 10,
		.icon = "magnifier",
		.term = "Social/tab_join",
		.module = "Prefabs/UI/SocialUI/JoinTeamModule",
		.shownTo = {Visitor::Alone}});
	MenuBarController::Add({.tab = MenuTab::CREATE_TEAM,
		.order = 20,
		.icon = "boathouse",
		.term = "Social/tab_create",
		.module = "Prefabs/UI/SocialUI/CreateTeamModule",
		.shownTo = {Visitor::Alone}});
	// Takes the place of CREATE_TEAM at 20 once the player is a member.
	MenuBarController::Add({.tab = MenuTab::MY_TEAM,
		.order = 20,
		.icon = "boathouse",
		.term = "Social/tab_my_team",
		.module = "Prefabs/UI/SocialUI/MyTeamModule",
		.shownTo = {Visitor::Member}});
	// Shown with and without a team, so its module survives joining and leaving.
	MenuBarController::Add({.tab = MenuTab::RATINGS,
		.order = 50,
		.icon = "medal",
		.term = "Social/tab_ratings",
		.module = "Prefabs/UI/SocialUI/RatingsModule",
		.shownTo = {Visitor::Alone, Visitor::Member}});
	// A newcomer gets the two rankings as separate tabs, at 50 and 60, instead of the joint
	// RATINGS page.
	MenuBarController::Add({.tab = MenuTab::TOP_TEAM,
		.order = 50,
		.icon = "members",
		.term = "Social/top_teams",
		.module = "Prefabs/UI/SocialUI/TopTeamModule",
		.shownTo = {Visitor::Newcomer}});
	MenuBarController::Add({.tab = MenuTab::TOP_PLAYER,
		.order = 60,
		.icon = "medal",
		.term = "Social/top_players",
		.module = "Prefabs/UI/SocialUI/TopPlayerModule",
		.shownTo = {Visitor::Newcomer}});

	TableManager::AddHandOff(50, TeamAvatarManager::MakeTableSound);
	// Subscribed for the whole game and not by CreateTeamModule, whose page is destroyed once the
	// player has a team.
	EventManager::Subscribe<&TeamPrice::OnGetMyTeam>();
	EventManager::Subscribe<&OnRemoveMe>();
	EventManager::Subscribe<&OnLanguage>();
	EventManager::Subscribe<&OnLeaveTeam>();
	GoTo::OpenBoathouse = UISocial::OnClickBtnSocial;
	// The key must be the one that OnRemoveMe passes to AskAgain, or the notice wouldn't be asked
	// for again.
	MapController::AddAutoPopup(AutoPopup::TeamRemoved, TellRemoval);
	MapController::AddAutoPopup(AutoPopup::JoinTeam, UIRecommendJoinTeamUnlock::Offer);
	TutorialMapManager::AddCondition("mtut_social", APIServerManager::IsLoggedIn); // or it leads to a closed door
	TutorialMapManager::AddAction("open_social_popup", [] {
		// The tap may yield another popup or none; the cast then gives null and the info button
		// isn't pressed.
		if (auto* boathouse = dynamic_cast<UISocial*>(UISocial::OnClickBtnSocial())) boathouse->OnClickBtnInfo();
		MapController::Instance()->Drop(AutoPopup::CardConversion); // one lesson is enough for a visit
	});

	// Clears the team data and the mark that the recommendation was shown, so that it can be
	// offered again after a download.
	DownloadData::steps.Add(1, [] {
		APITeamManager::Forget();
		UIRecommendJoinTeamUnlock::isShown = false;
	});
	DownloadData::mapLoaded.Add<&SocialManager::CheckGetMyTeamDataOnMap>();
	GameEventManager::loggedIn.Add(90, Welcome);
	GameEventManager::loggedOut.Add(90, APITeamManager::Forget);
	GameEventManager::serverDataChosen.Add(90, TakeOtherSave);
	// One loop registers the same handler at the same place, 240, for both outcomes.
	for (auto steps : {&LevelManager::Won, &LevelManager::Lost}) steps->Add(240, CountLevel);
}
