/*
 * Lets one button switch sounds or music between the volumes 1 and 0. The toggle takes its first
 * state from the saved volume; after that each tap flips it and saves the new volume.
 */
#include "game/ui/AudioSwitch.h"
#include "engine/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/ui/AudioManager.h"

void AudioSwitch::Created() {
	auto* toggle = Get<Toggle>();
	toggle->Set((kind == AudioKind::Sound ? AudioManager::GetSoundVolume() : AudioManager::GetMusicVolume()) > 0);
	Get<Button>()->OnTap([this, toggle] {
		toggle->Set(!toggle->On());
		Turn(toggle->On());
		// Comes after Turn, so the click itself already follows the new setting.
		AudioManager::PlayButtonAudio();
	});
}
void AudioSwitch::Turn(bool on) {
	float volume = on ? 1 : 0;
	if (kind == AudioKind::Sound) return AudioManager::SetSoundVolume(volume);
	const char* music = Scenes::ActiveName() == "GamePlay" ? "Bg_Gameplay" : "Bg_Map";
	// Must be saved before PlayAudio, which reads it and starts nothing at 0.
	AudioManager::SetMusicVolume(volume);
	on ? AudioManager::PlayAudio(music) : AudioManager::StopSingleAudio(music);
}
