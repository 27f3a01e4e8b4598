#pragma once
#include "game/collections/board/GameBoard.h"

namespace EventOcean::GameTab {
// The lady's string. Pearls go back onto it one by one, from the left.
class Necklace : public Component {
public:
	std::vector<Ref<Object>> pearls;
	FIELDS_OF(Component, pearls)

	void Show(int number);
	void PutOn(int first, int number, Vec2 from); // they come flying from there; counted from 0
};

// A reef with its clams, under the string.
class GameBoardController : public Component {
public:
	Ref<GameBoard> board;
	Ref<Necklace> necklace;
	FIELDS_OF(Component, board, necklace)

	void Started() override;
};
}
