#include "engine/Template.h"
#include "game/Features.h"
#include "game/map/Flag.h"
#include "game/map/Route.h"
#include "game/map/Sway.h"

void RegisterMap() { Templates::Know<Flag, Route, Sway>(); }
