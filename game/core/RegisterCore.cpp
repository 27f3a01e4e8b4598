#include "engine/Template.h"
#include "game/Features.h"
#include "game/core/ButtonAnim.h"
#include "game/core/CurrencyCounter.h"
#include "game/core/FlyingReward.h"
#include "game/core/HeartCounter.h"
#include "game/core/IdleAnim.h"
#include "game/core/ProgressFollow.h"
#include "game/core/TopBarManager.h"
#include "game/core/UIFocusHelper.h"
#include "game/core/UIPopup.h"

void RegisterCore() {
	Templates::Know<ButtonAnim, CurrencyCounter, FlyingReward, HeartCounter, IdleAnim, ProgressFollow, TopBarCounter,
		TopBarManager, UIFocusHelper, UIPopup>();
}
