/*
 * Runs the Sundae Bar: taps become moves on the board, and the scoops follow on the screen. A tap
 * goes into a queue, GoOn takes it out, and Press lifts a scoop or sends it off; when it arrives,
 * Land pays its points and either finishes the board or lets Settle continue. The board is changed
 * at once while points and sound wait for the landing, so gameState tells whether a scoop is still
 * on its way.
 */
#include "game/minigames/ballsort/GameManager.h"
#include "game/base/Dice.h"
#include "game/minigames/hub/MiniGamePromote.h"
#include "game/ui/AudioManager.h"
#include "game/ui/TipText.h"

using namespace BallSort;

void GameManager::Created() {
	IMiniGame::Created();
	// Has to come first, as the rules below are built from it.
	levelConfig = LevelConfig::Read();
	MiniGameGeneralData general = levelConfig.General();
	rules = {.bestScore = "bs_best_score",
		.helpSeen = "bs_first_time",
		.help = "prefabs/minigames/sundaebar/Help",
		.levelTerm = "MiniGame/ballsort_level",
		.stages = general.reward_datas,
		.moreTime = general.MoreTime("BallSort", "BALL_SORT"),
		.secondChance = general.SecondChance("BallSort", "BALL_SORT"),
		.claimReport = "ClaimBallSort",
		.claimDetail = "claim mini game ball sort",
		.boosterPlace = "BallSortBuyBoost",
		.boosterReport = "WATCH_BUY_BOOST_BALL_SORT_CLICK"};
	levelConfig.time_added_percent = general.time_add_nmt;
	tubeRoot->onClickTube = [this](int tube) { OnClickTubeObject(tube); };
}

// ---- a board

// Not the one that was played just before, also in the last run.
static int DrawBoard(const LevelDifficulty& mode) {
	static std::string last;
	std::string name;
	int number = mode.min_level;
	do {
		number = Dice::Between(mode.min_level, mode.max_level);
		// The folder is part of the name, so the same number in another mode counts as a different
		// board. A mode with a single board, such as 3 to 3, must accept a repeat, or the loop
		// would never end.
		name = mode.source_dir + std::to_string(number);
	} while (name == last && mode.min_level < mode.max_level);
	last = name;
	return number;
}
bool GameManager::PrepareDataLevel() {
	// A helping hand gets one of the easiest boards, by its number.
	bool isPromote = MiniGamePromote::isPromoteMode;
	// In promote mode the run's level picks the board itself, not the mode. If no mode fits the
	// level, the one from before stays.
	if (auto* mode = levelConfig.GetLevelDifficulty(isPromote ? 1 : run.level)) difficultyConfig = *mode;
	int stage = isPromote ? run.level : DrawBoard(difficultyConfig);
	if (!LevelConfig::ReadBoard(difficultyConfig, stage, levelData)) return false;
	txtDiffucultyMode->Show(difficultyConfig.display_name);
	imgDifficulty->sprite = "sundae-mode-" + difficultyConfig.source_dir;
	board.Deal(levelData, difficultyConfig.point_each_tube);
	ResetCurrentLevel();
	return true;
}
void GameManager::ResetCurrentLevel() {
	// Must precede Restart, which clears the moves that Points adds up. After a fresh Deal there
	// are none, so nothing is taken off.
	AddScore(-board.Points());
	board.Restart();
	tubeRoot->Show(board.Tubes());
	gameState = GameState::PLAYING;
	selectedTube = -1;
	pointOnWay = 0;
	pressed.clear();
	clock->Start(static_cast<float>(difficultyConfig.time));
}

// ---- taps

