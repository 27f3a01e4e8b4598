#pragma once
#include "game/minigames/ballsort/BallBoard.h"
#include "game/minigames/ballsort/TubeObject.h"

namespace BallSort {
// The glasses of a board, side by side on the counter; many stand in two rows. It only shows what happens to them.
class TubeLayout : public Component {
public:
	Ref<Object> shelf;     // for the upper row
	Ref<Object> rootTubes; // the glasses, as large as there is room for
	Ref<Object> flying;    // where scoops are on their way, in front of all glasses
	float movingBallTime = .15f;
	FIELDS_OF(Component, shelf, rootTubes, flying, movingBallTime)

	std::function<void(int)> onClickTube;
	std::vector<TubeObject*> tubeList;

	void Show(const std::vector<Tube>& tubes);    // a board from its start
	void Refresh(const std::vector<Tube>& tubes); // a glass was added, or has grown
	void Lift(int tube);
	void Drop(int tube); // back into its glass
	// Takes the uppermost scoop there. A lifted one spares the way up. Answers how long it takes.
	float Carry(int from, int to, bool isLifted);
	void EffectOnWin();

private:
	void AddGlass(const Tube& tube);
	void Arrange(bool atOnce);
};
}
