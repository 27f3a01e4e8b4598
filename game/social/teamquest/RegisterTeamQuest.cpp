/*
 * Connects the team regatta with the rest of the game: RegisterTeamQuest does the wiring, and the
 * functions above it are handlers it hands out. Wins, boosters, videos, gems and hearts end in
 * TeamQuestManager::AddQuestScore, which decides whether they count. Joining or creating a team,
 * loading the map, logging in and choosing server data lead to GetListWaitingClaim, which asks how
 * an earlier regatta ended, while logging out only forgets.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/LevelManager.h"
#include "game/map/MapController.h"
#include "game/player/CurrencyManager.h"
#include "game/quests/GoTo.h"
#include "game/services/AllAdsManager.h"
#include "game/services/CheatManager.h"
#include "game/social/chat/GameSocketManager.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teamquest/DataTeamQuest.h"
#include "game/social/teamquest/TeamQuestModule.h"
#include "game/social/teamquest/UITeamQuest.h"
#include "game/social/teamquest/UITeamQuestIntro.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/MenuBarController.h"
#include "game/social/teams/SocialManager.h"

using namespace Social;

// ---- what counts

static void CountWin(const LevelResult& level) {
	// These counters need no checks of their own: AddQuestScore ignores amounts below 1, so a win
	// without smiles counts as a win only, and it also refuses while the player can't score.
	TeamQuestManager::AddQuestScore(Social::CountType::WIN_LEVEL, 1);
	TeamQuestManager::AddQuestScore(Social::CountType::EARN_SMILE, level.count.smiles);
}
static void CountBooster(BoostType, int) { TeamQuestManager::AddQuestScore(Social::CountType::USE_BOOST, 1); }
static void CountVideo(const std::string&) { TeamQuestManager::AddQuestScore(Social::CountType::WATCH_ADS, 1); }
static void CountGems(int number) { TeamQuestManager::AddQuestScore(Social::CountType::SPEND_GEM, number); }
static void CountHeart() { TeamQuestManager::AddQuestScore(Social::CountType::SEND_HEART_CHAT, 1); }

// ---- when

static void ComeAboard() {
	APITeamQuestManager::AddDummyScore();
	APITeamQuestManager::GetListWaitingClaim(); // how the last regatta ended may have waited for it
}
static void OnJoinTeam(OnJoinTeamEvent event) {
	// Other team types don't come aboard here even if the request succeeded.
	if (event.isSuccess && event.teamType == TeamType::Public) ComeAboard();
}
static void OnCreateTeam(OnCreateTeamEvent event) {
	if (event.isSuccess) ComeAboard();
}
// The introduction may have waited for it, and how the last regatta ended.
static void OnGetMyTeam(OnGetMyTeamEvent) {
	// isIntroDue below refuses as long as isKnown is false, which is why the popup has to be asked
	// again now.
	MapController::AskAgain(AutoPopup::TeamQuestIntro);
	if (APITeamQuestManager::HasRewardEventId() != -1) MapController::AskAgain(AutoPopup::TeamLeagueEnd);
}

static void OpenFromMap() {
	if (!APITeamManager::isKnown) return GoTo::Boathouse(); // asks once more in which team he is
	bool isMember = SocialManager::IsJoinTeam();
	GameAnalytics::TrackEvent(isMember ? "OnClickBtnTeamQuest_InTeam" : "OnClickBtnTeamQuest_NoTeam");
	// The casts give both branches the type void, whatever the two Open functions return.
	isMember ? static_cast<void>(UITeamQuest::Open()) : static_cast<void>(UITeamQuestIntro::Open());
}

// For testers.
static bool AddScore(CheatInput& input) {
	auto id = input.Number("inputTeamQuestId"), score = input.Number("inputTeamQuestScore");
	// The order matters: id and score are optional and must be there before id is dereferenced.
	// The quest is found by id instead of by its count type, and unlike AddQuestScore this accepts
	// amounts below 1.
	bool isGood = TeamQuestManager::CanAddScore() && id && score && TeamQuestManager::FindQuest(*id);
	if (isGood) {
		dataTeamQuest.AddScore(*id, Sum(TeamQuestManager::GetScore(*id), *score), true);
		EventManager::Fire(OnAddMemberScoreEvent{});
	}
	input.clear();
	return isGood;
}

void RegisterTeamQuest() {
	Templates::Know<ItemLeagueInfo, LeagueController, LeagueInfoItem, MyTeamLeaderboard, QuestController, RaceBoat, RegattaWater,
		TeamLeagueItem, TeamQuestItem, TeamQuestMemberItem, TeamQuestModule, UILeagueInfo, UILeagueStatus, UITeamQuest,
		UITeamQuestIntro>();
	// The button appears even while the team isn't known, as OpenFromMap handles that case, but
	// the introduction waits for it.
	auto isIntroDue = [] { return TeamQuestManager::CanShowEventIcon() && APITeamManager::isKnown; };
	APITeamQuestManager::Regatta().AddButton({AutoPopup::TeamQuestIntro, UITeamQuestIntro::Open, isIntroDue},
		{.name = "btnTeamQuest",
			.icon = "team_quest",
			.order = 19,
			.onTap = OpenFromMap,
			.isShown = TeamQuestManager::CanShowEventIcon,
			.hasRedDot = [] { return SocialManager::IsJoinTeam() && TeamQuestManager::HasPendingClaimQuest(); }});
	MenuBarController::Add({.tab = MenuTab::TEAM_QUEST,
		.order = 30,
		.icon = "team_quest",
		.term = "Social/tab_team_quest",
		.module = "Prefabs/UI/SocialUI/TeamQuestModule",
		.shownTo = {Visitor::Member},
		.isShown = TeamQuestManager::HasTimeEvent});
	MapController::AddAutoPopup(AutoPopup::TeamLeagueEnd, TeamQuestManager::ShowLeagueEnd);
	// Until ReadTable has run there are no quests, and AddQuestScore drops what is counted.
	TableManager::AddHandOff(60, TeamQuestManager::ReadTable);

	LevelManager::Won.Add(250, CountWin);
	CurrencyManager::BoosterUsed.Add<&CountBooster>();
	CurrencyManager::GemsSpent.Add<&CountGems>();
	AllAdsManager::Watched.Add<&CountVideo>();
	GameSocketManager::heartGiven.Add<&CountHeart>();
	APITeamManager::forgotten.Add<&APITeamQuestManager::ForgetStandings>();

	DownloadData::steps.Add(1, APITeamQuestManager::Forget);
	DownloadData::mapLoaded.Add<&APITeamQuestManager::GetListWaitingClaim>();
	EventManager::Subscribe<&OnJoinTeam>();
	EventManager::Subscribe<&OnCreateTeam>();
	EventManager::Subscribe<&OnGetMyTeam>();
	GameEventManager::loggedIn.Add(96, APITeamQuestManager::GetListWaitingClaim);
	GameEventManager::loggedOut.Add(96, APITeamQuestManager::Forget);
	GameEventManager::serverDataChosen.Add(96, [] {
		// Forgetting comes first, so that it can't wipe out the answer that is asked for next.
		APITeamQuestManager::Forget();
		APITeamQuestManager::GetListWaitingClaim();
	});
	CheatManager::Add(
		{.order = 75, .name = "btnTeamQuest", .fields = {"inputTeamQuestId", "inputTeamQuestScore"}, .run = AddScore});
}
