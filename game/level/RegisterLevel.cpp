#include "engine/Template.h"
#include "game/Features.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/HandUiController.h"
#include "game/level/actors/PathController.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/PositionChecker.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/Standing.h"
#include "game/level/actors/TouchItem.h"

void RegisterLevel() {
	Templates::Know<GamePlayConfig>();
	Templates::Know<PathController, Standing>();
	Templates::Know<PlayerController, ReceptionistController, HandInfor, BubbleMainchar, HandUiController>();
	Templates::Know<PositionChecker, TouchItem>();
}
