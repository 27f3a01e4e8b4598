/*
 * Photographs a team quest from the map to its three endings, with a test server behind the game.
 * Login comes first, as the steps after it wait for the regatta to be on; then the player joins a
 * team, gains scores and goes through the tabs. Other leagues and results come from real answers
 * that are altered and planned on the server. The event's id and the token are read once and serve
 * the requests that follow.
 */
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/players/MyProfile.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teamquest/UITeamQuest.h"
#include "game/social/teamquest/UITeamQuestIntro.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/MenuBarController.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/UISocial.h"
#include "game/ui/PopupManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace Social;
using Quests = APITeamQuestManager;

static const Pictures teamQuest("team-quest", 2, 6, [](Photographer& player) {
	TestServer server;
	server.RunOnly({"team_quest"});
	server.GoToNext("team_quest");
	SocialManager::SetTotalLevelsPlayed();
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil([] { return Quests::Regatta().IsOn(); });
	MyProfile::Settle();
	player.Wait(1);
	player.ClearMap("regatta");
	player.Take("regatta-map");
	// Taken before joining, because the same intro is photographed again once the player has a
	// team.
	player.Show("regatta-intro-alone", UITeamQuestIntro::Open);
	APITeamManager::JoinTeam(2, TeamType::Public);
	player.PlayUntil([] { return SocialManager::IsJoinTeam(); });
	PopupManager::CloseAllPopups();
	player.Show("regatta-intro", UITeamQuestIntro::Open);

	int event = Quests::Regatta().Id();
	std::string token = DataLoginUtils::SyncToken.Get(), body = Json{{"event_id", event}}.dump();
	server.Ask("team-quest/add_score", Json{{"event_id", event}, {"score", 240}, {"claim_id", "a"}}.dump(), token);
	// The clock moves on the server, and the game hears of it through the second login. The wait
	// after that ends only when less than 400000 is left.
	server.Ask("test/clock", R"({"seconds": 200000})");
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil([] { return Quests::Regatta().TimeLeft() < 400000; });
	TeamQuestManager::AddQuestScore(Social::CountType::WIN_LEVEL, 7);
	TeamQuestManager::AddQuestScore(Social::CountType::EARN_SMILE, 13);
	TeamQuestManager::AddQuestScore(Social::CountType::SPEND_GEM, 30);
	auto* popup = UITeamQuest::Open();
	// The 240 went straight to the server, while the quest scores go through the game's manager.
	// More than 240 therefore means that these have been counted too.
	player.PlayUntil([&] { return Quests::GetDictLeagueData(event)->team_score->score > 240; });
	player.Take("regatta-quests");
	popup->menuBar->Choose(1);
	player.PlayUntil([&] { return player.Sees("txtScore") && !player.Sees("UILoadIndicator(Clone)"); });
	player.Take("regatta-crew");

	// What other leagues look like, and the ends of a regatta.
	auto answer = [&](const std::string& path, int league, const std::string& result) {
		// Only league and result are replaced, so the rest of the picture keeps what the server
		// really answered.
		Json real = server.Ask(path, body, token);
		real["data"]["team_score"]["league"] = league;
		real["data"]["team_score"]["result"] = result;
		server.Plan(path, Json{{"answer", real}}.dump());
	};
	for (int league : {0, 3, 6}) {
		answer("team-quest/get_rank", league, "");
		// Going by way of tab 0 makes tab 2 a change in each round, also in the second and third,
		// when it is already open.
		popup->menuBar->Choose(0);
		popup->menuBar->Choose(2);
		// The league of the round before stays stored until the new answer is in, so the wait
		// compares it with the wanted one.
		player.PlayUntil([&] { return Quests::GetDictLeagueData(event)->team_score->league == league; });
		player.Take("regatta-league-" + std::to_string(league));
	}
	player.Tap("team_league_item(Clone)/btnInfo");
	player.PlayUntil([&] { return player.Sees("UITeamAbout(Clone)"); });
	player.Take("regatta-team");
	player.Hit(Key::Escape);
	player.Wait(1);
	popup->leagueInfoPanel->ShowLadder();
	player.Take("regatta-ladder");
	PopupManager::CloseAllPopups();
	auto* boathouse = dynamic_cast<UISocial*>(UISocial::OnClickBtnSocial());
	player.PlayUntil([&] { return boathouse->menuBar->Active(); });
	boathouse->menuBar->Get<MenuBarController>()->SelectTab(MenuTab::TEAM_QUEST);
	player.PlayUntil([&] { return !player.Sees("UILoadIndicator(Clone)"); });
	player.Take("regatta-boathouse");
	PopupManager::CloseAllPopups();

	// The same event ends three times. All four answers are planned before GetListWaitingClaim.
	for (auto [league, result] : {std::pair(1, "UP"), {4, "KEEP"}, {5, "DOWN"}}) {
		server.Plan("team-quest/get_list_waiting_claim",
			Json{{"answer", {{"success", 1}, {"data", {{"list_reward_events", {event}}}}}}}.dump());
		server.Plan("team-quest/claim", R"({"answer": {"success": 1}})");
		answer("team-quest/get_our", league, result);
		answer("team-quest/get_rank", league, result);
		Quests::ForgetStandings();
		Quests::GetListWaitingClaim();
		player.PlayUntil([&] { return Quests::HasRewardEventId() == event; });
		std::string name = std::string("regatta-end-") + result;
		popup = PopupManager::Find<UITeamQuest>(); // the first one opens by itself
		// Either way popup is set anew, as the one it pointed to has been closed.
		if (!popup) popup = UITeamQuest::OpenResult(event);
		player.Take(name, .6);
		player.PlayUntil([&] { return player.Sees("UIGiftBox(Clone)/txtTap"); });
		player.Take(name + "-present", .5);
		player.TapAt({700, -300});
		player.WaitUntil([&] { return popup->uiLeagueStatus->object->Active(); });
		player.Take(name + "-hats", 2.6);
		player.Take(name + "-trophy", 3);
		player.TapAt({});
		player.WaitFor("UIGiftBox(Clone)/txtTap");
		player.Take(name + "-crew", .5);
		PopupManager::CloseAllPopups();
	}
});