void GameManager::OnClickTubeObject(int tube) {
	if (IsBlocked()) return;
	pressed.push_back(tube);
	if (gameState == GameState::PLAYING) GoOn();
}
void GameManager::GoOn() {
	gameState = GameState::PLAYING;
	// Press may set a scoop moving, which ends the loop; the remaining taps wait until it has
	// landed.
	while (gameState == GameState::PLAYING && !pressed.empty()) {
		int tube = pressed.front();
		pressed.erase(pressed.begin());
		Press(tube);
	}
}
void GameManager::Press(int tube) {
	const Tube& there = board.Tubes()[tube];
	if (selectedTube < 0) {
		if (there.IsTubeEmpty() || there.IsTubeResolved()) return;
		selectedTube = tube;
		tubeRoot->Lift(tube);
		AudioManager::PlayAudio("Open_Popup");
	} else if (!board.CanMove(selectedTube, tube)) {
		DropSelected();
		AudioManager::PlayAudio("Close_Popup");
	} else {
		int from = std::exchange(selectedTube, -1);
		gameState = GameState::MOVING;
		// The board already holds the result, but the score gets these points only in Land.
		pointOnWay = board.Move(from, tube).point;
		clock->After(tubeRoot->Carry(from, tube, true), [this, tube] { Land(tube); });
	}
}
void GameManager::DropSelected() {
	if (selectedTube >= 0) tubeRoot->Drop(std::exchange(selectedTube, -1));
}
void GameManager::Land(int tube) {
	// Each scoop of a flavour sounds higher than the one below; the last one completes the chord.
	const Tube& there = board.Tubes()[tube];
	// One to three equal scoops on top play Scoop_1 to Scoop_3; a fourth makes the glass resolved.
	AudioManager::PlayAudio(there.IsTubeResolved() ? "Tube_Resolved" : "Scoop_" + std::to_string(there.SameOnTop()));
	if (there.IsTubeResolved()) {
		tubeRoot->tubeList[tube]->ShowCompleted(true);
		Play("Happy");
	}
	AddScore(std::exchange(pointOnWay, 0));
	// Tested before Settle, so a scoop that was on its way when time ran out can still win.
	if (!board.CheckGameWin()) return Settle();
	gameState = GameState::WIN;
	pressed.clear();
	Play("Win");
	clock->After(1, [this] { tubeRoot->EffectOnWin(); });
	FinishBoard(1.25f);
}
void GameManager::Settle() { gameState == GameState::LOSE ? OnTimeUp() : GoOn(); }

// Can run twice for one timeout. With a scoop on its way it only marks the loss; Settle calls it
// again after the landing, and then the state is LOSE already and the base class takes over.
void GameManager::OnTimeUp() {
	bool isOnWay = gameState == GameState::MOVING; // that scoop may still win
	gameState = GameState::LOSE;
	pressed.clear();
	BlockBoard(true);
	if (!isOnWay) IMiniGame::OnTimeUp();
}
void GameManager::TakeMoreTime() {
	gameState = GameState::PLAYING;
	// The percentage becomes a fraction: 50 gives 0.5.
	clock->Start(static_cast<float>(difficultyConfig.time), static_cast<float>(levelConfig.time_added_percent) / 100);
}
void GameManager::OnClickBtnQuit() {
	// A scoop on its way has been moved on the board already, so its points are paid before
	// leaving.
	AddScore(std::exchange(pointOnWay, 0));
	IMiniGame::OnClickBtnQuit();
}

// ---- boosters

bool GameManager::UseBooster(BoostType type) {
	if (gameState != GameState::PLAYING) return false;
	// Comes before the test for moves, because a glass can be added to an untouched board.
	if (type == BoostType::MiniGameAddTube) return DoAddTube();
	bool isUndo = type == BoostType::MiniGameUndo;
	if (board.Moves().empty()) {
		TipText::Create(isUndo ? *btnUndo : *btnReset, "MiniGame/ballsort_not_move_yet");
		return false;
	}
	isUndo ? DoUndoMove() : ResetCurrentLevel();
	return true;
}
void GameManager::DoUndoMove() {
	// The lifted scoop goes back first, as the undo may change the very glass it belongs to.
	DropSelected();
	StepMove last = board.UndoMove();
	AddScore(-last.point);
	gameState = GameState::MOVING;
	// From tubeB to tubeA, the move in reverse. Settle then handles a timeout that came meanwhile.
	clock->After(tubeRoot->Carry(last.tubeB, last.tubeA, false), [this] {
		AudioManager::PlayAudio("Close_Popup");
		Settle();
	});
}
bool GameManager::DoAddTube() {
	if (!board.AddTube()) {
		TipText::Create(*btnAddTube, "MiniGame/ballsort_add_tube_limit");
		return false;
	}
	DropSelected();
	tubeRoot->Refresh(board.Tubes());
	return true;
}

void GameManager::SolveBoard() {
	if (gameState != GameState::PLAYING || levelData.solution.empty()) return;
	// The solution counts from the board as dealt, so earlier moves have to go.
	ResetCurrentLevel();
	for (auto& step : levelData.solution) AddScore(board.Move(step[0], step[1]).point);
	tubeRoot->Show(board.Tubes());
	// Only the last move lands, which triggers the win; its points were added above, and
	// pointOnWay is 0 since the reset.
	Land(levelData.solution.back()[1]);
}
