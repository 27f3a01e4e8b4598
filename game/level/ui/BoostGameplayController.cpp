#include "game/level/ui/BoostGameplayController.h"
#include "game/core/AudioManager.h"
#include "game/core/CurrencyManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/BoostManager.h"
#include "game/level/GamePlayManager.h"

void BoostGameplayController::Created() {
	EventManager::Subscribe<&BoostGameplayController::OnBoostChangeEvent>(this);
	if (type == BoostType::Rocket) {
		GamePlayManager::onUsingRocket.Add<&BoostGameplayController::OnUsingRocket>(this);
		GamePlayManager::onGamePause.Add<&BoostGameplayController::OnPause>(this);
		GamePlayManager::onUnPause.Add<&BoostGameplayController::OnUnPause>(this);
	}
	Get<Button>()->OnTap([this] { OnClickBtn(); });
}
void BoostGameplayController::Enabled() {
	bool unlocked = BoostManager::IsUnLock(type);
	open->SetActive(unlocked);
	locked->SetActive(!unlocked);
	infor->SetActive(false);
	bgUsing->fill = 0;
	ShowNumber();
}
void BoostGameplayController::Disabled() { KillTweens(this); }

void BoostGameplayController::ShowNumber() {
	int number = CurrencyManager::GetBoosterQuantity(type);
	txtNum->text = number > 99 ? "99+" : std::to_string(number);
	Get<Button>()->usable = number > 0 || locked->Active();
}

void BoostGameplayController::OnClickBtn() {
	if (GamePlayManager::hasGameResult || GamePlayManager::isPreventTouch) return;
	if (locked->Active()) return ShowLevelUnlock();
	if (type == BoostType::Rocket && GamePlayManager::isRocketActive) return;
	if (CurrencyManager::GetBoosterQuantity(type) > 0) Use();
}
void BoostGameplayController::Use() {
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

// ---- the rocket's time

void BoostGameplayController::OnUsingRocket() {
	float seconds = static_cast<float>(TableManager::Get().tableGlobal->pauseTimeLevelMusicShow);
	tweenUsing.Kill();
	tweenUsing = Animate(this).Count(1.f, 0.f, seconds, [this](float left) { bgUsing->fill = left; }).With(Ease::Linear).Real();
}

// ---- when it opens

void BoostGameplayController::ShowLevelUnlock() {
	AudioManager::PlayButtonAudio();
	tweenInfor.Kill();
	infor->SetActive(!infor->Active());
	if (!infor->Active()) return;
	const BoostData* row = TableManager::Get().tableBooster->GetBoostData(type);
	if (!row) return infor->SetActive(false);
	txtLock->Show("Booster/unlock_at",
		{{"LEVEL", std::to_string(row->unlockAtLvl)}, {"HOTEL_NAME", HotelDataManager::GetHotelNameI18n(row->hotelId)}});
	tweenInfor = Animate(this).ScaleTo(infor, 1.1f, 0.12f).ScaleTo(infor, 0.95f, 0.12f).ScaleTo(infor, 1, 0.12f).Wait(3).Real();
	tweenInfor.Done([this] { infor->SetActive(false); });
}
