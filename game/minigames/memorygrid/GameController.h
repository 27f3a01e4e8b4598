#pragma once
#include "engine/ui/Grid.h"
#include "engine/ui/Text.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/minigames/memorygrid/ItemSquare.h"
#include "game/minigames/memorygrid/MemoryBoard.h"

namespace MemoryGrid {
// The Night Bell: guests have rung, and their windows light up for a moment. Who wanted cocoa? A wrong window wakes somebody, and loses
// the board.
class GameController : public IMiniGame {
public:
	Ref<Grid> myGrid;
	Ref<Text> txtNumSquare;
	Ref<Object> blurStartPlay; // "Who has rung?"
	FIELDS_OF(IMiniGame, myGrid, txtNumSquare, blurStartPlay)

	MemoryBoard board;
	LevelModel currentLevel;

	void Created() override;
	bool PrepareDataLevel() override;
	void ResetCurrentLevel() override;
	bool UseBooster(BoostType type) override;
	void SolveBoard() override;

private:
	enum class Phase { Showing, Searching, Solved, Lost };
	void CreatSquareItem();
	void Ring(int window, float delay);
	void OnClick(int window);
	void Find(int window);
	void HandleClickWrong(int window);
	void ShowCount();

	std::vector<LevelModel> levels;
	std::vector<ItemSquare*> listObject; // the windows, row by row; those that a board doesn't need are switched off
	Phase phase = Phase::Showing;
};
}
