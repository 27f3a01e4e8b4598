#pragma once
#include "game/collections/board/HiddenBoard.h"

// The reefs: seashells open their clams, in some of which there are pearls.
namespace EventOcean::GameTab::GameBoardManager {
const HiddenBoard& Board();
void SetInitialGridBoard(); // who lies where is drawn once per run
int GetPearls();            // found in all reefs
void SetFull();             // for testers: every clam is open, and nothing was in it
}
