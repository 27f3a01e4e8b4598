/*
 * Plays clips by name and keeps the player of each one after its first use. The audio table tells
 * which clips are music, and so which of the two saved volumes they follow, and which ones loop.
 * The hotel decides which file a name stands for, so a change of hotel drops the kept players that
 * aren't music. The map's music is compared by its file, not by its name, to tell whether it must
 * start anew.
 */
#include "game/ui/AudioManager.h"
#include "engine/Assets.h"
#include "engine/Audio.h"
#include "engine/Contains.h"
#include "engine/Preferences.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"

static std::map<std::string, std::shared_ptr<Sound>> players; // by clip name
static int hotel = 0;
static std::string mapMusic; // the file that plays on the map, or played last
static bool silent = false;

static float VolumeOf(const std::string& name) {
	return Contains(TableManager::Get().tableAudio->music, name) ? AudioManager::GetMusicVolume()
																 : AudioManager::GetSoundVolume();
}
static std::string PathOf(const std::string& name) { // a hotel's own clip hides the common one
	std::string own = "hotels/" + std::to_string(hotel) + "/sounds/" + name;
	// For hotel 3, "Bg_Map" becomes "hotels/3/sounds/Bg_Map" if that .ogg exists, otherwise
	// "sounds/Bg_Map".
	return hotel && Assets::Exists(own + ".ogg") ? own : "sounds/" + name;
}

void AudioManager::PlayAudio(const std::string& name) {
	float volume = VolumeOf(name);
	bool loops = Contains(TableManager::Get().tableAudio->audio_loop, name);
	// At volume 0 nothing starts, so music that was turned off must be played again once its
	// volume is back. A looping clip does start while silent, at volume 0, so that
	// SetSilent(false) can make it heard.
	if (volume <= 0 || (silent && !loops)) return;
	auto& player = players[name];
	if (!player) player = Audio::Load(PathOf(name));
	// A failed load leaves an empty entry: the next call tries again, and whoever walks through
	// the players must check for null.
	if (!player) return;
	player->SetVolume(silent ? 0 : volume);
	player->Play(loops);
}
void AudioManager::PlayButtonAudio() { PlayAudio("Sound_Button"); }
void AudioManager::PlaySoundThank(bool isMale, int indexSound) {
	static constexpr const char* words[]{"Nice", "Thank", "Yeah"};
	PlayAudio(std::string(isMale ? "Man_" : "Girl_") + words[std::clamp(indexSound, 0, 2)]);
}

void AudioManager::StopSingleAudio(const std::string& name) {
	if (auto player = players.find(name); player != players.end() && player->second) player->second->Stop();
}
void AudioManager::StopAll() {
	players.clear();
	mapMusic.clear();
}
bool AudioManager::IsSilent() { return silent; }
void AudioManager::SetSilent(bool on) {
	silent = on;
	for (auto& [name, player] : players)
		if (player) player->SetVolume(silent ? 0 : VolumeOf(name));
}

void AudioManager::SetHotel(int hotelId) {
	if (hotel == hotelId) return;
	hotel = hotelId;
	// Music stays, for it may be playing; PlayMusicMap decides whether it has to change.
	std::erase_if(players, [](auto& entry) { return !Contains(TableManager::Get().tableAudio->music, entry.first); });
}
void AudioManager::PlayMusicMap() {
	std::string file = PathOf("Bg_Map");
	if (file == mapMusic) return;
	StopAll();
	PlayAudio("Bg_Map");
	// Must follow StopAll, which clears it.
	mapMusic = file;
}
void AudioManager::ResetMusicMap() { mapMusic.clear(); }

float AudioManager::GetSoundVolume() { return Preferences::GetFloat("KeySound", 1); }
float AudioManager::GetMusicVolume() { return Preferences::GetFloat("KeyMusic", 1); }
void AudioManager::SetSoundVolume(float value) { Preferences::SetFloat("KeySound", std::clamp(value, 0.f, 1.f)); }
void AudioManager::SetMusicVolume(float value) { Preferences::SetFloat("KeyMusic", std::clamp(value, 0.f, 1.f)); }
