#pragma once
#include "game/minigames/common/IMiniGame.h"
#include "game/minigames/linkdot/BoardManager.h"
#include "game/minigames/linkdot/CatObject.h"

namespace LinkDot {
// Carpet Day: there are new carpets for the house. Two rolls of each pattern lie on the bare boards, and the finger unrolls one towards the
// other, until the whole floor is covered.
class GamePlayManager : public IMiniGame {
public:
	Ref<BoardManager> boardRoot;
	Ref<CatObject> cat;
	FIELDS_OF(IMiniGame, boardRoot, cat)

	LinkDotData currentLevelData;

	void Created() override;
	void Frame(float seconds) override;
	bool PrepareDataLevel() override;
	void ResetCurrentLevel() override; // only its time: the floor stays as it is
	bool UseBooster(BoostType type) override;
	void SolveBoard() override;
	void OnTimeUp() override;
	void OnPauseByDevice() override {} // only its clock stands still

private:
	void CheckWin();
	float offsetTime = 0; // seconds for which this board was paused
};
}
