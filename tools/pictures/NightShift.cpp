/*
 * Photographs the endless contest from the map to its finish, against a TestServer that lives as
 * long as the function. The server's clock is moved before the login, and nothing is shown until
 * the current event has arrived. After that come the popups on the map, then one real level whose
 * hours are skipped by writing to the static fields of GamePlayManager. The last loop loads the
 * same hour in the hotels 2 to 5.
 */
#include "game/contests/endless/UIEndlessIntro.h"
#include "game/contests/endless/UIFinishEndless.h"
#include "game/contests/endless/UILeader.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/net/APIServerManager.h"
#include "game/players/MyProfile.h"
#include "game/ui/PopupManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace EventEndless;

static const Pictures nightShift("night-shift", 1, 28, [](Photographer& player) {
	TestServer server;
	server.RunOnly({"event-endless"});
	server.GoToNext("event-endless");
	server.Ask("test/clock", R"({"seconds": 110000})"); // on Saturday morning
	APIServerManager::Instance()->DoLogin();
	// The event only arrives some time after the login, so the game has to run on until there is
	// one.
	player.PlayUntil([] { return EventEndless::APIManager::GetCurrentEvent(); });
	MyProfile::Settle();
	player.Wait(1);
	player.ClearMap("night");
	player.Take("night-map");
	player.Show("night-intro", UIEndlessIntro::Open, 4.5);
	UILeader::OpenCurrent();
	player.PlayUntil([] { return PopupManager::Find<UILeader>(); });
	player.Take("night-board", 3);
	player.Find("scrollLeaderBest").GetBelow<ListView>()->MoveTo(19);
	player.Take("night-board-end", 1);
	PopupManager::Find<UILeader>()->boards->Choose(1);
	player.Take("night-board-total", 1);
	player.Tap("btnInfor");
	player.Take("night-rules");
	PopupManager::CloseAllPopups();
	player.Show("night-goal", [] { LevelGoalController::Open(1, LevelModeType::Endless); });

	// Show has closed this popup after its picture, so it is opened once more, now to tap its
	// button and really start the level.
	LevelGoalController::Open(1, LevelModeType::Endless);
	player.Wait(1);
	player.Tap("UILevelGoalEndless(Clone)/btnPlay");
	player.WaitFor("UIGoal(Clone)/txtLevel");
	player.Take("night-banner");
	player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
	player.Take("night-9pm", 8);
	// Jumps within the running level. Hours count from 1 and currentLevel from one less: goTo(4)
	// sets 3 and goTo(10) sets 9. Both fields are written before InitCus is called.
	auto goTo = [](int hour) {
		GamePlayManager::currentLevel = hour - 1;
		GamePlayManager::dataCount.num_cus = 1000; // all guests of the hour before have come
		GamePlayManager::Instance()->InitCus();
	};
	goTo(4);
	player.Take("night-midnight", 6);
	GamePlayManager::Instance()->PauseGame(true);
	player.Take("night-pause");
	PopupManager::CloseAllPopups();
	GamePlayManager::Instance()->UnPause();
	goTo(10);
	GamePlayManager::Instance()->PauseGame(false); // nobody was served
	player.Take("night-sunrise", 4.5);
	GamePlayManager::Instance()->UnPause();
	// Nothing opens this popup here; it comes by itself once the game goes on after the pause.
	player.WaitFor("UISecondChance(Clone)/btnClose");
	player.Take("night-second-chance");
	player.Tap("btnClose");
	player.WaitFor("UIFinishEndless(Clone)");
	player.Take("night-finish", 1);
	PopupManager::CloseAllPopups();
	// Replaces the whole count, so fields not named here, such as the num_cus set by goTo, fall
	// back to their defaults.
	GamePlayManager::dataCount = {.likes = 96, .smiles = 31, .keys = 38, .match_keys = 34};
	player.Show("night-new-best", UIFinishEndless::Open);
	for (int hotel = 2; hotel <= 5; ++hotel) {
		// The hotel is unlocked and made the current one before its level is loaded. The pictures
		// are called night-midnight-2 to night-midnight-5, next to the plain night-midnight of
		// hotel 1.
		DataManager::Get().currency.SetUnLock(hotel, 1);
		GamePlayManager::Instance()->RefreshLevel();
		GamePlayManager::currentHotel = hotel;
		GamePlayManager::LoadToGameplay(4);
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
		player.Take("night-midnight-" + std::to_string(hotel), 12);
	}
});
