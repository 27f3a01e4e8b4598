/*
 * Makes the component types of core known to the templates, all in one call.
 */
#include "engine/Template.h"
#include "game/Features.h"
#include "game/core/AudioSwitch.h"
#include "game/core/ButtonAnim.h"
#include "game/core/Confetti.h"
#include "game/core/CurrencyCounter.h"
#include "game/core/FlyingReward.h"
#include "game/core/GameRewardArrow.h"
#include "game/core/HeartCounter.h"
#include "game/core/HintText.h"
#include "game/core/IdleAnim.h"
#include "game/core/LoadingIndicatorController.h"
#include "game/core/MsgBoxController.h"
#include "game/core/ProgressFollow.h"
#include "game/core/RewardBubble.h"
#include "game/core/TipText.h"
#include "game/core/TopBarManager.h"
#include "game/core/TutorialManager.h"
#include "game/core/UIFocusHelper.h"
#include "game/core/UIGameReward.h"
#include "game/core/UILanguage.h"
#include "game/core/UISetting.h"

void RegisterCore() {
	// A component that core's templates use belongs in this list, with its header included above.
	// Types without a header of their own name there, such as LanguageItem, TopBarCounter and
	// UIPopup, come in through one of the others.
	Templates::Know<AudioSwitch, ButtonAnim, Confetti, CurrencyCounter, FlyingReward, GameRewardArrow, HeartCounter, HintText,
		IdleAnim, LanguageItem, LoadingIndicatorController, MsgBoxController, ProgressFollow, RewardBubble, TipText,
		TopBarCounter, TopBarManager, TutorialManager, UIFocusHelper, UILanguage, UIPopup, UISetting, UIGameReward>();
}
