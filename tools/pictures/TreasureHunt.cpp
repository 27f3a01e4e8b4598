/*
 * Photographs the treasure hunt mostly by writing its saved state and opening the popup on it, so
 * that no rounds need to be won. The last part starts a real level, for the pictures of quitting
 * and losing.
 */
#include "game/collections/treasure/DataFindingTreasure.h"
#include "game/collections/treasure/FindingTreasureManager.h"
#include "game/collections/treasure/PopupFindingPlayers.h"
#include "game/collections/treasure/PopupFindingTreasure.h"
#include "game/collections/treasure/PopupFindingTreasureFailure.h"
#include "game/collections/treasure/PopupFindingTreasureIntro.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/net/APIServerManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace EventFindingTreasure;

static const Pictures treasureHunt("treasure-hunt", 2, 16, [](Photographer& player) {
	TestServer server;
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil(APIServerManager::IsLoggedIn);
	player.LookAround();
	auto& save = dataFindingTreasure;
	player.Take("hunt-button");
	player.Show("hunt-intro", PopupFindingTreasureIntro::Open);
	player.Show("hunt-who-comes", PopupFindingPlayers::Open, 3);
	FindingTreasureManager::SetDataOnStartRound();
	player.Show("hunt-beach", PopupFindingTreasure::Open);
	player.Show("hunt-explained", [] { PopupFindingTreasure::Open()->uiInfo->Show(); });
	// Level and animation stand on the same rock, so the popup has no way to show between them.
	auto standOn = [&](int rock, int players) {
		save.CurrentLevel = rock;
		save.LevelAnim = rock;
		save.PlayerCountAnim = players;
	};
	standOn(3, 29);
	player.Show("hunt-rock-3", PopupFindingTreasure::Open);
	standOn(6, 10);
	player.Show("hunt-rock-6", PopupFindingTreasure::Open);
	standOn(7, 7);
	save.Lose = 1;
	player.Show("hunt-truths", PopupFindingTreasure::Open);
	// The save is shared by the pictures, so the loss must be taken back before the next ones.
	save.Lose = 0;
	standOn(1, 50);
	// LevelAnim stays at 1, and this difference gives the popup its jump from rock 1 to 2.
	save.CurrentLevel = 2;
	PopupFindingTreasure::Open();
	player.Take("hunt-jump", 1.15);
	player.Take("hunt-slip", 1.75);
	// The popup is still open from the jump, so there is nothing to open here.
	player.Show(
		"hunt-sandbank", [] {}, 2);
	standOn(6, 10);
	save.CurrentLevel = 7;
	PopupFindingTreasure::Open();
	player.Take("hunt-on-the-chest", 3);
	player.Show(
		"hunt-chest", [] {}, 4);

	// Clears away the rocks set above before a round begins with a real level.
	FindingTreasureManager::SetInitialEventData();
	FindingTreasureManager::SetDataOnStartRound();
	LevelGoalController::Open(17);
	player.Wait(1);
	player.Tap("btnPlay");
	player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
	player.Wait(5);
	UILoseHeart::Open();
	player.Wait(.5);
	player.Tap("btnYes");
	player.Show("hunt-quit", [] {});
	// Must come before the loss is handled, so that the fall starts from rock 4.
	standOn(4, 20);
	GamePlayManager::Instance()->HandleGameLose();
	player.WaitFor("PopupFindingTreasure(Clone)");
	player.Take("hunt-fall", 2.5);
	player.Show(
		"hunt-fell", [] {}, 3);
	player.Show("hunt-high-tide", PopupFindingTreasureFailure::Open);
});
