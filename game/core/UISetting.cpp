#include "game/core/UISetting.h"
#include "game/core/AppVersion.h"
#include "game/core/AudioManager.h"
#include "game/core/GameUtils.h"
#include "game/core/PopupManager.h"
#include "game/core/UIConstants.h"

void UISetting::Created() {
	UIPopup::Created();
	btnSound->Get<Toggle>()->Set(AudioManager::GetSoundVolume() > 0);
	btnMusic->Get<Toggle>()->Set(AudioManager::GetMusicVolume() > 0);
	txtVersion->Show("content_about3", {{"VERSION", AppVersion}});
}

void UISetting::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnSound->OnTap([this] { OnClickBtnSound(); });
	btnMusic->OnTap([this] { OnClickBtnMusic(); });
	btnLanguage->OnTap([] {
		AudioManager::PlayButtonAudio();
		PopupManager::OpenPopup(UIConstants::UILanguage);
	});
}

static bool Switch(Button& button) {
	AudioManager::PlayButtonAudio();
	auto* toggle = button.Get<Toggle>();
	toggle->Set(!toggle->On());
	return toggle->On();
}
void UISetting::OnClickBtnSound() { AudioManager::SetSoundVolume(Switch(*btnSound) ? 1 : 0); }
void UISetting::OnClickBtnMusic() {
	bool on = Switch(*btnMusic);
	const char* music = GameUtils::InSceneGamePlay() ? "Bg_Gameplay" : "Bg_Map";
	AudioManager::SetMusicVolume(on ? 1 : 0);
	on ? AudioManager::PlayAudio(music) : AudioManager::StopSingleAudio(music);
}
