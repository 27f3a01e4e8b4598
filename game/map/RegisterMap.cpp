#include "engine/Template.h"
#include "game/Features.h"
#include "game/map/Car.h"
#include "game/map/Flag.h"
#include "game/map/Route.h"
#include "game/map/Sway.h"

void RegisterMap() { Templates::Know<Car, Flag, Route, Sway>(); }
