#pragma once
#include "engine/Tween.h"
#include "engine/ui/Grid.h"
#include "game/minigames/cardgame/CardBoard.h"
#include "game/minigames/cardgame/ItemCard.h"
#include "game/minigames/common/IMiniGame.h"

namespace CardGame {
// Lost and Found: whatever lies in the drawer under the reception desk needs a second one. Two cards are turned at a time, and a pair goes into
// the basket.
class GamePlayController : public IMiniGame {
public:
	Ref<Grid> myGrid;
	Ref<Object> flying, basket; // where pairs are on their way, and where to
	Ref<Image> imgFound;        // in the receptionist's hand: what was found last
	FIELDS_OF(IMiniGame, myGrid, flying, basket, imgFound)

	CardBoard board;
	ModelLevel currentLevel;

	void Created() override;
	bool PrepareDataLevel() override;
	void ResetCurrentLevel() override;
	void TakeMoreTime() override;
	bool UseBooster(BoostType type) override;
	void SolveBoard() override;

private:
	void OnClickCard(int card);
	void Turn(int card);
	void EndTurn();
	void Take(ItemCard& card);

	std::vector<ModelLevel> levels;
	std::vector<ItemCard*> listItemCard; // row by row; those that a board doesn't need are switched off
	Tween turnEnd;                       // comes also behind a panel: nobody shall study the cards there
	int pressed = -1;                    // a card, while two others lay open: it is turned after them
	int timeAdded = 0;                   // in percent
};
}
