/*
 * Drives one booster button in a level, for the genie or the rocket depending on type. A tap
 * explains the lock, offers a pack if none is left, or uses one: Use counts it, raises the level's
 * signal and takes it from the player's stock. The visible effect hangs on that signal and not on
 * the tap, so it also plays when the tutorial or a second chance raises it, without costing a
 * booster.
 */
#include "game/level/ui/BoostGameplayController.h"
#include "engine/ui/Button.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/BoostManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/EffectManager.h"
#include "game/level/popups/BuyBoostController.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/AudioManager.h"

void BoostGameplayController::Created() {
	EventManager::Subscribe<&BoostGameplayController::OnBoostChangeEvent>(this);
	// Only the rocket has a countdown, so only it has to follow pausing.
	if (type == BoostType::Rocket) {
		GamePlayManager::onUsingRocket.Add<&BoostGameplayController::OnUsingRocket>(this);
		GamePlayManager::onGamePause.Add<&BoostGameplayController::OnPause>(this);
		GamePlayManager::onUnPause.Add<&BoostGameplayController::OnUnPause>(this);
	}
	if (type == BoostType::Genie) GamePlayManager::onUsingGenie.Add<&BoostGameplayController::OnUsingGenie>(this);
	Get<Button>()->OnTap([this] { OnClickBtn(); });
}
void BoostGameplayController::Enabled() {
	bool unlocked = BoostManager::IsUnLock(type);
	open->SetActive(unlocked);
	locked->SetActive(!unlocked);
	bgUsing->fill = 0;
	ShowNumber();
}
void BoostGameplayController::Disabled() { KillTweens(this); }

void BoostGameplayController::ShowNumber() {
	int number = CurrencyManager::GetBoosterQuantity(type);
	// For example, 0 shows "+", 42 shows "42" and 100 shows "99+".
	txtNum->text = number < 1 ? "+" : number > 99 ? "99+" : std::to_string(number);
}

void BoostGameplayController::OnClickBtn() {
	if (GamePlayManager::hasGameResult || GamePlayManager::isPreventTouch || resting.Running()) return;
	// The lock is checked before the stock, so a locked booster never leads to the shop.
	if (locked->Active()) return ExplainLock();
	if (CurrencyManager::GetBoosterQuantity(type) < 1) return OfferPack();
	// A rocket that is still working blocks another from the button; the genie has no such limit.
	if (type == BoostType::Genie || !GamePlayManager::isRocketActive) Use();
}
void BoostGameplayController::ExplainLock() {
	AudioManager::PlayButtonAudio();
	BoostManager::ExplainLock(type, *object);
}
void BoostGameplayController::OfferPack() {
	auto* popup = BuyBoostController::Open(type);
	// The level is paused only once the popup is really there, because its hideCallBack is what
	// unpauses it.
	if (!popup) return;
	GamePlayManager::Instance()->PauseGame(false);
	popup->hideCallBack = [] { GamePlayManager::Instance()->UnPause(); };
}
void BoostGameplayController::Use() {
	resting = Later(this, 1, [] {}).Real(); // a double tap uses one, and doesn't lead to the shop after the last one
	LevelDataCount& count = GamePlayManager::dataCount;
	if (type == BoostType::Genie) {
		++count.countUsingMagicWand;
		GamePlayManager::onUsingGenie();
		AudioManager::PlayAudio("Room_Clean");
	} else {
		++count.countUsingMusicShow;
		GamePlayManager::onUsingRocket();
	}
	CurrencyManager::MinusBooster(type, 1,
		{{"location", GameAnalytics::GetTrackingLocation()}, {"detail", "GAMEPLAY"},
			{"gameplay_mode", ToName(GamePlayManager::currentMode)}});
}

void BoostGameplayController::OnUsingGenie() { EffectManager::CreatAnimGenie(*object); }

// ---- the rocket's time

void BoostGameplayController::OnUsingRocket() {
	float seconds = static_cast<float>(TableManager::Get().tableGlobal->pauseTimeLevelMusicShow);
	EffectManager::CreatAnimUsingMusic();
	// A rocket from the tutorial or a second chance can arrive while one still runs; the old
	// countdown is dropped and the bar starts again from full.
	tweenUsing.Kill();
	// The fill falls evenly from 1 to 0, so at half the time it stands at 0.5.
	tweenUsing = Animate(this).Count(1.f, 0.f, seconds, [this](float left) { bgUsing->fill = left; }).With(Ease::Linear).Real();
}
