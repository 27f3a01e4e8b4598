// Sounds and music by clip name. Without a sound device everything works, silently.
#pragma once
#include <memory>
#include <string>

// One player of one clip. Dropping it stops the sound. Many sounds play at the same time, but only one piece of music (a clip of
// more than a few seconds): starting another one ends it.
class Sound {
public:
	virtual ~Sound() = default;
	virtual void Play(bool loop = false) = 0; // from the start
	virtual void Stop() = 0;
	virtual void Pause() = 0;
	virtual void Resume() = 0;
	virtual void SetVolume(float volume) = 0; // 0 to 1, also while it plays
	virtual bool Playing() const = 0;         // not while it pauses. Without a device only loops ever seem to play
};

namespace Audio {
void Open();
void Close();         // sounds that are still kept fall silent
void Mute(bool mute); // everything, while the window is minimised
// "sounds/click"; none, and a line in the log, if there is no such clip.
std::shared_ptr<Sound> Load(const std::string& path);
}
