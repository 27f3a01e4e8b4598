/*
 * Photographs the games room with its shops and popups, then plays through each mini game in the
 * table. ShowMiniGame starts a game and takes its help, its first board and a solved one. The game
 * that was started last stays open, and the popups for pause, boosters, retry and the end are
 * shown on top of it.
 */
#include "game/economy/shop/ShopController.h"
#include "game/level/GamePlayManager.h"
#include "game/minigames/MiniGameTables.h"
#include "game/minigames/common/BuyBoosterPanel.h"
#include "game/minigames/common/HelpPanel.h"
#include "game/minigames/common/PromoteRetryPanel.h"
#include "game/minigames/common/PromoteWinPanel.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/minigames/hub/UIConvertRuby.h"
#include "game/minigames/hub/UIConvertStoneMiniGame.h"
#include "game/minigames/hub/UIMiniGame.h"
#include "game/minigames/hub/UIMiniGamePromote.h"
#include "game/ui/PopupManager.h"
#include "tools/pictures/Photographer.h"

// Its help, its first board and a late one.
static void ShowMiniGame(Photographer& player, const MiniGameModel& model) {
	MiniGameController::InitGame(model, false);
	// The wait comes before each look for the panel, so that Escape has had time to work. A game
	// without help skips the loop; one with three pages gives -help-1 to -help-3.
	for (int page = 1; player.Wait(1), PopupManager::Find<HelpPanel>(); ++page) {
		player.Take(model.game_name + "-help-" + std::to_string(page), .2);
		player.Hit(Key::Escape);
	}
	player.Take(model.game_name + "-begins", .5);
	IMiniGame& game = *IMiniGame::Instance();
	// Set before the board is solved, so that what follows it belongs to a late level.
	game.run = {.level = 12, .score = 120};
	// The board is solved only once touches are let through again.
	player.WaitUntil([&] { return !player.Sees("blockTouch"); });
	game.SolveBoard();
	player.Take(model.game_name + "-solved", .6);
	player.Wait(2.5);
	// Not every game has the button, and it is left alone while touches are blocked.
	if (player.Sees("btnHint") && !player.Sees("blockTouch")) player.Tap("btnHint"); // cards all lie face down
	player.Take(model.game_name, .5);
}

static const Pictures gamesRoom("games", 2, 10, [](Photographer& player) {
	player.Show("games-room", UIMiniGame::Open);
	player.Show("games-room-prizes", [] { UIMiniGame::Open()->OnClickBtnShop(); });
	player.Show("games-room-explained", [] { UIMiniGame::Open()->OnClickBtnInfor(); });
	player.Show("missing-rubies", [] { UIConvertRuby::Open(tableShopMiniGame->shop_data[0], [] {}); });
	// Spends a ticket first, so that there is one to buy.
	TicketMiniGameManager::Minus();
	player.Show("buy-ticket", UIBuyTicketMiniGame::Open);
	player.Show("pebbles", UIConvertStoneMiniGame::Open);
	player.Show("pebbles-whose", [&] {
		UIConvertStoneMiniGame::Open();
		player.Wait(.6);
		player.Tap("btnChooseHotel");
	});
	player.Show("helping-hand", [] { UIMiniGamePromote::Open(tableMiniGame->config[0]); });
	player.Show("shop-mini-games", ShopController::OpenMiniGamePacks);
	for (auto& model : tableMiniGame->config) ShowMiniGame(player, model);
	// Fetched only now, since each InitGame in the loop may bring another instance. The table must
	// not be empty.
	IMiniGame& game = *IMiniGame::Instance();
	player.Show("game-pause", [&] { game.OnClickBtnPause(); });
	player.Show("game-booster", [&] { BuyBoosterPanel::Open(game, BoostType::MiniGameReset); });
	player.Show("game-second-chance", [&] { game.DeclineGoOn(GoOn::MoreTime); });
	player.Show("game-finished", [&] { game.ShowGameFinish(); });
	player.Show("game-retry", [&] { PromoteRetryPanel::Open(game); });
	player.Show("game-thanks", [&] { PromoteWinPanel::Open(game); });
});
