#include "engine/Template.h"
#include "game/base/GameAnalytics.h"
#include "game/base/GameManager.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/TableManager.h"
#include "game/map/MapButtons.h"
#include "game/minigames/ballsort/GameManager.h"
#include "game/minigames/cardgame/GamePlayController.h"
#include "game/minigames/common/BuyBoosterPanel.h"
#include "game/minigames/common/ContinuePanel.h"
#include "game/minigames/common/FinishPanel.h"
#include "game/minigames/common/HelpPanel.h"
#include "game/minigames/common/MiniGameBoosterButton.h"
#include "game/minigames/common/PausePanel.h"
#include "game/minigames/common/PromoteRetryPanel.h"
#include "game/minigames/common/PromoteWinPanel.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/hub/UIBuyTicketMiniGame.h"
#include "game/minigames/hub/UIMiniGame.h"
#include "game/minigames/memorygrid/GameController.h"
#include "game/services/CheatManager.h"

static void PauseGame() {
	if (MiniGameController::IsPlaying()) IMiniGame::Instance()->OnPauseByDevice();
}
static void OpenRoom() {
	GameAnalytics::TrackEvent("ClickBtnMiniGame");
	MiniGameController::SaveDayClickNoti();
	MapButtons::RefreshAll();
	UIMiniGame::Open();
}
static bool SolveBoard(CheatInput&) {
	if (!MiniGameController::IsPlaying()) return false;
	IMiniGame::Instance()->SolveBoard();
	return true;
}

void RegisterMiniGames() {
	Templates::Know<BoardClock, BuyBoosterPanel, ContinuePanel, FinishPanel, HelpPanel, MiniGameBoosterButton, PausePanel,
		PromoteRetryPanel, PromoteWinPanel, StageBar>();
	Templates::Know<MiniGameItem, UIBuyTicketMiniGame, UIMiniGame>();
	Templates::Know<BallSort::BallObject, BallSort::GameManager, BallSort::TubeLayout, BallSort::TubeObject>();
	Templates::Know<CardGame::GamePlayController, CardGame::ItemCard>();
	Templates::Know<MemoryGrid::GameController, MemoryGrid::ItemSquare>();

	GameManager::tick.Add(20, TicketMiniGameManager::Regenerate);
	GameManager::paused.Add(5, PauseGame);
	GameManager::resumed.Add(20, PauseGame);
	GameEventManager::leaving.Add(15, MiniGameController::QuitGamePromote);
	DownloadData::steps.Add(150, MiniGameController::CheckHasFileToDownload);
	MapButtons::Add({.name = "btnMiniGame",
		.icon = "game-machine",
		.side = MapSide::Right,
		.order = 30,
		.onTap = OpenRoom,
		.hasRedDot = MiniGameController::CheckHasNoti,
		.opensAt = [] { return TableManager::Get().tableGlobal->miniGameUnlock; }});
	CheatManager::Add({.order = 60, .name = "btnSolveBoard", .run = SolveBoard, .closes = true});
}
