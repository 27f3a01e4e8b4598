/*
 * Takes a tournament through its whole course on a test server. begin moves the clock and logs in
 * again, and win reports a won level without playing it. The order matters, as each picture builds
 * on the points and the time before it: first wins, the list, a climb, a level given up, and the
 * end on the way back to the map.
 */
#include "game/contests/tournament/UILeader.h"
#include "game/contests/tournament/UIQuest.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/net/APIServerManager.h"
#include "game/player/UIGameReward.h"
#include "game/players/MyProfile.h"
#include "game/ui/PopupManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace EventHT;
namespace Tournament = EventHT::APIManager;

static const Pictures tournament("tournament", 1, 28, [](Photographer& player) {
	TestServer server;
	MyProfile::Settle();
	server.RunOnly({"event-ht"});
	server.GoToNext("event-ht");
	auto begin = [&](int seconds) {
		// Read before the clock moves, to have something to compare with.
		int before = Tournament::Week().TimeLeft();
		server.Ask("test/clock", Json{{"seconds", seconds}}.dump());
		APIServerManager::Instance()->DoLogin();
		player.PlayUntil([before] {
			// In a running week the time must fall by more than 3600, which a short wait alone
			// wouldn't do: from 200000 it has to come below 196400. With nothing left before, it
			// is enough that the week is on. IsWhole is asked as well, so that the event's data is
			// there too.
			bool isLater = before > 0 ? Tournament::Week().TimeLeft() < before - 3600 : Tournament::Week().IsOn();
			return isLater && Tournament::Of(Tournament::Week().Id()).IsWhole();
		});
		player.Wait(1);
	};
	begin(100000);
	player.ClearMap("tournament");
	player.Take("tournament-map");
	player.Show("tournament-judge", UIQuest::OpenIntro, 3.5);
	player.Show("tournament-goal", UIQuest::Open);
	// A copy, so the loop can change count_by without touching the event that the manager holds.
	EventModel event = *Tournament::GetCurrentEvent();
	for (event.count_by = 1; event.count_by <= 7; ++event.count_by) {
		UIQuest::Open();
		player.Wait(.5);
		PopupManager::Find<UIQuest>()->uiInfor->Show(event);
		player.Take("tournament-judge-" + std::to_string(event.count_by), 3.5);
		PopupManager::CloseAllPopups();
	}

	// The same number goes into each count, so the win brings points whichever of them the event
	// goes by.
	auto win = [&](int points) {
		LevelDataCount count{
			.likes = points, .smiles = points, .match_keys = points, .cleanRooms = points, .dishes = {{"coffee", points}}};
		static const LevelData data;
		GamePlayManager::currentLevel = 27;
		LevelManager::Won.Run({1, 27, data, count, {.gold = points}});
		// The next win starts only when the stored list of scores is empty again.
		player.PlayUntil([] { return DataManager::Get().common.GetString("score_event_ht") == "[]"; });
	};
	for (int i = 0; i < 3; ++i) win(9);
	player.Wait(.8);
	player.Take("tournament-points", .3);
	player.WaitFor("UIGiftBox(Clone)/txtTap");
	player.Take("tournament-present", .5);
	player.TapAt({0, -400});
	player.WaitFor("UILeaderHT(Clone)");
	player.Take("tournament-list");
	PopupManager::Find<UILeader>()->scrollView->MoveTo(29);
	player.Take("tournament-list-end", 1);
	PopupManager::CloseAllPopups();
	for (int i = 0; i < 7; ++i) win(10);
	begin(180000);
	player.Show("tournament-climbed", UILeader::OpenCurrent);
	player.GoToMap(28);
	player.PlayLevel("tournament", 28);
	// Nothing has been served in this level, so the counts are put in by hand before it is given
	// up.
	GamePlayManager::dataCount.likes = GamePlayManager::dataCount.cleanRooms = GamePlayManager::dataCount.match_keys = 7;
	GamePlayManager::dataCount.dishes["coffee"] = 7;
	UILoseHeart::Open();
	player.Wait(1);
	player.Tap("UILoseHeart(Clone)/btnYes");
	player.Take("tournament-quit", 1.5);
	PopupManager::CloseAllPopups();
	// The clock moves on while the level is still open, so the end is met on returning to the map.
	begin(180000);
	GamePlayManager::ReturnToMap();
	while (!PopupManager::Find<UILeader>()) { // other things open first, such as a chest for stars
		player.PlayUntil([] { return !PopupManager::IsNoActivePopup(); });
		// The leader list may have opened during the wait, so it is looked for again before
		// Escape, which could close it.
		if (PopupManager::Find<UIGameReward>())
			player.TakePresent();
		else if (!PopupManager::Find<UILeader>())
			player.Hit(Key::Escape);
		player.Wait(.1);
	}
	player.Take("tournament-end", 1);
	player.WaitFor("UIGiftBox(Clone)");
	player.Take("tournament-prize", .25);
	player.Take("tournament-prizes", 3);
});
