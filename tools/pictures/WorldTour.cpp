/*
 * Photographs the world tour, first by writing its saved state and opening the popup on it, then
 * by playing on from stop 3 through a real level. The test server runs only this event, and the
 * pictures begin once the game knows that it is on.
 */
#include "game/collections/worldtour/DataWorldTour.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/collections/worldtour/UIWorldTour.h"
#include "game/collections/worldtour/UIWorldTourIntro.h"
#include "game/collections/worldtour/UIWorldTourLose.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/net/APIServerManager.h"
#include "game/ui/PopupManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace EventWT;

static const Pictures worldTour("world-tour", 1, 28, [](Photographer& player) {
	for (int hotel = 2; hotel <= 5; ++hotel) DataManager::Get().currency.SetUnLock(hotel, 1);
	TestServer server;
	server.RunOnly({"wt"});
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil(EventManagers::IsOn);
	player.LookAround();
	player.Show("tour-intro", UIWorldTourIntro::Open);
	auto& save = dataWorldTour;
	// Six pictures, each stop without and with the pass: stop 4 gives tour-4 and
	// tour-4-second-suitcase.
	for (int pass : {0, 1})
		for (int stop : {1, 4, 7}) {
			save.Level = stop;
			save.HasPass = pass;
			player.Show("tour-" + std::to_string(stop) + (pass ? "-second-suitcase" : ""), UIWorldTour::Open);
		}
	// The loop ends with the pass on and at stop 7, so the pass is taken back here and the win
	// belongs to that last stop.
	save.HasPass = 0;
	save.HasNewWin = 1;
	player.Show("tour-last-sock", UIWorldTour::Open, 1.5);
	player.Show("tour-explained", [] { UIWorldTour::Open()->OnClickBtnInfor(); });
	player.Show("tour-offer", [] { UIWorldTour::Open()->OnClickBtnGetMore(); });
	// One heart less, so that the popup has one to offer.
	EventManagers::TravelHearts().Minus();
	player.Show("tour-hearts", [] { BuyHeartController::Open(EventManagers::TravelHearts()); });

	// Goes back from stop 7, to have a level to play.
	save.Level = 3;
	UIWorldTour::Open();
	player.Wait(.6);
	player.Tap("UIWorldTour(Clone)/btnPlay");
	player.Take("tour-arrives", .8);
	player.WaitFor("UILevelGoal(Clone)");
	player.Take("tour-goal");
	player.Tap("UILevelGoal(Clone)/btnPlay");
	player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
	player.Take("tour-evening", 1);
	player.Wait(5);
	// Both popups are only opened, without ending the level, so it can still be won below.
	player.Show("tour-quit", UILoseHeart::Open);
	player.Show("tour-lost", UIWorldTourLose::Open);
	GamePlayManager::Instance()->HandleGameWin();
	player.WaitFor("UIWorldTourWin(Clone)");
	player.Take("tour-sticker", .85);
	player.Take("tour-won", 2);
	player.Tap("btnContinue");
	player.WaitFor("UIWorldTour(Clone)");
	player.Take("tour-lift", 2.4);
});
