/*
 * Photographs the pearl event from its introduction to the leftovers at its end, with a TestServer
 * that runs only this event. The save is written directly between the pictures: scores for the
 * tasks, shells for the reefs, cards for the octopus. Tiles are turned through the same board that
 * the popup shows, so the popup is opened anew after such changes. For the end of the event the
 * server's clock moves on and the player logs in again.
 */
#include "game/collections/pearls/DataOcean.h"
#include "game/collections/pearls/ExchangeManager.h"
#include "game/collections/pearls/GameBoardManager.h"
#include "game/collections/pearls/OceanController.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/UIConvertSeashell.h"
#include "game/net/APIServerManager.h"
#include "game/ui/PopupManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace EventOcean;

// The tab is chosen by its number, so OceanTab must keep the order of the tabs in the popup.
static void OpenAt(OceanTab tab) { OceanController::Open()->Get<Tabs>()->Choose(static_cast<int>(tab)); }
static int FindPearl(int reef) { // the place of the next one; -1: all are found
	auto& board = GameTab::GameBoardManager::Board();
	auto tiles = board.Tiles(reef);
	// The answer is the place in the list, not the tile found there. The board is asked about the
	// tile, while Turn and the children of the grid are given the place.
	for (int place = 0; place < std::ssize(tiles); ++place) {
		int tile = tiles[static_cast<size_t>(place)];
		if (!board.IsTurned(reef, tile) && board.RewardOf(reef, tile).type == RewardType::PEARL) return place;
	}
	return -1;
}

static const Pictures pearls("pearls", 1, 29, [](Photographer& player) {
	TestServer server;
	server.RunOnly({"ocean"});
	server.GoToNext("ocean");
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil(OceanManager::IsOn);
	player.LookAround();
	auto& save = dataOcean;
	auto& board = GameTab::GameBoardManager::Board();
	player.Show("pearls-intro", [] { OceanController::Introduce(); });
	player.Show("pearls-tasks-new", [] { OpenAt(OceanTab::Mission); });
	player.Show("pearls-shells-missing", OceanController::ShowPopupNotEnoughSeashell);

	save.AddScore(1, 18, false);
	save.AddScore(4, 1, false);
	save.SetClaimStep(5, 4);
	player.Show("pearls-tasks", [] { OpenAt(OceanTab::Mission); });
	// Show has closed the popup, so it is opened again for the tap on the claim button. The same
	// is done below for the reefs and the octopus.
	OpenAt(OceanTab::Mission);
	player.Wait(1);
	player.Tap("missionTab/btnClaim");
	player.Take("pearls-task-claimed", .6);
	player.LookAround();
	save.Seashell = 500;
	player.Show("pearls-reef-1", [] { OpenAt(OceanTab::Game); });
	OpenAt(OceanTab::Game);
	player.Wait(1);
	player.Tap("gameTab/btnNext");
	player.Take("pearls-reef-locked", 1);
	player.Tap("gameTab/btnBack");
	player.Wait(.5);
	// Looked up only now, as the pointer is good just for the popup that is open at the moment.
	auto* popup = PopupManager::Find<OceanController>();
	popup->gameTab->board->tileGrid->Children()[static_cast<size_t>(FindPearl(0))]->Get<Button>()->Tap();
	player.Take("pearls-one-flies", 1.5);
	player.Wait(3);
	player.LookAround();
	while (FindPearl(0) >= 0) board.Turn(0, FindPearl(0));
	// Reef 0 has no unturned pearl left here, since the loop above asks FindPearl again after each
	// turn until it gives -1. Now ten more places, 2 to 11, are turned on both reefs. The code
	// counts reefs from 0, the names of the pictures from 1.
	for (int place = 2; place < 12; ++place) board.Turn(0, place), board.Turn(1, place);
	player.Show("pearls-reef-2", [] { OpenAt(OceanTab::Game); });
	OpenAt(OceanTab::Game);
	player.Wait(.5);
	PopupManager::Find<OceanController>()->gameTab->board->btnBack->Tap();
	player.Take("pearls-reef-1-finished", .5);
	player.LookAround();
	save.FishCard = 5;
	for (int i = 0; i < 3; ++i) save.SetExchangeChance(1);
	player.Show("pearls-octopus", [] { OpenAt(OceanTab::Exchange); });
	OpenAt(OceanTab::Exchange);
	player.Wait(1);
	player.Tap("exchangeTab/btnExchange");
	player.Take("pearls-octopus-shakes-hands", .9);
	// Counted from the picture before: about four seconds after the tap, as both are of the same
	// exchange.
	player.Take("pearls-octopus-gives", 3);
	player.LookAround();
	player.Take("pearls-button", 1);
	player.Show("pearls-packs", [] { OpenAt(OceanTab::Shop); });

	server.Ask("test/clock", R"({"seconds": 1123200})"); // 13 days later
	// Without a new login the game would not have heard of the server's new time; the next line
	// then waits until less than one second is left.
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil([] { return OceanManager::Divers().TimeLeft() < 1; });
	player.Show("pearls-last-look", [] { OceanController::ShowLastTimePopup(); });
	player.Show("pearls-packs-over", [] { OpenAt(OceanTab::Shop); });
	GameTab::GameBoardManager::SetFull();
	player.Show("pearls-all-found", [] { OpenAt(OceanTab::Game); });
	ExchangeTab::ExchangeManager::SetFull();
	// Set after both SetFull calls, so that these are the amounts left over when the popup opens.
	save.Seashell = 17;
	save.FishCard = 23;
	player.Show("pearls-leftovers", [] { UIConvertSeashell::Open(); });
});
