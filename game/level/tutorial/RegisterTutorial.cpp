/*
 * Registers both tutorial components with Templates, so that templates can contain them.
 */
#include "engine/Template.h"
#include "game/level/tutorial/HandTouchController.h"
#include "game/level/tutorial/TutorialController.h"

void RegisterTutorial() { Templates::Know<TutorialController, HandTouchController>(); }
