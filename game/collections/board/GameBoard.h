#pragma once
#include "engine/ui/TouchBlocker.h"
#include "game/collections/board/ScoreBoard.h"
#include "game/collections/board/TileItem.h"

// Shows a HiddenBoard: the tiles of one stage, and the way to the others. A tap on a tile pays for it from the top bar, and turns it over.
//
//   board->Show(APIManager::Board());
//
// The stage's scenery follows what happens here: see the callbacks.
class GameBoard : public Component {
public:
	std::string tile; // the template of one
	Ref<Object> tileGrid;
	Ref<Object> scenery; // of the stage that is shown
	Ref<ScoreBoard> scoreBoard;
	Ref<Localised> txtInstructions;
	Ref<Object> txtLockedStage, txtEventCompleted;
	Ref<Button> btnBack, btnNext;
	Ref<Object> nextWaits; // this stage is finished, and the next one isn't
	Ref<Image> fly;        // something on its way: see Throw
	Ref<TouchBlocker> preventTouch;
	FIELDS_OF(Component, tile, tileGrid, scenery, scoreBoard, txtInstructions, txtLockedStage, txtEventCompleted, btnBack,
		btnNext, nextWaits, fly, preventTouch)

	std::function<std::string(int stage)> sceneryOf; // its template
	std::function<void(int stage)> onStage;          // this one shows now
	std::function<void()> onPaid;                    // a tile is about to turn
	std::function<void(TileItem& from)> onTreasure;  // one was turned over. Without it, it rises from there and vanishes.
	std::function<void(std::function<void()> then)> onFinished; // all treasures are found; `then` opens the present
	std::function<void()> onTurned;                             // all of it was shown, and the player goes on

	void Show(const HiddenBoard& newBoard);                        // at the last stage that is open
	bool IsBusy() const { return preventTouch->object->Active(); } // a tile turns; don't let the popup be closed
	int GetCurrentStageIndex() const { return currentStageIndex; }
	void Throw(const std::string& sprite, Vec2 from, Vec2 to,
		std::function<void()> arrive = {}); // in front of the board, in half a second

private:
	void Init();
	void GoTo(int stage);
	void ShowScenery();
	void OnClickTile(TileItem& chosen);
	void Pay(const TileItem& chosen);
	void ShowReward(TileItem& chosen);
	void EndTurn(TileItem& chosen, bool isFinished);
	void EndStage(Object& from);
	void GoOn();
	void ShowPresent(Object& from);

	const HiddenBoard* board = nullptr;
	int currentStageIndex = 0, shownScenery = -1;
	std::vector<Ref<TileItem>> tileList; // used again for other stages
};
