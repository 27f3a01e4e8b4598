/*
 * Photographs one running level with its goal reached, its popups and its end. The popups are
 * opened on the same level one after another, and winning comes last, because the others need the
 * level to be still running.
 */
#include "game/level/GamePlayManager.h"
#include "game/level/popups/UIGameLose.h"
#include "game/level/popups/UIHelp.h"
#include "game/level/popups/UILoseHeart.h"
#include "tools/pictures/Photographer.h"

static const Pictures level("level", 1, 10, [](Photographer& player) {
	player.PlayLevel("level", 10);
	// A reference, so the changes below reach the level itself.
	auto& running = GamePlayManager::Instance()->currentLevelData;
	running.no_banished = running.no_trash = 1;
	GamePlayManager::Instance()->AddCoin(running.gold);
	player.Take("level-goal-done");
	// Put back for the popups about leaving and losing, which should find the goals open again.
	running.no_banished = running.no_trash = 0;
	player.Show("pause", [] { GamePlayManager::Instance()->PauseGame(true); });
	player.Show("quit", UILoseHeart::Open);
	auto tryToLeave = [&] {
		UILoseHeart::Open();
		player.Wait(1);
		player.Tap("btnYes");
	};
	player.Show("nothing-forgotten", tryToLeave);
	player.Show("help", UIHelp::Open);
	player.Show("lost", UIGameLose::Open);
	player.Show("second-chance", [] { GamePlayManager::Instance()->CheckGameResult(); });
	player.WinLevel("won");
});
