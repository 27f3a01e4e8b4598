#include "engine/Template.h"
#include "game/Features.h"
#include "game/core/UIFocusHelper.h"
#include "game/core/UIPopup.h"

void RegisterCore() { Templates::Know<UIFocusHelper, UIPopup>(); }
