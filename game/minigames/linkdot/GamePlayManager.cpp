/*
 * Runs the game around the floor: it loads a level, starts its clock, and ties wins, time and
 * boosters to the board. A released carpet leads to CheckWin, and a linked one sends the cat to
 * its middle. The level must be read before the floor is built and the clock started, as both take
 * their values from it.
 */
#include "game/minigames/linkdot/GamePlayManager.h"
#include <limits>
#include "engine/World.h"
#include "game/minigames/common/MiniGameGeneralData.h"
#include "game/minigames/common/MiniGameLevels.h"
#include "game/ui/AudioManager.h"

using namespace LinkDot;

void GamePlayManager::Created() {
	IMiniGame::Created();
	rules = {.bestScore = "ld_bs",
		.levelTerm = "MiniGame/ld_level",
		.stages = MiniGameGeneralData::Read("minigames/carpetday").reward_datas,
		.secondChance = {.videos = std::numeric_limits<int>::max(),
			.videoPlace = "MemoryCardNSC",
			.report = "WATCH_NSC_LINK_DOT_CLICK",
			.text = "MiniGame/ld_second_chance"},
		.isReplayFree = true,
		.claimReport = "ClaimLinkDot",
		.claimDetail = "claim link dot game",
		.boosterPlace = "MiniGameWatchAdsBoostIdGame4"};
	boardRoot->onReleased = [this] { CheckWin(); };
	boardRoot->onLinked = [this](int color) {
		AudioManager::PlayAudio("Carpet_Flop");
		cat->Try(boardRoot->MiddleOf(color));
	};
}
// After a second chance these seconds come on top.
void GamePlayManager::Frame(float seconds) {
	IMiniGame::Frame(seconds);
	if (clock->IsRunning() && IsCovered()) offsetTime += World::Get().realStep;
}

bool GamePlayManager::PrepareDataLevel() {
	std::string file = "minigames/carpetday/level_" + std::to_string(run.level) + ".json";
	if (!Assets::Exists(file) || !MiniGameLevels::ReadBoard(file, currentLevelData)) return false;
	offsetTime = 0;
	boardRoot->Init(currentLevelData);
	cat->GoHome();
	ResetCurrentLevel();
	return true;
}
void GamePlayManager::ResetCurrentLevel() {
	auto time = static_cast<float>(currentLevelData.time);
	// With a time of 60 and 15 paused seconds the factor is 1.25, which makes 75.
	clock->Start(time, 1 + offsetTime / time);
}

void GamePlayManager::CheckWin() {
	if (!boardRoot->board.CheckWin()) return;
	AddScore(currentLevelData.p);
	AudioManager::PlayAudio("Tube_Resolved");
	Play("Win");
	boardRoot->EffectOnWin();
	FinishBoard(1.4f);
}
// Who was still drawing has drawn that far.
void GamePlayManager::OnTimeUp() {
	// Letting go can complete the floor, and then CheckWin has already run through onReleased; the
	// check below just keeps a won board from ending as lost.
	boardRoot->Release();
	if (!boardRoot->board.CheckWin()) IMiniGame::OnTimeUp();
}

bool GamePlayManager::UseBooster(BoostType) {
	if (IsBlocked() || !boardRoot->OnUseBoost()) return false;
	// A carpet laid by the booster doesn't come through onReleased, so the win is checked here.
	CheckWin();
	return true;
}
void GamePlayManager::SolveBoard() {
	if (!IsBlocked()) boardRoot->Solve();
}
