/*
 * Makes the component types that many screens share known to the template system: counters, reward
 * displays, buttons, hints and animations. The types are template arguments, so each one's
 * declaration must be included above. TopBarCounter and UIPopup have no include of their own and
 * arrive through another header, so an include that seems needless may still be needed.
 */
#include "engine/Template.h"
#include "game/player/Countdown.h"
#include "game/player/CurrencyCounter.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameRewardArrow.h"
#include "game/player/HeartCounter.h"
#include "game/player/PriceButton.h"
#include "game/player/RewardBubble.h"
#include "game/player/SceneTopBar.h"
#include "game/player/TopBarManager.h"
#include "game/player/UIGameReward.h"
#include "game/ui/AudioSwitch.h"
#include "game/ui/ButtonAnim.h"
#include "game/ui/Confetti.h"
#include "game/ui/HintText.h"
#include "game/ui/IdleAnim.h"
#include "game/ui/LoadingIndicatorController.h"
#include "game/ui/MsgBoxController.h"
#include "game/ui/OwnArt.h"
#include "game/ui/ProgressFollow.h"
#include "game/ui/Tabs.h"
#include "game/ui/TipText.h"
#include "game/ui/TutorialManager.h"
#include "game/ui/UIFocusHelper.h"

void RegisterCore() {
	Templates::Know<AudioSwitch, ButtonAnim, Confetti, Countdown, CurrencyCounter, FlyingReward, GameRewardArrow, HeartCounter,
		HintText, IdleAnim, LoadingIndicatorController, MsgBoxController, OwnArt, PriceButton, ProgressFollow, RewardBubble,
		SceneTopBar, Tabs, TipText, TopBarCounter, TopBarManager, TutorialManager, UIFocusHelper, UIPopup, UIGameReward>();
}
