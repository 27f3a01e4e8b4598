#pragma once
#include "game/minigames/ballsort/LevelConfig.h"
#include "game/minigames/ballsort/TubeLayout.h"
#include "game/minigames/common/IMiniGame.h"

namespace BallSort {
// The Sundae Bar: the delivery fell over, and all scoops are mixed up. One at a time they go to their own flavour, or into an empty glass,
// until no glass holds two flavours.
class GameManager : public IMiniGame {
public:
	Ref<TubeLayout> tubeRoot;
	Ref<Image> imgDifficulty;
	Ref<Localised> txtDiffucultyMode;
	Ref<Object> btnUndo, btnReset, btnAddTube;
	FIELDS_OF(IMiniGame, tubeRoot, imgDifficulty, txtDiffucultyMode, btnUndo, btnReset, btnAddTube)

	BallBoard board; // knows a move at once; its scoop is still on its way then
	LevelData levelData;
	LevelConfig levelConfig;
	LevelDifficulty difficultyConfig;

	void Created() override;
	bool PrepareDataLevel() override;
	void ResetCurrentLevel() override;
	void TakeMoreTime() override;
	bool UseBooster(BoostType type) override;
	void SolveBoard() override;
	void OnTimeUp() override;
	void OnClickBtnQuit() override;

private:
	enum class GameState { PLAYING, MOVING, WIN, LOSE }; // LOSE: time is up; a scoop may still be on its way
	void OnClickTubeObject(int tube);
	void GoOn(); // with what was pressed meanwhile
	void Press(int tube);
	void DropSelected();
	void Land(int tube);
	void Settle(); // nothing is on its way any more
	void DoUndoMove();
	bool DoAddTube();

	GameState gameState = GameState::PLAYING;
	int selectedTube = -1;    // whose uppermost scoop is lifted
	int pointOnWay = 0;       // what the moving scoop brings when it lands
	std::vector<int> pressed; // glasses, while a scoop was on its way: the next moves
};
}
