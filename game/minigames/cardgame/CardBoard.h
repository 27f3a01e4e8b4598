#pragma once
#include <vector>
#include "engine/Fields.h"

namespace CardGame {
// One board of Lost and Found.
struct ModelLevel {
	int num_row = 0; // the cards of a row
	int num_card = 0;
	int img_size = 100; // of a card, with the gap around it
	int time = 15;      // seconds to find all pairs
	int score_add = 1;
	FIELDS(num_row, num_card, img_size, time, score_add)

	static constexpr int Pictures = 20;
	bool IsPlayable() const;
};

// The cards in the drawer: each picture is there twice. The same rules for the game, tests and tools.
class CardBoard {
public:
	enum class Turn { Nothing, First, Pair, Solved, Wrong }; // Nothing: that card can't be turned now

	void Deal(const ModelLevel& level);
	Turn Open(int card); // two make a turn, which stays until EndTurn
	void EndTurn();      // others than pairs lie face down again
	// The cards that make the present turn a pair: the first one that is face down, or what belongs to the one that was turned. None if it
	// has two cards.
	std::vector<int> Hint() const;

	int Count() const { return static_cast<int>(cards.size()); }
	int CardId(int card) const { return cards[card].cardId; } // what is on it, from 1 on
	bool IsShown(int card) const { return cards[card].isShow; }
	bool IsSolved() const;
	const std::vector<int>& Turned() const { return listCardClick; } // in this turn

private:
	struct Card {
		int cardId;
		bool isShow; // or taken
	};
	std::vector<Card> cards;
	std::vector<int> listCardClick;
};
}
