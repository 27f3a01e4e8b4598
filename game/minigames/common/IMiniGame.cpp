/*
 * Leads a run from board to board and ties the subclass's board to the clock, the touch blocker
 * and the panels. Started blocks the board and waits for the popups to leave; then Begin hands
 * over to PrepareDataLevel or ResetCurrentLevel. From there FinishBoard leads to the next board,
 * while Lose opens a panel whose answer comes back through TakeGoOn, DeclineGoOn or Retry.
 * ShowGameFinish ends a run. In promote mode there is one board without score, and other panels
 * take over.
 */
#include "game/minigames/common/IMiniGame.h"
#include "game/minigames/DataMiniGame.h"
#include "game/minigames/common/ContinuePanel.h"
#include "game/minigames/common/FinishPanel.h"
#include "game/minigames/common/HelpPanel.h"
#include "game/minigames/common/PausePanel.h"
#include "game/minigames/common/PromoteRetryPanel.h"
#include "game/minigames/common/PromoteWinPanel.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/MiniGamePromote.h"
#include "game/quests/achievements/AchievementManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

bool IMiniGame::IsCovered() { return PopupManager::Find<UIPopup>(); }

void IMiniGame::Created() {
	instance = this;
	clock->onTimeUp = [this] { OnTimeUp(); };
	btnPause->OnTap([this] { OnClickBtnPause(); });
	btnHelp->OnTap([this] { OnClickBtnHelp(); });
}
void IMiniGame::Started() {
	btnHelp->object->SetActive(!rules.help.empty() && !MiniGamePromote::isPromoteMode);
	stageBar->SetData(rules.stages);
	if (MiniGamePromote::isPromoteMode) HideUiPromote();
	BlockBoard(true);
	Run(BeginFirstRun());
}
// The popup from which it was started has to leave first.
Routine IMiniGame::BeginFirstRun() {
	auto isFree = [] { return !IsCovered(); };
	co_await Until(isFree);
	DataMiniGame& save = dataMiniGame;
	// The flag is saved before the help opens, so leaving the game while reading doesn't bring it
	// up again.
	if (!rules.helpSeen.empty() && !MiniGamePromote::isPromoteMode && !save.GetInt(rules.helpSeen)) {
		save.SetInt(rules.helpSeen, 1);
		HelpPanel::Open(rules.help);
		co_await Until(isFree);
	}
	if (MiniGamePromote::isPromoteMode) run.level = MiniGamePromote::GetRandomLevelToPlay();
	Begin(true);
}
void IMiniGame::Frame(float) { playArea->alpha = PopupManager::Find<HelpPanel>() ? 0.f : 1.f; }

void IMiniGame::HideUiPromote() {
	for (auto& object : {Ref(stageBar->object), boosters, Ref(btnHelp->object), Ref(txtLevel->object)}) object->SetActive(false);
}

// ---- from board to board

void IMiniGame::Begin(bool anew) {
	// Waits of the previous board go first, or one of them could still act on the new board.
	clock->Forget();
	clock->Stop();
	BlockBoard(false);
	run.isSolved = false;
	txtLevel->Show(rules.levelTerm, {{"LEVEL", std::to_string(run.level)}});
	// A second chance or a retry keeps run.level and resets its board. A new board comes from
	// PrepareDataLevel, and if there is none, the run ends through OnClickBtnQuit.
	if (!anew)
		ResetCurrentLevel();
	else if (!PrepareDataLevel())
		OnClickBtnQuit();
}
void IMiniGame::EndBoard() {
	clock->Forget();
	clock->Stop();
	BlockBoard(true);
}
void IMiniGame::AddScore(int points) {
	if (MiniGamePromote::isPromoteMode) return;
	run.score += points;
	stageBar->SetUpUI(run.score);
}
void IMiniGame::FinishBoard(float seconds) {
	clock->Stop();
	BlockBoard(true);
	// GetLevelReached counts the board from here on: level 4 gives 4 while solved, and after the
	// step to level 5 Begin clears the flag, so 5 - 1 is still 4.
	run.isSolved = true;
	clock->After(seconds, [this] {
		if (!MiniGamePromote::isPromoteMode) {
			++run.level;
			return Begin(true);
		}
		AudioManager::PlayAudio("Mini_Game_Win");
		PromoteWinPanel::Open(*this);
	});
}
void IMiniGame::OnTimeUp() {
	AudioManager::PlayAudio("Click_Wrong");
	Play("Fail");
	Lose(true);
}
void IMiniGame::Lose(bool isTimeUp) {
	EndBoard();
	if (MiniGamePromote::isPromoteMode) return PromoteRetryPanel::Open(*this);
	// One price or one video is enough to offer more time. With neither, even a board lost to the
	// clock goes straight to the second chance.
	bool hasMoreTime = !rules.moreTime.prices.empty() || rules.moreTime.videos > 0;
	ContinuePanel::Open(*this, isTimeUp && hasMoreTime ? GoOn::MoreTime : GoOn::SecondChance);
}

void IMiniGame::TakeGoOn(GoOn how, bool forGems) {
	auto& taken = how == GoOn::MoreTime ? run.moreTime : run.secondChance;
	++(forGems ? taken.forGems : taken.forVideos);
	AchievementManager::CountUseBoostMinigame();
	AudioManager::PlayAudio("Second_Chance");
	// A second chance starts the board over. More time keeps it as it lies, and since Lose stopped
	// the clock and Begin isn't called, it is up to TakeMoreTime to set the clock going.
	if (how == GoOn::SecondChance) return Begin(false);
	BlockBoard(false);
	TakeMoreTime();
}
void IMiniGame::DeclineGoOn(GoOn how) {
	// Declining more time still leaves the second chance; declining that ends the run.
	how == GoOn::MoreTime ? ContinuePanel::Open(*this, GoOn::SecondChance) : ShowGameFinish();
}
void IMiniGame::Retry() {
	AudioManager::PlayAudio("Second_Chance");
	Begin(false);
}

void IMiniGame::StartNewRun() {
	// Besides level and score this clears the bought chances and isPaid, so the new run can be
	// paid for again.
	run = {};
	stageBar->SetUpUI(0);
	Begin(true);
}
void IMiniGame::ShowGameFinish() {
	// This also drops the wait of FinishBoard, or the next board would begin behind the panel when
	// a player quits just after solving one.
	EndBoard();
	AudioManager::PlayAudio("Mini_Game_Win");
	FinishPanel::Open(*this);
}

// ---- its buttons

void IMiniGame::OnClickBtnPause() {
	if (!IsCovered()) PausePanel::Open(*this);
}
void IMiniGame::OnClickBtnQuit() { MiniGamePromote::isPromoteMode ? MiniGameController::QuitGamePromote() : ShowGameFinish(); }
void IMiniGame::OnClickBtnHelp() {
	if (IsCovered()) return;
	AudioManager::PlayButtonAudio();
	HelpPanel::Open(rules.help);
}
void IMiniGame::BlockBoard(bool on) { blockTouch->object->SetActive(on); }
void IMiniGame::Play(const char* animation) {
	if (person) person->Once(animation, [person = person] { person->Loop("Idle"); });
}
