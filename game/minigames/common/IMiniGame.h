#pragma once
#include "engine/Skeleton.h"
#include "engine/ui/Localised.h"
#include "engine/ui/TouchBlocker.h"
#include "game/base/BoostType.h"
#include "game/minigames/common/BoardClock.h"
#include "game/minigames/common/StageBar.h"

enum class GoOn { MoreTime, SecondChance };

// What all mini-games have in common: a run that leads from board to board, against a clock, and everything that lies around a board.
//
// To add a game:
// 1. Its board and its rules are a plain class without objects, which tests and tools use, too: MemoryBoard.
// 2. Its controller derives from this class, fills in `rules` in Created, and overrides the functions below: MemoryGrid::GameController.
//    RegisterMiniGames makes it known to templates.
// 3. Its template starts from the part "prefabs/minigames/Game", which has the bar above the board, the buttons and the person; what
//    belongs to the game lies in its "children": prefabs/minigames/NightBell.json. An atlas art/nightbell is loaded with it.
// 4. Its levels lie in content/minigames/<game>/, or tools/bake/Boards.cpp makes them from a recipe there. Its row is in
//    table_mini_game.json, its picture in the games room is the template "prefabs/minigames/Preview<id>", and its texts have a file in
//    each folder of content/texts/.
//
//     help, the first time → PrepareDataLevel → the player plays → FinishBoard → PrepareDataLevel: the next one
//                                                               → Lose, or time is up → more time? a second chance? → the end of the run
//
// The panels are popups. While one is open the game is covered: its clock stands still, and nobody has to pause it.
class IMiniGame : public Component {
public:
	Ref<BoardClock> clock;
	Ref<StageBar> stageBar;
	Ref<Localised> txtLevel;
	Ref<Button> btnPause, btnHelp;
	Ref<Object> boosters;         // the buttons of the boosters
	Ref<Object> playArea;         // can't be seen while the help is open, or it would give time to think
	Ref<TouchBlocker> blockTouch; // over the play area
	Ref<Skeleton> person;         // who takes part; null: nobody
	FIELDS_OF(Component, clock, stageBar, txtLevel, btnPause, btnHelp, boosters, playArea, blockTouch, person)

	MiniGameRules rules;
	MiniGameRun run;

	static IMiniGame* Instance() { return instance.Get(); } // the running one
	static bool IsCovered();                                // something lies over it: a panel, a question, a film

	// ---- what a game does. The clock's waits are forgotten before each of the first three.
	virtual bool PrepareDataLevel() = 0;         // begins the board `run.level`; false: there is no such board, and the run ends
	virtual void ResetCurrentLevel() = 0;        // the same board once more, for a second chance
	virtual void TakeMoreTime() {}               // the board goes on; only for games that offer it
	virtual bool UseBooster(BoostType type) = 0; // false: it had no use now, and isn't spent
	virtual void SolveBoard() = 0;               // as a tester does
	virtual void OnTimeUp();
	virtual void OnPauseByDevice() { OnClickBtnPause(); }
	int GetLevelReached() const { return run.level - !run.isSolved; } // how many boards were solved

	// ---- what the panels do
	void TakeGoOn(GoOn how, bool forGems); // was paid for
	void DeclineGoOn(GoOn how);
	void Retry(); // the board of a helping hand, once more
	void StartNewRun();
	void ShowGameFinish(); // the run ends: its reward is granted, and shown
	void OnClickBtnPause();
	void OnClickBtnHelp();
	virtual void OnClickBtnQuit(); // on the pause panel
	virtual void HideUiPromote();  // one board only, to help somebody: nothing that belongs to a run is shown

	void Created() override; // subclasses that override it call it first
	void Started() override;
	void Frame(float) override;

protected:
	// ---- what a game tells
	void AddScore(int points);                                      // may be negative: a move was taken back
	void FinishBoard(float seconds);                                // it is solved: after so long comes the next one
	void Lose(bool isTimeUp = false);                               // the board can't be solved any more
	void BlockBoard(bool on);                                       // taps on the play area do nothing
	bool IsBlocked() const { return blockTouch->object->Active(); } // for a finger that was there before
	void Play(const char* animation);                               // the person does that once

private:
	void Begin(bool anew);
	void EndBoard();
	Routine BeginFirstRun();
	static inline Ref<IMiniGame> instance;
};
