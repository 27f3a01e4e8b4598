/*
 * Photographs the lantern event from the first dark street to a level with candy in it. A test
 * server provides the event, while candy and progress are written straight into the save. For each
 * street the board is turned until one lantern is missing, and the last is found by a tap in the
 * popup, so that its animations can be taken. Afterwards the clock is moved to the event's end,
 * and a new event is started for the level.
 */
#include "game/collections/lanterns/APIManager.h"
#include "game/collections/lanterns/CandyGamePlayController.h"
#include "game/collections/lanterns/DataHalloween.h"
#include "game/collections/lanterns/HalloweenController.h"
#include "game/level/actors/CustomerController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/net/APIServerManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace EventHalloween;

static void BringWithTheFirstWish(CustomerController& guest) { guest.Bring(0, "candy"); }

static const Pictures lanterns("lanterns", 1, 29, [](Photographer& player) {
	TestServer server;
	server.RunOnly({"halloween2023"});
	server.GoToNext("halloween2023");
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil(APIManager::IsOn);
	player.LookAround();
	// A reference, so that what is set here is what the popups read.
	auto& save = dataHalloween;
	save.Candy = 500;
	auto& board = APIManager::Board();
	player.Show("lanterns-dark", HalloweenController::Open);
	for (int level : {28, 30})
		player.Show("lanterns-before-level-" + std::to_string(level), [level] { LevelGoalController::Open(level); });
	// Candy is counted as if in a level and then won, before the popup opens that shows it.
	for (int i = 0; i < 3; ++i) APIManager::CountCandyInLevel();
	APIManager::AddCandyWin();
	LevelGoalController::Open(28);
	player.Take("lanterns-brought-home", 1.45);
	player.LookAround();
	// Gives the place of the first lantern in the stage that isn't turned yet, or -1 if there is
	// none. Callers use the result unchecked, so they must stop while one is left.
	auto find = [&](int stage) { // its next lantern
		auto tiles = board.Tiles(stage);
		for (int place = 0; place < std::ssize(tiles); ++place)
			if (!board.IsTurned(stage, tiles[place]) && board.RewardOf(stage, tiles[place]).type == RewardType::Pumpkin)
				return place;
		return -1;
	};
	for (int stage = 0; stage < std::ssize(board.stages()); ++stage) {
		std::string street = "lanterns-street-" + std::to_string(stage + 1);
		// One lantern for the first picture, then the loop goes on until one is missing: if 5 are
		// wanted, it stops at 4.
		board.Turn(stage, find(stage));
		player.Show(street + "-half", HalloweenController::Open);
		while (board.values().GetTreasures(stage) + 1 < board.stages()[stage].wanted) board.Turn(stage, find(stage));
		auto* popup = HalloweenController::Open();
		player.Wait(1);
		// Tapped rather than turned on the board, since the popup has to play the find. The tiles
		// in the grid stand in the same order as the places.
		popup->board->tileGrid->Children()[find(stage)]->Get<Button>()->Tap();
		if (stage == 0) player.Take("lanterns-found", 1.4);
		player.Take(street + "-walk", stage == 0 ? 2.2 : 3.6);
		if (stage == 4) player.Take("lanterns-ha-ha", 2.6);
		player.Take(street + "-present", stage == 4 ? 6 : 4);
		player.LookAround();
		// Still this stage while its lit street is taken; the next one is unlocked only
		// afterwards. 4 is the last index.
		save.LastUnlockedStageIndex = stage;
		player.Show(street + "-lit", HalloweenController::Open);
		save.LastUnlockedStageIndex = std::min(stage + 1, 4);
	}
	save.LastUnlockedStageIndex = 1;
	player.Show("lanterns-shop", [] { HalloweenController::Open()->sides->Choose(1); });
	save.DoubleCandy = 1;
	player.Show("lanterns-scarf", [] { HalloweenController::Open()->sides->Choose(1); });
	save.Candy = 2;
	player.Show("lanterns-too-few", [] {
		HalloweenController::Open();
		HalloweenController::ShowPopupNotEnoughCandy();
	});
	player.Show("lanterns-explained", [] { HalloweenController::Open()->OnClickBtnInfo(); });
	save.LastUnlockedStageIndex = 4;
	// 1080000 seconds are 12.5 days. The game learns of the server's new time by logging in again.
	server.Ask("test/clock", R"({"seconds": 1080000})");
	save.LastTimeShow = 1;
	APIServerManager::Instance()->DoLogin();
	// Waits for the event to be known first, as the time left means nothing before.
	player.PlayUntil([] { return APIManager::Lanterns().IsKnown() && APIManager::Lanterns().TimeLeft() < 1; });
	player.LookAround();
	player.Show("lanterns-last-look", HalloweenController::Open);
	// The last event is over, so the level needs another one.
	server.GoToNext("halloween2023");
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil(APIManager::IsPlayed);
	player.LookAround();
	// Added before the level begins, or the first guests would come without candy.
	CustomerController::onCame.Add<&BringWithTheFirstWish>();
	player.PlayLevel("lanterns-level", 28);
	for (int i = 0; i < 3; ++i) APIManager::CountCandyInLevel();
	CandyGamePlayController::Take(player.Find("bubble"), 1);
	player.Take("lanterns-level-brought", .35);
});
