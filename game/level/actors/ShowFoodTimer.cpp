/*
 * Delays a piece of work by a clock and then calls what comes after it. GetTimePlay and GetTimeOf
 * work out the seconds; Play shows the object and fills the image from 0 to 1 in that time. The
 * active object itself is the mark that work is going on, so switching it off kills the run, and
 * onFinish isn't called.
 */
#include "game/level/actors/ShowFoodTimer.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/actors/EffectManager.h"

// For an upgrade of 4 seconds the machine booster gives 2 for cleaning and 0 for other work.
// Without an upgrade the base is 1 second.
float ShowFoodTimer::GetTimePlay(const std::string& timeConfigItem, bool isCleanRoom) {
	const UpgradeData* upgrade = UpgradeManager::GetUpgradeData(timeConfigItem);
	if (!upgrade) Log::Error("Nothing says how long work takes at " + timeConfigItem);
	float seconds = upgrade ? upgrade->productionTime : 1;
	if (!GamePlayManager::boostData.superMachines) return seconds;
	return isCleanRoom ? seconds / 2 : 0;
}
// A positive timeDefault comes first: the upgrade isn't even looked up then.
float ShowFoodTimer::GetTimeOf(const std::string& thing) const {
	if (timeDefault <= 0) return GetTimePlay(thing);
	return GamePlayManager::boostData.superMachines ? 0 : timeDefault;
}

void ShowFoodTimer::Play(float seconds, std::function<void()> onFinish, bool cancelByUsingBoostMachine) {
	ForceKill();
	if (seconds <= 0) {
		EffectManager::CreatAnimFastCook(*object);
		return onFinish();
	}
	endsWithBoost = cancelByUsingBoostMachine;
	fillImage->fill = 0;
	object->SetActive(true);
	run = Animate(this);
	run.Count(0.f, 1.f, seconds, [this](float part) { fillImage->fill = part; }).With(Ease::Linear).Real();
	run.Done([this, onFinish = std::move(onFinish)] {
		ForceKill();
		if (!GamePlayManager::hasGameResult) onFinish();
	});
}
// If the machine booster is on when the pause ends, work that lets it do so is completed at once.
void ShowFoodTimer::OnUnPause() { endsWithBoost&& GamePlayManager::boostData.superMachines ? run.Complete() : run.Play(); }

void ShowFoodTimer::Enabled() {
	GamePlayManager::onGamePause.Add<&ShowFoodTimer::OnPauseGame>(this);
	GamePlayManager::onUnPause.Add<&ShowFoodTimer::OnUnPause>(this);
	GamePlayManager::onResetLevel.Add<&ShowFoodTimer::ForceKill>(this);
}
void ShowFoodTimer::Disabled() {
	run.Kill();
	GamePlayManager::onGamePause.Remove<&ShowFoodTimer::OnPauseGame>(this);
	GamePlayManager::onUnPause.Remove<&ShowFoodTimer::OnUnPause>(this);
	GamePlayManager::onResetLevel.Remove<&ShowFoodTimer::ForceKill>(this);
}
