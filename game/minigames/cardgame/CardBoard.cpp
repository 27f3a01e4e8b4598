/*
 * Keeps the cards of a memory board and its rules, without any drawing. Deal shuffles pairs, Open
 * turns up to two cards and judges them, and EndTurn has to follow before a third can be opened.
 */
#include "game/minigames/cardgame/CardBoard.h"
#include <algorithm>
#include "game/base/Dice.h"

using namespace CardGame;

bool ModelLevel::IsPlayable() const {
	// Cards come in pairs, and with 20 pictures there can be 40 at most.
	return num_row > 0 && num_card > 0 && num_card % 2 == 0 && num_card <= 2 * Pictures && img_size > 0 && time > 0 &&
		score_add >= 0;
}

void CardBoard::Deal(const ModelLevel& level) {
	std::vector<int> listCardId;
	// 6 cards give 1, 1, 2, 2, 3, 3, which are then taken out by dice.
	for (int id = 1; id <= level.num_card / 2; ++id) listCardId.insert(listCardId.end(), 2, id);
	cards.clear();
	listCardClick.clear();
	while (!listCardId.empty()) cards.push_back({Dice::Take(listCardId), false});
}

CardBoard::Turn CardBoard::Open(int card) {
	if (cards[card].isShow || listCardClick.size() == 2) return Turn::Nothing;
	cards[card].isShow = true;
	listCardClick.push_back(card);
	if (listCardClick.size() == 1) return Turn::First;
	if (CardId(listCardClick[0]) != CardId(listCardClick[1])) return Turn::Wrong;
	return IsSolved() ? Turn::Solved : Turn::Pair;
}
void CardBoard::EndTurn() {
	if (listCardClick.size() == 2 && CardId(listCardClick[0]) != CardId(listCardClick[1]))
		for (int card : listCardClick) cards[card].isShow = false;
	listCardClick.clear();
}

bool CardBoard::IsSolved() const { return std::ranges::all_of(cards, &Card::isShow); }

std::vector<int> CardBoard::Hint() const {
	std::vector<int> hidden;
	for (int card = 0; card < Count(); ++card)
		if (!IsShown(card)) hidden.push_back(card);
	if (hidden.empty() || listCardClick.size() == 2) return {};
	int like = listCardClick.empty() ? Dice::Any(hidden) : listCardClick[0];
	// A card turned already isn't in hidden, so only its twin remains; without one, both cards of
	// a random pair do.
	std::erase_if(hidden, [&](int card) { return CardId(card) != CardId(like); });
	return hidden;
}
