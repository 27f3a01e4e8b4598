/*
 * Makes the components of the board known to the templates.
 */
#include "engine/Template.h"
#include "game/collections/board/GameBoard.h"

void RegisterBoard() { Templates::Know<GameBoard, ScoreBoard, TileItem>(); }
