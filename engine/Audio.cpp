/*
 * Plays clips through SDL_mixer. `Audio::Load` picks the kind of `Sound`: small files become a
 * `Clip` on a channel of the mixer, large ones a `Music`, and without a device there is `Silence`.
 * Clips of one file share its decoded samples through `chunks`, and all music shares the mixer's
 * single music track, whose owner is `current`.
 */
#include "engine/Audio.h"
#include <SDL.h>
#include <SDL_mixer.h>
#include <filesystem>
#include "engine/Assets.h"
#include "engine/Log.h"

// Nothing is cut off in the middle of a wave: that clicks.
static constexpr int ClipFade = 20, MusicFade = 150; // milliseconds

static bool isOpen = false;

// Half volume, 0.5, becomes 64 of the mixer's 128.
static int MixerVolume(float volume) { return static_cast<int>(std::lround(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME)); }

namespace {
using Chunk = std::shared_ptr<Mix_Chunk>;

class Clip : public Sound {
public:
	explicit Clip(Chunk chunk) : chunk(std::move(chunk)) {}
	~Clip() override { Stop(); }

	// The mixer picks a free channel, or gives -1 if there is none. The volume belongs to the
	// channel and may be left from another sound, so it is set anew each time.
	void Play(bool loop) override {
		Stop();
		if (!isOpen) return;
		channel = Mix_PlayChannel(-1, chunk.get(), loop ? -1 : 0);
		SetVolume(volume);
	}
	void Stop() override {
		if (!OnChannel()) return;
		// A paused channel makes no progress, so a fade would never end there; it is halted at
		// once.
		Mix_Paused(channel) ? Mix_HaltChannel(channel) : Mix_FadeOutChannel(channel, ClipFade);
		channel = -1;
	}
	void Pause() override {
		if (OnChannel()) Mix_Pause(channel);
	}
	void Resume() override {
		if (OnChannel()) Mix_Resume(channel);
	}
	void SetVolume(float newVolume) override {
		volume = newVolume;
		if (OnChannel()) Mix_Volume(channel, MixerVolume(volume));
	}
	bool Playing() const override { return OnChannel() && !Mix_Paused(channel); }

private:
	// A channel is given to others once its sound has ended.
	bool OnChannel() const { return isOpen && channel >= 0 && Mix_Playing(channel) && Mix_GetChunk(channel) == chunk.get(); }

	Chunk chunk;
	int channel = -1;
	float volume = 1;
};

// Read and decoded while it plays.
class Music : public Sound {
public:
	explicit Music(Mix_Music* music) : music(music) {}
	// `Stop` may only have begun a fade, and the mixer still reads the music until that ends. So
	// it is put aside, and `FreeLeaving` frees it after a halt.
	~Music() override {
		Stop();
		if (isOpen && Mix_PlayingMusic())
			leaving.push_back(music);
		else
			Mix_FreeMusic(music); // maybe when the program ends, and `leaving` is gone already
	}

	void Play(bool loop) override {
		if (!isOpen) return;
		Mix_HaltMusic();
		FreeLeaving();
		current = this;
		Mix_VolumeMusic(MixerVolume(volume));
		// The mixer counts differently here: 1 plays music once, while for a channel 0 does.
		Mix_PlayMusic(music, loop ? -1 : 1);
	}
	void Stop() override {
		// Music that another piece has replaced must not stop its successor.
		if (current != this) return;
		Mix_PausedMusic() ? Mix_HaltMusic() : Mix_FadeOutMusic(MusicFade);
		current = nullptr;
	}
	void Pause() override {
		if (current == this) Mix_PauseMusic();
	}
	void Resume() override {
		if (current == this) Mix_ResumeMusic();
	}
	void SetVolume(float newVolume) override {
		volume = newVolume;
		if (current == this) Mix_VolumeMusic(MixerVolume(volume));
	}
	bool Playing() const override { return current == this && Mix_PlayingMusic() && !Mix_PausedMusic(); }

	// Freeing music that still fades out would wait for it.
	static void FreeLeaving() {
		for (Mix_Music* gone : leaving) Mix_FreeMusic(gone);
		leaving.clear();
	}

private:
	// `Stop` clears it, also from the destructor, so it doesn't outlive its object.
	static inline Music* current = nullptr;
	static inline std::vector<Mix_Music*> leaving;

	Mix_Music* music;
	float volume = 1;
};

// It has no length to wait for, so a sound that isn't looped is over at once, and whoever waits
// for its end goes on.
class Silence : public Sound {
public:
	void Play(bool loop) override { playing = looping = loop; }
	void Stop() override { playing = looping = false; }
	void Pause() override { playing = false; }
	void Resume() override { playing = looping; }
	void SetVolume(float) override {}
	bool Playing() const override { return playing; }

private:
	bool looping = false, playing = false;
};
}

// Short sounds stay decoded once they were wanted: they may be at any moment, and some still fade out when their player is gone.
static std::map<std::string, Chunk> chunks;

// A file that can't be loaded leaves an empty pointer in the map, so the next request tries again.
static Chunk LoadChunk(const std::string& file) {
	Chunk& chunk = chunks[file];
	if (!chunk) chunk = Chunk(Mix_LoadWAV(file.c_str()), Mix_FreeChunk);
	return chunk;
}

void Audio::Open() {
	constexpr int Rate = 44100, Buffer = 1024, Channels = 64; // more than there are clips
	if (isOpen) return;
	isOpen = !SDL_InitSubSystem(SDL_INIT_AUDIO) && !Mix_OpenAudio(Rate, MIX_DEFAULT_FORMAT, 2, Buffer);
	if (!isOpen) return Log::Info(std::string("There is no sound: ") + SDL_GetError());
	Mix_AllocateChannels(Channels);
}

// Whatever the mixer holds is released before it closes. Once `isOpen` is false, clips that are
// still kept no longer touch their channels.
void Audio::Close() {
	if (!isOpen) return;
	Mix_HaltMusic();
	Music::FreeLeaving();
	chunks.clear();
	Mix_CloseAudio();
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
	isOpen = false;
}

void Audio::Mute(bool mute) {
	// Runs on the finished mix, so sounds go on and keep their volumes while nothing is heard.
	auto silence = [](void*, Uint8* samples, int size) { std::fill_n(samples, size, 0); };
	if (isOpen) Mix_SetPostMix(mute ? +silence : nullptr, nullptr);
}

std::shared_ptr<Sound> Audio::Load(const std::string& path) {
	constexpr size_t LargestClip = 200'000; // bytes, about ten seconds
	std::string file = Assets::PathOnDisk(path + ".ogg");
	// Looked at before the device, so a missing clip is logged on machines without sound too.
	if (file.empty()) {
		Log::Error("audio: there is no clip " + path);
		return nullptr;
	}
	if (!isOpen) return std::make_shared<Silence>();
	std::error_code error;
	// If the size can't be found, file_size gives the largest number there is, and the file is
	// tried as music.
	if (std::filesystem::file_size(file, error) > LargestClip) {
		if (Mix_Music* music = Mix_LoadMUS(file.c_str())) return std::make_shared<Music>(music);
	} else if (Chunk chunk = LoadChunk(file))
		return std::make_shared<Clip>(chunk);
	Log::Error("audio: can't read " + file + ": " + Mix_GetError());
	return nullptr;
}
