#pragma once
#include <string>

// Every sound of the game, by the name of its clip. Music and sounds have a volume each, which the player sets.
namespace AudioManager {
void PlayAudio(const std::string& audioName); // from the start, also if it plays already
void PlayButtonAudio();
void PlaySoundThank(bool isMale, int indexSound); // 0 to 2
void StopSingleAudio(const std::string& audioName);
void StopAll();
// Nothing is heard, not even what begins meanwhile; music goes on unheard.
void SetSilent(bool on);
bool IsSilent();

// The hotel whose own clips come before the common ones; 0 for none.
void SetHotel(int hotelId);
// The map's music goes on when another hotel is chosen, unless one of them has its own.
void PlayMusicMap();
void ResetMusicMap(); // it begins anew next time

float GetSoundVolume(); // 0 to 1
float GetMusicVolume();
void SetSoundVolume(float value);
void SetMusicVolume(float value);
}
