/*
 * Starts unseen, or with just the wheel, shows itself fully after 1.5 seconds, and gives up when
 * its time is over. Both timers run in real time.
 */
#include "game/ui/LoadingIndicatorController.h"
#include "engine/World.h"
#include "game/ui/PopupManager.h"

constexpr float UnseenFor = 1.5f;

void LoadingIndicatorController::Init(float time, std::function<void()> onHide, bool seenAtOnce) {
	imgBg->alpha = 0;
	wheel->alpha = seenAtOnce ? 0.8f : 0;
	Later(this, UnseenFor, [this] { imgBg->alpha = wheel->alpha = 1; }).Real();
	auto giveUp = [this, onHide] {
		if (onHide) Guarded(object, "time-out", onHide);
		// The callback may have closed this popup already, hence the check.
		if (!Dead()) OnHideAnimation();
	};
	Later(this, time, giveUp).Real();
}

void LoadingIndicatorController::Frame(float) {
	object->alpha = PopupManager::Find<UIPopup>() == this ? 1 : 0;               // whoever is asked may ask the player
	imgProgress->fill = static_cast<float>(std::fmod(World::Get().realTime, 1)); // one round a second
}
