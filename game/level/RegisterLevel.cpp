#include "engine/Template.h"
#include "game/Features.h"
#include "game/level/actors/GamePlayConfig.h"

void RegisterLevel() { Templates::Know<GamePlayConfig>(); }
