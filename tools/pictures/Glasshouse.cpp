/*
 * Photographs the tulip event, first its popups on the map and then three of its levels. A test
 * server runs the event, and the game has to log in to hear of it. After that WinUpTo sets the
 * progress directly instead of playing for it. Two of the levels are won, and the last is lost
 * through its chain of popups.
 */
#include "game/collections/glasshouse/APIManager.h"
#include "game/collections/glasshouse/DataTulip.h"
#include "game/collections/glasshouse/UIEventTulip.h"
#include "game/collections/glasshouse/UITulipPack.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIHelp.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/net/APIServerManager.h"
#include "game/ui/PopupManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace EventTulip;

// Level is the last level won, and Stage has to fit it according to lastOf below.
static void WinUpTo(int level, int stage) {
	dataTulip.Level = level;
	dataTulip.Stage = stage;
}
static void Enter(Photographer& player, int level) {
	LevelGoalController::Open(level, LevelModeType::Tulip);
	player.Wait(1);
	player.Tap("btnPlay");
	// Being in the game isn't enough: popups at the start of a level would be in the way of the
	// picture.
	player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
}

static const Pictures glasshouse("glasshouse", 1, 24, [](Photographer& player) {
	TestServer server;
	server.RunOnly({"tulip"});
	server.GoToNext("tulip");
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil(APIManager::IsOn);
	player.LookAround();
	player.Show("tulip-explained", [] { UIEventTulip::Open()->OnClickBtnInfor(); });
	// Stage 2, for example, is reached with level 5 and lasts until level 8 is won.
	const int lastOf[]{0, 2, 5, 8, 12, 16}; // the stages
	for (int stage = 0; stage < 6; ++stage) {
		// One level into each stage: 1, 3, 6, 9, 13. The last stage would give 17, which is cut to
		// 16.
		WinUpTo(std::min(lastOf[stage] + 1, 16), stage);
		player.Show("tulip-" + std::to_string(stage + 1), UIEventTulip::Open);
	}
	// Begins at 1, since no stage is won on reaching stage 0.
	for (int stage = 1; stage < 6; ++stage) {
		WinUpTo(lastOf[stage], stage);
		APIManager::stageWon = stage;
		player.Show("tulip-stirs-" + std::to_string(stage), UIEventTulip::Open, 2.6);
	}
	// Otherwise the next popup would still have a won stage to show.
	APIManager::stageWon = 0;
	WinUpTo(5, 2);
	APIManager::levelReset = 7;
	player.Show("tulip-falls-back", UIEventTulip::Open, 1.4);
	player.Show("tulip-pack", UITulipPack::Open);
	APIManager::TulipHearts().Minus();
	player.Show("tulip-hearts", [] { BuyHeartController::Open(APIManager::TulipHearts()); });
	player.Show("tulip-goal", [] { LevelGoalController::Open(7, LevelModeType::Tulip); });

	struct {
		int level, stage;
	} days[]{{1, 0}, {7, 2}, {15, 4}};
	for (auto& [level, stage] : days) {
		std::string about = "glasshouse-" + std::to_string(stage + 1);
		// The level to be played isn't won yet: level 7 starts from 6 in stage 2, level 15 from 14
		// in stage 4.
		WinUpTo(level - 1, stage);
		Enter(player, level);
		player.Take(about, 25);
		player.Show(about + "-help", UIHelp::Open);
		player.Show(about + "-quit", UILoseHeart::Open);
		if (stage < 4) {
			GamePlayManager::Instance()->HandleGameWin();
			player.Take(about + "-won", 5);
		} else {
			// Closing the second chance leads to a question, and only closing that one, too, loses
			// the level.
			GamePlayManager::Instance()->CheckGameResult();
			player.Wait(3);
			player.Tap("UISecondChance(Clone)/btnClose");
			player.Take("glasshouse-on-tiptoe");
			player.Tap("UIConfirmTulip(Clone)/btnClose");
			player.Take("glasshouse-lost", 5);
		}
		// Won or lost, the level ends with this button. The next round needs the map again.
		player.Tap("btnOk");
		player.WaitUntil(GameUtils::InSceneMap);
		player.Wait(3);
		player.LookAround();
	}
});
