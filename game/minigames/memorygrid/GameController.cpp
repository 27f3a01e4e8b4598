/*
 * Shows which windows are lit, then lets the player find them again from memory. PrepareDataLevel
 * draws a board and CreatSquareItem lays it out, after which the phase leads from Showing to
 * Searching and on to Solved or Lost. Right taps, hints and SolveBoard meet in Find, a wrong tap
 * goes to HandleClickWrong, and the phase decides what is still accepted. A window's number is its
 * place in listObject as well as on the board.
 */
#include "game/minigames/memorygrid/GameController.h"
#include "engine/Template.h"
#include "game/base/Dice.h"
#include "game/minigames/common/MiniGameGeneralData.h"
#include "game/minigames/common/MiniGameLevels.h"
#include "game/ui/AudioManager.h"

using namespace MemoryGrid;

constexpr int Guests = 6, Tones = 8;

void GameController::Created() {
	IMiniGame::Created();
	levels = MiniGameLevels::Read<LevelModel>("minigames/nightbell");
	MiniGameGeneralData general = MiniGameGeneralData::Read("minigames/nightbell");
	rules = {.bestScore = "best_score_grid",
		.helpSeen = "tut_grid",
		.help = "prefabs/minigames/nightbell/Help",
		.levelTerm = "MiniGame/grid_level",
		.stages = general.reward_datas,
		.secondChance = general.SecondChance("MemoryGrid", "MEMORY_GRID"),
		.claimReport = "ClaimMemoryGrid",
		.claimDetail = "claim mini game grid"};
}

// ---- a board

bool GameController::PrepareDataLevel() {
	if (run.level > static_cast<int>(levels.size())) return false;
	currentLevel = levels[run.level - 1];
	board.Draw(currentLevel);
	CreatSquareItem();
	return true;
}
void GameController::ResetCurrentLevel() {
	board.Restart();
	CreatSquareItem();
}
void GameController::CreatSquareItem() {
	// Windows are kept from level to level: missing ones are added here, surplus ones hidden
	// below. The number is taken before the push, so it equals the window's place.
	while (static_cast<int>(listObject.size()) < currentLevel.num_square) {
		auto* window = Templates::Open("prefabs/minigames/nightbell/Window", *myGrid->object)->Get<ItemSquare>();
		window->Get<Button>()->OnTap([this, number = static_cast<int>(listObject.size())] { OnClick(number); });
		listObject.push_back(window);
	}
	myGrid->columns = currentLevel.num_row;
	float scale = static_cast<float>(currentLevel.square_size) / 200, seconds = static_cast<float>(currentLevel.time_show_result);
	myGrid->object->scale = {scale, scale};
	for (int i = 0; i < static_cast<int>(listObject.size()); ++i) {
		listObject[i]->object->SetActive(i < currentLevel.num_square);
		listObject[i]->Setup(Dice::Between(1, Guests));
	}
	// They light up one after the other, so that the tones of their columns make a little tune.
	float delay = .2f;
	for (int window : board.Lit()) {
		listObject[window]->Light(delay, seconds);
		Ring(window, delay);
		delay += .12f;
	}
	phase = Phase::Showing;
	ShowCount();
	BlockBoard(true);
	blurStartPlay->SetActive(true);
	// Started and stopped at once, the clock is set to the level's time but stands still until the
	// search begins.
	clock->Start(static_cast<float>(currentLevel.time));
	clock->Stop();
	clock->After(seconds, [this] {
		phase = Phase::Searching;
		BlockBoard(false);
		blurStartPlay->SetActive(false);
		clock->Start(static_cast<float>(currentLevel.time));
	});
}
void GameController::Ring(int window, float delay) {
	// Spreads the columns over the tones: 4 columns get 1, 3, 5 and 7, so window 6, in column 2,
	// rings 5.
	int tone = window % currentLevel.num_row * Tones / currentLevel.num_row + 1;
	auto ring = [tone] { AudioManager::PlayAudio("Night_Bell_" + std::to_string(tone)); };
	delay > 0 ? clock->After(delay, ring) : ring();
}
void GameController::ShowCount() {
	txtNumSquare->text = std::to_string(board.Found()) + "/" + std::to_string(currentLevel.num_item_active);
}

// ---- taps

void GameController::OnClick(int window) {
	if (phase != Phase::Searching || board.IsOpen(window)) return;
	board.IsLit(window) ? Find(window) : HandleClickWrong(window);
}
void GameController::Find(int window) {
	bool isSolved = board.Open(window) == MemoryBoard::Tap::Solved;
	listObject[window]->ShowItemCorrect(true);
	Ring(window, 0);
	ShowCount();
	if (!isSolved) return;
	// From here on further taps are turned away, and the loop in SolveBoard finds nothing more to
	// do.
	phase = Phase::Solved;
	AddScore(currentLevel.Points());
	Play("Happy");
	FinishBoard(.8f);
}
void GameController::HandleClickWrong(int window) {
	board.Open(window);
	phase = Phase::Lost;
	BlockBoard(true);
	clock->Stop();
	listObject[window]->ShowItemError();
	// The tapped window is open by now; the lit ones that weren't found are shown too, marked
	// apart from the found ones by false.
	for (int lit : board.Lit())
		if (!board.IsOpen(lit)) listObject[lit]->ShowItemCorrect(false);
	AudioManager::PlayAudio("Click_Wrong");
	Play("Fail");
	clock->After(2, [this] { Lose(); });
}

bool GameController::UseBooster(BoostType type) {
	if (phase == Phase::Showing || phase == Phase::Lost) return false;
	if (type == BoostType::MiniGameHint) {
		int window = board.Hint();
		if (window >= 0) Find(window);
		return true;
	}
	if (phase == Phase::Solved) return false;
	// This comes before the restart, which gives the clock new delayed calls for the tones and for
	// the end of the showing.
	clock->Forget();
	ResetCurrentLevel();
	return true;
}
void GameController::SolveBoard() {
	// The loop runs over a copy, as Find changes the board meanwhile.
	for (int window : std::vector(board.Lit()))
		if (phase == Phase::Searching && !board.IsOpen(window)) Find(window);
}
